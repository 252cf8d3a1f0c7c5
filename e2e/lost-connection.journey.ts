import { breakDown } from './page-conditions';
import { visitor } from './visitor';

it('stays on the page when the next one is out of reach, says so, and opens it later', async () => {
  const { page } = await visitor('/br/ajuda/');
  await page.locator('.splash-loader').waitFor({ state: 'hidden' });
  const repair = await breakDown(page, '/live.routes');
  const live = page.getByRole('link', { name: 'Ao Vivo', exact: true });
  await live.click();
  await page.getByText('Problema de conexão').waitFor();
  await page.getByRole('heading', { name: 'Ajuda' }).waitFor();
  expect(new URL(page.url()).pathname).toBe('/br/ajuda/');
  repair();
  await live.click();
  await page.waitForURL('/br/ao vivo/');
});

it.each(['/live.routes', '/op/user/'])('says in place of a first page that %s is out of reach', async (address) => {
  const { page } = await visitor();
  const repair = await breakDown(page, address);
  const path = address === '/op/user/' ? '/br/minhas-apostas/' : '/br/ao vivo/';
  await page.goto(path, { waitUntil: 'domcontentloaded' });
  await page.getByRole('main').getByText('Problema de conexão').waitFor();
  await page.locator('.splash-loader').waitFor({ state: 'hidden' });
  repair();
  await page.getByRole('button', { name: 'Tentar novamente' }).click();
  if (address === '/op/user/') {
    await page.getByRole('dialog', { name: 'Login' }).waitFor();
  } else {
    await page.waitForURL(path);
    await page.locator('match-row').first().waitFor();
  }
  expect(await page.getByText('Problema de conexão').count()).toBe(0);
});
