import { visitor } from './visitor';

const notice = { selectedView: 'pausa', views: [{ name: 'pausa', content: '<h1>Voltamos às 14:00</h1>' }] };

it('shows the way to the new app in place of one that the operator has closed', async () => {
  const { page, sandbox } = await visitor();
  await sandbox.put('remote-config', {
    mobile_app_access_restrictions: { enabled: true, platform: 'android', supportEmail: 'ajuda@korvano.example' },
  });
  await sandbox.put('content/mobile-app-access-restrictions-content', notice);
  await page.goto('/br/ao-vivo');
  await page.locator('.access-restriction-mode').getByText("We're changing for you!").waitFor();
  const addressOf = (name: string) => page.getByRole('link', { name }).getAttribute('href');
  expect(await addressOf('Baixar na Play Store')).toBe('https://play-store.korvano.example/');
  expect(await addressOf('Help')).toBe('mailto:ajuda@korvano.example');
  expect(await page.locator('mobile-top').count()).toBe(0);

  await sandbox.put('remote-config', { mobile_app_access_restrictions: { enabled: true, platform: 'ios' } });
  await page.reload();
  await page.getByRole('heading', { name: 'Voltamos às 14:00' }).waitFor();

  await sandbox.put('content/mobile-app-access-restrictions-content', {});
  await page.reload();
  await page.getByRole('link', { name: 'Ao Vivo' }).waitFor();
  expect(await page.locator('.access-restriction-mode').count()).toBe(0);
});
