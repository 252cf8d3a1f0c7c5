/*
 * Checks the streams on the page of e-sport, in the present layout and in that of the first
 * generation, which have elements of their own. What should be seen is taken from the matches of
 * the sandbox, and matches are changed or closed there to see how the page follows. Several tests
 * first wait for a state that they then take away, so that its absence means something.
 */
import type { Locator, Page } from 'playwright-core';
import type { Controls } from './controls';
import type { Match } from './match-list';
import { FIRST_GENERATION } from './offers';
import { address, visitor } from './visitor';

const ESPORT = '/br/e-sport/';
const WAR = 61;
/**
 * The integrations may be missing, and such a match counts as one without a stream.
 */
type Esport = Match & {
  readonly away: readonly string[];
  readonly integrations?: { readonly abios_enabled?: boolean };
};

const slides = (page: Page): Locator => page.locator('esport-stream-v2 article');

async function findStreams(sandbox: Controls): Promise<Esport[]> {
  // Takes the matches afresh on each call, so closed ones are left out the next time.
  const matches = await sandbox.get<Esport[]>('matches');
  return matches.filter(({ state, integrations }) => state.is_live && integrations?.abios_enabled);
}

it('shows each live match of e-sport that has a stream, with odds to bet on and a way to its page', async () => {
  const { page, sandbox } = await visitor(ESPORT);
  const streams = await findStreams(sandbox);
  const first = slides(page).first();
  await first.frameLocator('iframe').getByText('Transmissão').waitFor();
  // Polled, because the first stream may be there before the rest.
  await expect.poll(() => slides(page).count()).toBe(streams.length);
  const odds = first.locator('.odds:not(.no-draw)').first();
  await odds.click();
  await expect.poll(() => odds.getAttribute('aria-pressed')).toBe('true');
  await first.locator('match-row a').first().click();
  await page.waitForURL(/\?fromEsport=true$/);
});

it('has the odds beside the names on the narrowest phones, too', async () => {
  const { page } = await visitor(ESPORT, { size: '320x640' });
  const match = slides(page).first().locator('match-row');
  const odds = (await match.locator('.odds').first().boundingBox())!;
  const names = (await match.getByRole('link').boundingBox())!;
  // The odds have to begin above the lower edge of the names. With names from 100 to 140, odds at
  // 110 stand beside them, and odds at 140 have slipped below.
  expect(odds.y).toBeLessThan(names.y + names.height);
});

it('points to more streams only where some are out of sight', async () => {
  const { page, sandbox } = await visitor(ESPORT);
  // The lists of marks below hold one entry for each stream, so they rest on there being two.
  expect(await findStreams(sandbox)).toHaveLength(2);
  // The mark is an ::after element of the picture, which no locator can find. Its computed content
  // is "none" where there is no mark.
  const marks = () =>
    slides(page)
      .locator('.picture')
      .evaluateAll((pictures) => pictures.map((picture) => getComputedStyle(picture, '::after').content !== 'none'));
  // On a phone the first picture points to the second, and the last has nothing to point to. A
  // window 1280 wide has room for both.
  await expect.poll(marks).toEqual([true, false]);
  await page.setViewportSize({ width: 1280, height: 800 });
  await expect.poll(marks).toEqual([false, false]);
});

it('keeps the streams in their places when a match ends', async () => {
  const { page, sandbox } = await visitor(ESPORT);
  const [over, ...others] = await findStreams(sandbox);
  await expect.poll(() => slides(page).count()).toBe(others.length + 1);
  // Both names are needed to single out the slide, which keeps them as text after its row is gone.
  const ended = slides(page).filter({ hasText: over?.home?.[0] }).filter({ hasText: over?.away?.[0] });
  // The row has to be there first, or its absence further down would prove nothing.
  await ended.locator('match-row').waitFor();
  await sandbox.patch(`matches/${over?.match_id}`, { status: 'closed' });
  await ended.locator('match-row').waitFor({ state: 'detached' });
  expect(await ended.locator('p').innerText()).toBe(`${over?.home?.[0]} - ${over?.away?.[0]}`);
  // The slide of the match that ended still counts, so the others have not moved up.
  expect(await slides(page).count()).toBe(others.length + 1);
});

it('leaves the odds when the streams cannot play, and has no place for streams when there are none', async () => {
  const { page, sandbox } = await visitor();
  // Set before the page opens, so that the first request for a stream fails already.
  await page.route('**/op/providers/esports/**', (route) => route.abort());
  await page.goto(ESPORT);
  await slides(page).first().getByText('Não foi possível carregar a transmissão.').waitFor();
  await slides(page).first().locator('.odds').first().waitFor();

  for (const { match_id: id } of await findStreams(sandbox)) {
    await sandbox.patch(`matches/${id}`, { status: 'closed' });
  }
  // Counted before the reload. A rise shows that the new page has asked for live matches, so the
  // missing slides are not just slides that have yet to load.
  const asked = await sandbox.countRequests('/op/offer/matches/?is_live=true');
  await page.reload();
  await expect.poll(() => sandbox.countRequests('/op/offer/matches/?is_live=true')).toBeGreaterThan(asked);
  await page.locator('esport-soon-v2').waitFor();
  expect(await slides(page).count()).toBe(0);
});

it("brings a first-generation stream over the whole screen, with another one's odds beside it, and back", async () => {
  const { page, sandbox } = await visitor(undefined, { edition: 'classic', size: '844x390' });
  // Leaves no live match, so that the two made below are the only streams. Their providers differ,
  // and so do the addresses of their pictures.
  await sandbox.post('world', { live: 0 });
  for (const stream_provider of ['twitch', 'youtube']) {
    const { match_id: id } = await sandbox.post<Match>('matches', { disciplineId: WAR });
    await sandbox.patch(`matches/${id}`, { streams: { enabled: true, countries: ['BR'], stream_provider } });
  }
  await page.goto(ESPORT);
  const streams = page.locator('esport-stream article');
  await expect.poll(() => streams.count()).toBe(2);
  await streams.first().locator('match-item .odds').first().waitFor();
  await streams.first().getByRole('button', { name: 'visão panorâmica' }).click();
  const picture = page.locator('.scenic-view iframe');
  await picture.waitFor();
  // Kept to tell later that another stream has taken its place, as the frame is found by the same
  // selector.
  const shown = await picture.getAttribute('src');
  await page.getByRole('button', { name: 'Alterar partida' }).click();
  const others = page.locator('esport-stream-list > :not(.is-active)');
  // A bet is possible without leaving the whole screen, since the link of the same entry can still
  // be pressed next.
  await others.locator('.odds').first().click();
  await others.getByRole('link').first().click();
  await expect.poll(() => picture.getAttribute('src')).not.toBe(shown);
  await page.getByRole('button', { name: 'Fechar visão panorâmica' }).click();
  await expect.poll(() => streams.count()).toBe(2);
  // Neither opening the whole screen nor changing the stream may leave a trace in the address once
  // it is closed.
  expect(address(page)).toBe(ESPORT);
});

it('asks for the games of e-sport again before it takes a stream for gone', async () => {
  const { page, sandbox } = await visitor(undefined, { edition: 'classic', size: '844x390' });
  await sandbox.post('world', { live: 0 });
  const { match_id: id } = await sandbox.post<Match>('matches', { disciplineId: WAR });
  await sandbox.patch(`matches/${id}`, { streams: { enabled: true, countries: ['BR'], stream_provider: 'twitch' } });
  const games = '**/*e-sports-data*';
  // The match is live and has a stream, but the list of games fails, so the page cannot tell and
  // offers another try.
  await page.route(games, (route) => route.abort());
  // This page knows the match by its first-generation id, not by the one that the sandbox gave.
  await page.goto(`/br/visao-panoramica-mobile/${FIRST_GENERATION.idOf(id)}`);
  const again = page.locator('.scenic-view').getByRole('button', { name: 'Tentar novamente' });
  await again.waitFor();
  // The block has to be lifted before the button is pressed, or the second request would fail like
  // the first.
  await page.unroute(games);
  await again.click();
  await page.locator('.scenic-view iframe').waitFor();
});

it('shows the odds of a stream whole on the machines of shops, where they are larger', async () => {
  const { page } = await visitor(ESPORT, { edition: 'terminal', size: '1080x1920' });
  const odds = slides(page).locator('.odds');
  // Reading all buttons at once waits for none of them, and an empty list would pass the check.
  await odds.first().waitFor();
  // Content wider than the button's inner width is cut: a scroll width of 90 in a button 80 wide
  // counts, equal widths do not.
  const areCut = await odds.evaluateAll((buttons) => buttons.map((button) => button.scrollWidth > button.clientWidth));
  expect(areCut).not.toContain(true);
});
