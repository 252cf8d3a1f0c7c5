import type { Page } from 'playwright-core';
import type { Match } from './match-list';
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

it('asks again for the code of the search, and keeps what was typed', async () => {
  const { page, sandbox } = await visitor();
  const repairSearch = await breakDown(page, '/matches-searchbox-pre-live');
  const repairList = await breakDown(page, '/search-list-container');
  await page.goto('/br/ajuda/', { waitUntil: 'domcontentloaded' });
  const wasLoadedAnew = await watchForNewStart(page);
  const search = page.getByRole('dialog', { name: 'Busca' });
  const retry = search.getByRole('button', { name: 'Tentar novamente' });
  const open = () => page.getByRole('button', { name: 'Buscar' }).click();
  await open();
  await retry.waitFor();
  await search.getByRole('button', { name: 'Fechar' }).click();
  await search.waitFor({ state: 'detached' });
  await open();
  repairSearch();
  await retry.click();

  const [match] = await sandbox.get<Match[]>('matches');
  const input = search.getByRole('textbox');
  await input.fill(match!.home[0]!);
  await retry.waitFor();
  repairList();
  await page.evaluate(() => window.dispatchEvent(new Event('online')));
  await search.locator('match-row').first().waitFor();
  expect(await input.inputValue()).toBe(match!.home[0]);
  expect(await wasLoadedAnew()).toBe(false);
});

it('asks again for the lists of the first generation', async () => {
  const { page } = await visitor(undefined, { edition: 'classic' });
  const repair = await breakDown(page, '/sports-groups-list');
  await page.goto('/br/pre-jogos/', { waitUntil: 'domcontentloaded' });
  const wasLoadedAnew = await watchForNewStart(page);
  const retry = page.getByRole('main').getByRole('button', { name: 'Tentar novamente' });
  await retry.waitFor();
  repair();
  await retry.click();
  await page.getByRole('main').getByRole('link', { name: 'Futebol' }).first().waitFor();
  expect(await wasLoadedAnew()).toBe(false);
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

async function watchForNewStart(page: Page): Promise<() => Promise<boolean>> {
  await page.evaluate(() => Object.assign(window, { isFirstStart: true }));
  return () => page.evaluate(() => !('isFirstStart' in window));
}
