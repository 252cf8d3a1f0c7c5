/*
 * Checks when the visitor is offered to install the app, and that a refusal lasts. Both journeys
 * set a campaign in the remote configuration before the page loads and dispatch the browser's
 * announcement themselves: the first while the page loads, the second when the list is already
 * being read.
 */
import { visitor } from './visitor';

it('offers once in each campaign to put the app on the home screen', async () => {
  const { page, sandbox } = await visitor();
  await sandbox.put('remote-config', { pwa_notification_timestamp: '7' });
  // A browser announces that it can install the app when the page has loaded, which may be before the app has started.
  await page.addInitScript(() =>
    document.addEventListener('DOMContentLoaded', () =>
      window.dispatchEvent(
        Object.assign(new Event('beforeinstallprompt'), { userChoice: new Promise(() => undefined) }),
      ),
    ),
  );
  await page.goto('/br/');
  const offer = page.getByText('Adicionar o aplicativo à sua tela inicial');
  await page.getByRole('link', { name: 'Ao Vivo', exact: true }).click();
  await offer.waitFor();
  // On the page of the download the offer goes away without being refused, so it must be back
  // after goBack, where it is then closed.
  await page.evaluate(() => Reflect.get(window, 'ngRouterNavigateByUrl')('/br/download-app-dispositivos-moveis'));
  await offer.waitFor({ state: 'detached' });
  await page.goBack();
  await page.getByRole('complementary').filter({ has: offer }).getByRole('button', { name: 'Fechar' }).click();
  await offer.waitFor({ state: 'detached' });

  // The init script announces again on this load, with the campaign unchanged, so the offer stays
  // away just because it was closed.
  await page.reload();
  await page.getByRole('link', { name: 'Ao Vivo', exact: true }).waitFor();
  // An absence proves something only after the page has had time to show the offer.
  await page.waitForLoadState('networkidle');
  expect(await offer.count()).toBe(0);
});

it('offers that with the next page where it would push down what is read', async () => {
  const { page, sandbox } = await visitor();
  await sandbox.put('remote-config', { pwa_notification_timestamp: '7' });
  await page.goto('/br/');
  await page.locator('match-row').first().waitFor();
  await page.waitForLoadState('networkidle');
  const place = await page.locator('match-row').first().boundingBox();
  await page.evaluate(async () => {
    const userChoice = new Promise(() => undefined);
    window.dispatchEvent(Object.assign(new Event('beforeinstallprompt'), { userChoice }));
    // Two frames let the page draw what the event may have changed; measured at once, the row
    // would stand in its old place in any case.
    await new Promise((done) => requestAnimationFrame(() => requestAnimationFrame(done)));
  });
  expect(await page.locator('match-row').first().boundingBox()).toEqual(place);
  await page.getByRole('link', { name: 'Ao Vivo', exact: true }).click();
  await page.getByText('Adicionar o aplicativo à sua tela inicial').waitFor();
});
