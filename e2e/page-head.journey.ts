/*
 * Checks what surrounds the content of a page: the title, the canonical address and the meta tags
 * in its head, and the footer at its end. Each journey moves through the app by links or addresses
 * and looks whether head or footer has followed. Titles and headings are awaited first, because
 * the reads after them take the state of one moment.
 */
import type { Page } from 'playwright-core';
import { visitor } from './visitor';

const LEAGUE = '/br/pre-jogos/futebol/brasil/liga-do-planalto/--/1/2101/507/';

/**
 * Gives undefined when there is no such tag, which is how the journey below sees that the tags of
 * a redirect have gone. It does not wait.
 */
const meta = (page: Page, name: string) =>
  page.evaluate((name) => document.querySelector(`meta[name="${name}"]`)?.getAttribute('content'), name);
const canonical = (page: Page) => page.locator('link[rel="canonical"]').getAttribute('href');

it('tells search engines what each page is about, and which address stands for it', async () => {
  const { page, origin } = await visitor('/br/live');
  await expect.poll(() => page.title()).toBe('Apostas ao vivo | Korvano');
  expect(await canonical(page)).toBe(`${origin}/br/ao%20vivo/`);
  expect(await meta(page, 'prerender-status-code')).toBe('301');
  expect(await meta(page, 'prerender-header')).toBe(`Location: ${origin}/br/ao%20vivo/`);

  await page.getByRole('link', { name: 'Esportes', exact: true }).click();
  await expect.poll(() => page.title()).toBe('Pré-jogos - casas de apostas online legalizadas | Korvano');
  expect(await canonical(page)).toBe(`${origin}/br/pre-jogos/`);
  // What the former page said about its redirect must not stay behind for this one.
  expect(await meta(page, 'prerender-status-code')).toBeUndefined();

  await page.goto(LEAGUE);
  await expect.poll(() => page.title()).toBe('Apostas na Liga do Planalto | Korvano');
  expect(await meta(page, 'description')).toMatch(/^Odds para todos os jogos/);
  await page.getByRole('heading', { name: 'Apostas na Liga do Planalto' }).waitFor();
});

it("ends every page with the editors' text, shortened until the visitor wants more", async () => {
  const { page, sandbox } = await visitor('/br/promocoes/rodada-do-planalto/');
  const footer = page.locator('app-footer');
  await footer.getByRole('heading', { name: 'Rodada do Planalto' }).waitFor();
  // A footer without a box counts as 0 high. The first measure is taken once the heading is there,
  // or the text's mere arrival could pass for its unfolding.
  const height = async () => (await footer.boundingBox())?.height ?? 0;
  const short = await height();
  await footer.getByRole('button', { name: 'Ver mais' }).click();
  await expect.poll(height).toBeGreaterThan(short + 50);

  await footer.getByRole('link', { name: 'Ajuda' }).click();
  await page.waitForURL('/br/ajuda/');
  await footer.getByRole('heading', { name: 'Rodada do Planalto' }).waitFor({ state: 'detached' });
  // The choice to see the whole text outlasts the change of page: the next text comes unfolded.
  await footer.getByRole('button', { name: 'Mostrar menos' }).waitFor();

  await sandbox.post('answers', { address: '/op/content/br/json/mobile-footer.json', status: 502 });
  await page.reload();
  await page.getByRole('heading', { name: 'Ajuda' }).waitFor();
  // An empty element may have no size and so not count as visible, hence the wait for its mere
  // presence.
  await footer.waitFor({ state: 'attached' });
  expect(await footer.textContent()).toBe('');
});

it('ends with links, licence and texts of the headless content service where that one is used', async () => {
  const { page } = await visitor('/br/ajuda/', { edition: 'headless' });
  const footer = page.locator('cms-footer');
  await footer.getByText('Korvano All Rights Reserved').waitFor();
  await footer.getByRole('link', { name: 'twitch' }).waitFor();
  const answer = footer.getByRole('heading', { name: 'O que são odds?' });
  await footer.getByRole('button', { name: 'Leia mais' }).click();
  await answer.waitFor();
  await footer.getByRole('button', { name: 'Mostrar menos' }).click();
  await answer.waitFor({ state: 'hidden' });

  await page.getByRole('link', { name: 'Ao Vivo', exact: true }).click();
  await footer.getByRole('heading', { name: 'Apostas ao vivo' }).waitFor();
  // A count does not wait, so the heading of the new text has to be there before it.
  expect(await footer.getByRole('button', { name: 'Leia mais' }).count()).toBe(0);
  await footer.getByRole('link', { name: 'Perguntas Frequentes' }).click();
  await page.waitForURL('/br/perguntas frequentes/');
});
