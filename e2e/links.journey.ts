import { address, visitor } from './visitor';

it('follows a link inside the app without loading it again, and opens other sites beside it', async () => {
  const { page, sandbox } = await visitor('/kit/');
  await page.getByText('Página do aplicativo').click();
  await page.getByRole('heading', { name: 'Ajuda' }).waitFor();
  expect(address(page)).toBe('/br/ajuda/');
  expect(await sandbox.countRequests('/app-config.js')).toBe(1);

  await page.goBack();
  const [site] = await Promise.all([page.waitForEvent('popup'), page.getByText('Outro site').click()]);
  await site.waitForURL(/^http:\/\/regulador\./, { waitUntil: 'commit' });
  expect(address(page)).toBe('/kit/');
});

it('goes where the elements of the web-components bundle ask for', async () => {
  const { page } = await visitor('/kit/?a=1');
  const dialog = page.getByRole('dialog');

  await page.getByRole('button', { name: 'Abrir o cadastro' }).click();
  await dialog.getByText('register').waitFor();
  expect(address(page)).toBe('/kit/#modal-register');
  await dialog.getByRole('button', { name: 'Fechar' }).click();
  await expect.poll(() => address(page)).toBe('/kit/');

  await page.getByRole('button', { name: 'Abrir o login' }).click();
  await dialog.getByText('Login').waitFor();
  await page.goBack();

  await page.getByRole('button', { name: 'Ir para a ajuda' }).click();
  await page.getByRole('heading', { name: 'Ajuda' }).waitFor();
});
