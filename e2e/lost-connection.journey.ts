import type { Page } from 'playwright-core';
import { openBetslip, pick, planAnswer, player, QUICK_BET, stakeField, typeStake } from './betslip';
import type { Match } from './match-list';
import { breakDown, breakDownInOldBrowser } from './page-conditions';
import { visitor } from './visitor';

const RETRY = { name: 'Tentar novamente' };
const SERVER = '/br/';

describe.each([
  { browser: 'a browser', breakCode: breakDown, needsNewStart: false },
  { browser: 'a browser that remembers failed scripts', breakCode: breakDownInOldBrowser, needsNewStart: true },
])('without a connection, $browser', ({ breakCode, needsNewStart }) => {
  it.each([
    ['link', 'Ao Vivo', '/live.routes', '/br/ao%20vivo/'],
    ['button', 'log in', '/login', '/br/ajuda(modal:login'],
  ] as const)(
    'stays on the page when the %s "%s" leads out of reach, says so, and opens it later',
    async (...parts) => {
      const [role, name, code, address] = parts;
      const { page } = await visitor();
      const repairCode = await breakCode(page, code);
      await page.goto('/br/ajuda/', { waitUntil: 'domcontentloaded' });
      await page.locator('.splash-loader').waitFor({ state: 'hidden' });
      const repairServer = await breakDown(page, SERVER);
      const wasLoadedAnew = await watchForNewStart(page);
      const button = page.getByRole(role, { name, exact: true });
      await button.click();
      await page.getByText('Problema de conexão').waitFor();
      await page.getByRole('heading', { name: 'Ajuda' }).waitFor();
      expect([new URL(page.url()).pathname, await wasLoadedAnew()]).toEqual(['/br/ajuda/', false]);
      repairCode();
      repairServer();
      await button.click();
      await page.waitForURL((url) => url.pathname.startsWith(address));
      await page
        .locator(role === 'link' ? 'match-row' : '.sb-modal.is-visible')
        .first()
        .waitFor();
      expect(await wasLoadedAnew()).toBe(needsNewStart);
    },
  );

  it('asks again for the code of the search, and keeps what was typed', async () => {
    const { page, sandbox } = await visitor();
    const repairSearch = await breakCode(page, '/matches-searchbox-pre-live');
    const repairList = await breakCode(page, '/search-list-container');
    await page.goto('/br/ajuda/', { waitUntil: 'domcontentloaded' });
    const wasLoadedAnew = await watchForNewStart(page);
    const search = page.getByRole('dialog', { name: 'Busca' });
    const retry = search.getByRole('button', RETRY);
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
    await (needsNewStart ? retry.click() : page.evaluate(() => window.dispatchEvent(new Event('online'))));
    await search.locator('match-row').first().waitFor();
    expect(await input.inputValue()).toBe(match!.home[0]);
    expect(await wasLoadedAnew()).toBe(needsNewStart);
    await search.getByRole('button', { name: 'Fechar' }).click();
    await page.waitForURL('/br/ajuda/');
  });

  it('opens the betslip later, with its picks and their stake', async () => {
    const { page, matches } = await player();
    await pick(page, ...matches.slice(0, 2));
    await openBetslip(page);
    await typeStake(page, '7');
    const repair = await breakCode(page, '/betslip-panel');
    await page.reload({ waitUntil: 'domcontentloaded' });
    const wasLoadedAnew = await watchForNewStart(page);
    await page.getByRole('button', { name: 'Bilhete de aposta' }).click();
    const betslip = page.getByRole('region', { name: 'bilhete de aposta' });
    await betslip.getByText('Não foi possível carregar o bilhete de aposta.').waitFor();
    repair();
    await betslip.getByRole('button', RETRY).click();
    await stakeField(page).getByText('7').waitFor();
    expect(await wasLoadedAnew()).toBe(needsNewStart);
  });

  it('asks again for the lists of the first generation', async () => {
    const { page } = await visitor(undefined, { edition: 'classic' });
    const repair = await breakCode(page, '/sports-groups-list');
    await page.goto('/br/pre-jogos/', { waitUntil: 'domcontentloaded' });
    const wasLoadedAnew = await watchForNewStart(page);
    const retry = page.getByRole('main').getByRole('button', RETRY);
    await retry.waitFor();
    repair();
    await retry.click();
    await page.getByRole('main').getByRole('link', { name: 'Futebol' }).first().waitFor();
    expect(await wasLoadedAnew()).toBe(needsNewStart);
  });

  it.each(['/live.routes', '/op/user/'])('says in place of a first page that %s is out of reach', async (address) => {
    const { page } = await visitor();
    const repair = await breakCode(page, address);
    const path = address === '/op/user/' ? '/br/minhas-apostas/' : '/br/ao vivo/';
    await page.goto(path, { waitUntil: 'domcontentloaded' });
    await page.getByRole('main').getByText('Problema de conexão').waitFor();
    await page.locator('.splash-loader').waitFor({ state: 'hidden' });
    repair();
    await page.getByRole('button', RETRY).click();
    if (address === '/op/user/') {
      await page.getByRole('dialog', { name: 'Login' }).waitFor();
    } else {
      await page.waitForURL(path);
      await page.locator('match-row').first().waitFor();
    }
    expect(await page.getByText('Problema de conexão').count()).toBe(0);
  });

  it('leaves the page alone while code fails that comes by itself, and has it on the next one', async () => {
    const { page } = await visitor();
    const repair = await breakCode(page, '/snackbar');
    const failure = page.waitForResponse(/\/snackbar/);
    await page.goto('/br/ajuda/', { waitUntil: 'domcontentloaded' });
    await failure;
    const wasLoadedAnew = await watchForNewStart(page);
    // A dialog is no change of the page.
    await page.getByRole('button', { name: 'log in' }).click();
    await page.getByLabel('email or username').fill('marina');
    repair();
    expect(await wasLoadedAnew()).toBe(false);
    await page.keyboard.press('Escape');
    await page.getByRole('link', { name: 'Ao Vivo', exact: true }).click();
    await page.locator('match-row').first().waitFor();
    await page.locator('snackbar').waitFor({ state: 'attached' });
    expect(await wasLoadedAnew()).toBe(needsNewStart);
  });
});

it('starts for missing code only after the user could read how a quick bet has ended', async () => {
  const { page, sandbox, matches } = await player();
  await pick(page, matches[0]!);
  const repair = await breakDownInOldBrowser(page, '/snackbar');
  const failure = page.waitForResponse(/\/snackbar/);
  await page.goto('/br/ajuda/', { waitUntil: 'domcontentloaded' });
  await failure;
  const wasLoadedAnew = await watchForNewStart(page);
  await planAnswer(sandbox, { hang: true, status: 400, body: { code: 5013 } });
  await QUICK_BET.button(page).click();
  await QUICK_BET.processing(page).waitFor();
  repair();
  await page.getByRole('link', { name: 'Ao Vivo', exact: true }).click();
  await sandbox.post('answers/release');
  await page.locator('match-row').first().waitFor();
  const outcome = page.getByText('aposta cancelada');
  await outcome.waitFor();
  await outcome.waitFor({ state: 'detached' });
  expect(await wasLoadedAnew()).toBe(false);
});

it('starts no more than once for a page whose code the server lacks', async () => {
  const { page } = await visitor();
  await breakDown(page, '/live.routes');
  await page.goto('/br/ajuda/', { waitUntil: 'domcontentloaded' });
  let starts = 0;
  page.on('domcontentloaded', () => starts++);
  await page.getByRole('link', { name: 'Ao Vivo', exact: true }).click();
  await page.waitForURL('/br/ao vivo/');
  await page.getByRole('main').getByText('Problema de conexão').waitFor();
  await page.locator('.splash-loader').waitFor({ state: 'hidden' });
  expect(starts).toBe(1);
});

it.each(['android', 'terminal'])('says so when parts of its own are out of reach (%s)', async (edition) => {
  const { page } = await visitor(undefined, { edition });
  const parts = edition === 'android' ? '/phone-parts' : '/machine-parts';
  const repair = await breakDownInOldBrowser(page, parts, '/mobile-terminal-authorization');
  await page.goto('/br/ajuda/', { waitUntil: 'domcontentloaded' });
  const retry = page.getByRole('button', RETRY);
  await retry.waitFor();
  repair();
  await retry.click();
  await page.getByRole('heading', { name: 'Ajuda' }).waitFor();
});

async function watchForNewStart(page: Page): Promise<() => Promise<boolean>> {
  await page.evaluate(() => Object.assign(window, { isFirstStart: true }));
  return () => page.evaluate(() => !('isFirstStart' in window));
}
