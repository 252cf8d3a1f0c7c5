/*
 * Opens match pages in a browser and checks them against a sandbox whose matches, odds and clock
 * the tests change. `visitor` hands out the page and the sandbox together; a test shapes the
 * sandbox first, opens a match from a list or by its id, and then waits for what the page shows.
 * The first group runs for each entry of `OFFERS` and enters through `visitMatch`, while the later
 * tests set up their own matches.
 */
import type { Page } from 'playwright-core';
import type { Controls } from './controls';
import { type Match, row, waitUntilFollowed } from './match-list';
import { FIRST_GENERATION, OFFERS } from './offers';
import { setHidden } from './page-conditions';
import { swipe } from './swipe';
import { address, visitor } from './visitor';

const LIVE = '/br/ao vivo/';

/** Without any picture the score stands in the page itself. */
function hidePictures(page: Page): Promise<unknown> {
  // The script runs at the start of later page loads, so it has to be added before the `goto` that
  // it should affect. It runs in frames too; the comparison with `top` keeps them from writing the
  // setting.
  return page.addInitScript(() => {
    if (window === top) {
      localStorage.setItem('visu_off', '{"off":true}');
    }
  });
}

const score = (page: Page) => page.locator('.scorebox__score').innerText();

describe.each(OFFERS)('a match of the edition $edition', ({ edition, idOf, markets, matchPage, matchRecord }) => {
  // Leaves the page on the first live match, reached by a click in the list. Both matches lose
  // their stream and integration before the first load, so a test that moves on to `other` meets
  // the same kind of page.
  async function visitMatch(): Promise<{ page: Page; sandbox: Controls; match: Match; other: Match }> {
    const { page, sandbox } = await visitor(undefined, { edition });
    await sandbox.post('world', { live: 2, markets: 3 });
    const matches = await sandbox.get<Match[]>('matches');
    const [match, other] = matches.filter(({ state }) => state.is_live) as [Match, Match];
    await hidePictures(page);
    for (const { match_id: id } of [match, other]) {
      await sandbox.patch(`matches/${id}`, {
        streams: { enabled: false, countries: [], stream_provider: null },
        integrations: { livescorepro_id: null },
      });
    }
    await page.goto(LIVE);
    await row(page, match).getByRole('link').first().click();
    await page.locator(matchPage).getByText(match.home[0]!).first().waitFor();
    return { page, sandbox, match, other };
  }

  it('opens from a list, follows the score, and shows the same after a reload and when it has ended', async () => {
    const { page, sandbox, match } = await visitMatch();
    // The edition's page knows the match under `idOf(match_id)`, so that id is awaited. The score
    // changes only afterwards and has to reach a page that is already open.
    await waitUntilFollowed(sandbox, { ...match, match_id: idOf(match.match_id) });
    await sandbox.patch(`matches/${match.match_id}`, { score: { home: 4, away: 2 } });
    await expect.poll(() => score(page)).toBe('4 - 2');
    await sandbox.patch(`matches/${match.match_id}`, { status: 'closed' });
    await page.reload();
    await page.locator('.scorebox').getByText(match.home[0]!).first().waitFor();
    if (edition === undefined) {
      expect(await score(page)).toBe('4 - 2');
    }
  });

  it('closes the gap where a selection stood that nobody can win with any more', async () => {
    const { page, sandbox, match } = await visitMatch();
    const odds = page.locator(markets).locator('.market-entry').first().locator('.odds:visible');
    await odds.nth(1).waitFor();
    const count = await odds.count();
    const place = await odds.first().boundingBox();
    // The first selection of each market is closed, so it does not matter which market the page
    // puts first.
    for (const { selections } of match.markets) {
      await sandbox.patch(`selections/${selections[0]!.selection_id}`, { status: 'closed' });
    }
    await page.reload();
    await expect.poll(() => odds.count()).toBe(count - 1);
    // With three odds, two remain, and the new first one must begin where the closed one began.
    // The count alone would also pass with an empty place at the left.
    expect((await odds.first().boundingBox())?.x).toBe(place?.x);
  });

  it.each([
    ['that nobody knows', 'bc:1', undefined],
    ['of last week', undefined, 7],
  ])('leads home from a match %s', async (_, unknownId, daysAgo) => {
    const { page, sandbox, match } = await visitMatch();
    // The row with 7 moves the date back by 7 * 86,400,000 ms and keeps the id, so the `goto`
    // below loads the same address again. The other row keeps the date and puts `bc:1` in the
    // address.
    if (daysAgo) {
      await sandbox.patch(`matches/${match.match_id}`, { date: new Date(Date.now() - daysAgo * 86_400_000) });
    }
    await page.goto(page.url().replace(idOf(match.match_id), idOf(unknownId ?? match.match_id)));
    await expect.poll(() => address(page)).toBe('/br/');
  });

  it('offers another try when it can not load, and the next match opens as if nothing had been', async () => {
    const { page, sandbox, match, other } = await visitMatch();
    await page.goto(LIVE);
    // The two failures are used up by the click in the list and the first retry; the second retry
    // gets through. They must be planned before the click sends the first request.
    await sandbox.post('answers', { address: matchRecord + idOf(match.match_id), status: 500, times: 2 });
    await row(page, match).getByRole('link').first().click();
    const retry = page.getByRole('button', { name: 'Tentar novamente' });
    await retry.click();
    await retry.waitFor();
    await retry.click();
    await page.locator('.scorebox').getByText(match.home[0]!).first().waitFor();

    await page.goBack();
    await row(page, other).getByRole('link').first().click();
    await page.locator('.scorebox').getByText(other.home[0]!).first().waitFor();
  });

  it('opens from its id alone, and the back button leads past that address', async () => {
    const { page, match } = await visitMatch();
    await page.goto(LIVE);
    await page.goto(`/br/match-quick/${match.match_id}`);
    await page.locator('.scorebox').waitFor();
    expect(address(page)).toContain(`/br/ao vivo/única/futebol/`);
    // The list can only appear here if the full address has replaced the short one in the history.
    // Otherwise going back would open the short address, which leads forward again.
    await page.goBack();
    await row(page, match).waitFor();
  });
});

it('has the clock and the score of a match that begins while its page is open', async () => {
  const { page, sandbox } = await visitor();
  const coming = (await sandbox.get<Match[]>('matches')).filter(({ state }) => state.is_pre);
  // Ascending by start time, so the first entry is the match that begins next.
  const [match] = coming.sort((a, b) => Date.parse(a.date) - Date.parse(b.date)) as [Match];
  await hidePictures(page);
  await page.goto(`/br/match-quick/${match.match_id}`);
  await expect.poll(() => score(page)).toBe('vs');
  await waitUntilFollowed(sandbox, match);
  // A step of zero seconds reads the sandbox's own `now`. If the match starts 600,000 ms after it,
  // the next step is 600 + 90 = 690 seconds, a minute and a half into the match.
  const { now } = await sandbox.post<{ now: number }>('time', { seconds: 0 });
  await sandbox.post('time', { seconds: (Date.parse(match.date) - now) / 1000 + 90 });
  await expect.poll(() => score(page)).toMatch(/^\d+ - \d+$/);
  await page.locator('match-clock').waitFor();
});

it('leads by swipes to the next match of the league, and tells where the league ends', async () => {
  const { page, sandbox } = await visitor(undefined, { edition: 'classic' });
  await sandbox.post('world', { live: 2, markets: 3 });
  const matches = (await sandbox.get<Match[]>('matches')).filter(({ state }) => state.is_live);
  const [first, second] = matches as [Match, Match];
  for (const [index, { match_id }] of [first, second].entries()) {
    // The first match began 90 minutes ago and the second 89, which gives the two a definite order
    // in time for the swipes.
    await sandbox.patch(`matches/${match_id}`, { date: new Date(Date.now() - (90 - index) * 60_000) });
  }
  const isOpen = async ({ match_id }: Match) => {
    await page.waitForURL(new RegExp(`/${FIRST_GENERATION.idOf(match_id)}/?$`));
    await page.locator('markets-row').first().waitFor();
  };
  await page.goto(`/br/match-quick/${first.match_id}`);
  await isOpen(first);
  // The swipes wait until the live matches have been requested, as the page needs them to tell
  // which match is next.
  await expect.poll(() => sandbox.countRequests('/op/classic/_api/v1/offer/matches/?is_live=true')).toBeGreaterThan(0);
  await swipe(page, 320);
  await page.getByText('Nenhum evento anterior').waitFor();
  await swipe(page, -320);
  await isOpen(second);
});

it('shows the odds of now when the app comes back from the background', async () => {
  const { page, sandbox } = await visitor(undefined, { edition: 'classic' });
  await sandbox.post('world', { live: 1, markets: 3 });
  const match = (await sandbox.get<Match[]>('matches')).find(({ state }) => state.is_live)!;
  await page.goto(`/br/match-quick/${match.match_id}`);
  const odds = page.locator('markets-row .odds').first();
  await odds.waitFor();
  await setHidden(page, true);
  // Nobody tells the app.
  await sandbox.patch(`selections/${match.markets[0]!.selections[0]!.selection_id}`, { decimal: 77, silent: true });
  // The change was silent, so 77 can only appear if the page asks again on becoming visible.
  await setHidden(page, false);
  await odds.getByText('77', { exact: true }).waitFor({ timeout: 5_000 });
});

it('leads from an old address with four ids to the match', async () => {
  const { page, sandbox } = await visitor(undefined, { edition: 'classic' });
  const coming = (await sandbox.get<Match[]>('matches')).find(({ state }) => state.is_pre)!;
  // Only the part after the colon goes into the address: `bc:1` would give `1`. The first three
  // ids belong to no match picked here, so the last one has to suffice.
  await page.goto(`/br/pre-jogos/1/2/3/${coming.match_id.split(':')[1]}`);
  await page.locator(FIRST_GENERATION.matchPage).getByText(coming.home[0]!).first().waitFor();
  expect(address(page)).toMatch(/^\/br\/pre-jogos\/.*\/--\//);
});

it('shows the site with the statistics of all sports', async () => {
  const { page } = await visitor('/br/estatísticas');
  await page.getByRole('heading', { name: 'Estatísticas' }).waitFor();
  await page.frameLocator('iframe[title="Estatísticas"]').getByText('Vila Ipê').waitFor();
});
