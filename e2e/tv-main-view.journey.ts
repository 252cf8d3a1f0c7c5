/*
 * Follows television pages that change by themselves between live, coming and top matches. The
 * tests speed up or hold the turns, move the clock of the page or shorten its waits, and meanwhile
 * change matches in the sandbox or cut connections. They check that what is shown stays current,
 * that old odds are marked or kept as intended, and that the page finds its way back to the right
 * turn, address or start.
 */
import type { Page } from 'playwright-core';
import { comingMatches } from './coming-matches';
import type { Controls } from './controls';
import { type Match, selection } from './match-list';
import { FIRST_GENERATION, SECOND_GENERATION } from './offers';
import { breakDown, changeWaits, quicken, takeClock } from './page-conditions';
import { visitor } from './visitor';

const SCREEN = { edition: 'tv', size: '1920x1080' } as const;
const [FOOTBALL, TENNIS] = [1, 4] as const;
/**
 * In milliseconds, for the clock and the waits of the page. DAY is in seconds, for the time of the
 * sandbox.
 */
const MINUTE = 60_000;
const DAY = 86_400;

/**
 * Rows of a turn that is not being shown don't count.
 */
const rows = (page: Page) => page.locator('[tv-match-item]:visible');
const results = (page: Page) => page.locator('.tv-information-bar-items-container.first li');

async function begin(sandbox: Controls, disciplineId: number): Promise<Match> {
  const { match_id: id } = await sandbox.post<Match>('matches', { disciplineId });
  return sandbox.get<Match>(`matches/${id}`);
}

/** Lets the turns pass until that one has begun, and holds it. */
async function stopAt(page: Page, turn: string): Promise<void> {
  await quicken(page, 5);
  await page.locator('.menu-active-item').getByText(turn).waitFor();
  await quicken(page, 0);
}

it('shows live, coming and top matches by turns; odds, scores and results follow at once', async () => {
  const { page, sandbox } = await visitor(undefined, SCREEN);
  await sandbox.post('world', { live: 0 });
  const match = await begin(sandbox, FOOTBALL);
  await page.goto('/');
  const row = rows(page).filter({ hasText: match.home[0] });
  const result = results(page).filter({ hasText: match.home[0] });
  // Both have to be there before the changes, so that the new odds and score must reach a row and
  // a result already on the screen.
  await Promise.all([row.waitFor(), result.waitFor()]);
  await sandbox.patch(`selections/${selection(match).selection_id}`, { decimal: 77 });
  await sandbox.patch(`matches/${match.match_id}`, { score: { home: 7, away: 5 } });
  await Promise.all([row.getByText('77', { exact: true }).waitFor(), row.getByText('7:5').waitFor()]);
  await result.getByText('7:5').waitFor();

  await quicken(page, 20);
  const turn = () =>
    page.evaluate(() => [
      document.querySelector('.menu-active-item')?.textContent?.trim(),
      [...document.querySelectorAll('[tv-match-item]')].filter((item) => item.checkVisibility()).length,
    ]);
  // The live turn came first, so the round goes on with the coming matches. One match was begun,
  // hence a single row when the live turn returns.
  for (const expected of [
    ['em breve', 5],
    ['top 5 de apostas', 5],
    ['ao vivo', 1],
  ]) {
    // Asks often, because a turn passes quickly at this speed and could be missed between two
    // looks.
    await expect.poll(turn, { interval: 20 }).toEqual(expected);
  }

  await stopAt(page, 'em breve');
  const next = await rows(page).first().innerText();
  const { matches } = await comingMatches(sandbox);
  // The text of a row has the teams on two lines, such as "A" and "vs B". Searching for both names
  // together tells a match from another with one of these teams.
  const teams = ({ home, away }: Match) => `${home[0]}\nvs ${away[0]}`;
  const calledOff = matches.find((match) => next.includes(teams(match)))!;
  await sandbox.patch(`matches/${calledOff.match_id}`, { status: 'closed' });
  // Waiting for the coming matches straight away would succeed at once, as they are still on the
  // screen. The way through the live turn makes it a new turn.
  await stopAt(page, 'ao vivo');
  await stopAt(page, 'em breve');
  // Five rows again: another match has moved up into the place of the closed one.
  await expect.poll(() => rows(page).count()).toBe(5);
  expect((await rows(page).allInnerTexts()).filter((text) => text.includes(teams(calledOff)))).toEqual([]);
});

// Each edition brings the offer that it uses, because the test has to find and block the socket of
// that offer.
it.each([
  ['tv', '/en/', FIRST_GENERATION],
  ['display', '/br/tv', SECOND_GENERATION],
])(
  'shows odds as suspended on %s when the connection is long gone, until there are fresh ones',
  async (edition, path, offer) => {
    const { page, sandbox } = await visitor(undefined, { ...SCREEN, edition });
    // The clock is taken over before the page opens, so the page measures the age of its odds by
    // it from the start.
    const moveClock = await takeClock(page);
    await page.goto(path);
    const odds = page.locator('main .odds:enabled:visible').first();
    // The frame of a suspended button is a shadow. The button remains enabled, so the locator
    // above goes on finding it.
    const isFramed = () => odds.evaluate((button) => getComputedStyle(button).boxShadow !== 'none');
    await odds.waitFor();
    expect(await isFramed()).toBe(false);

    // The socket comes back, but nobody answers: what has changed meanwhile stays unknown.
    const repair = await breakDown(page, '/op/offer/', '/op/classic/');
    const hasSocket = async () => JSON.stringify(await sandbox.get('sockets')).includes(offer.socket);
    await sandbox.post('sockets/drop');
    // The socket has to be back before time passes. Otherwise the frame might come from the
    // missing socket and not from the missing answers.
    await expect.poll(hasSocket).toBe(true);
    // Each look moves the clock on by another 70 seconds, until the odds are old enough to be
    // framed.
    await expect.poll(async () => (await moveClock(70_000), isFramed())).toBe(true);
    repair();
    await expect.poll(isFramed).toBe(false);

    // Now the socket itself gets no answer, until the release below. Odds must be framed in this
    // case too, and recover without a reload.
    await sandbox.post('answers', { address: offer.socket, hang: true, times: 100 });
    await sandbox.post('sockets/drop');
    await expect.poll(async () => (await moveClock(70_000), isFramed())).toBe(true);
    await sandbox.post('answers/release');
    await expect.poll(isFramed).toBe(false);
  },
);

it('goes on showing the table that it has while the network is away', async () => {
  const { page } = await visitor('/br/tv', { ...SCREEN, edition: 'display' });
  const table = page.locator('odds-table match-row');
  await table.first().waitFor();
  await page.context().setOffline(true);
  await quicken(page, 20);
  // Waits for the end of the current slide. A cancelled animation rejects its promise, which
  // counts as an end as well, and without an animation there is nothing to await. The 200 ms leave
  // time for the next slide.
  const passOnce = () =>
    page.locator('tv-wrapper .will-change-transform').evaluate(async (slide) => {
      await slide.getAnimations()[0]?.finished.catch(() => undefined);
      await new Promise((resolve) => setTimeout(resolve, 200));
    });
  // Three passes without a network would be enough to leave the live turn, but the page has to
  // stay there with its matches.
  for (const _ of [1, 2, 3]) {
    await passOnce();
  }
  const turn = () => page.locator('.menu-active-item').innerText();
  // The text is read as it is styled, possibly in capitals, so the patterns ignore case.
  expect([await turn(), (await table.count()) > 0]).toEqual([expect.stringMatching(/ao vivo/i), true]);
  await page.context().setOffline(false);
  await expect.poll(turn).toMatch(/em breve/i);

  // It may also go just as the next table asks for its matches, and no answer comes: then the table shows its last ones.
  await expect.poll(turn).toMatch(/top 5/i);
  await table.first().waitFor();
  // The request itself takes the network away. The handler neither answers nor passes it on, so
  // the table waits in vain and has to fall back on its former matches.
  await page.route(/\/by_date\//, () => page.context().setOffline(true));
  await page.locator('odds-table.has-old-odds match-row').first().waitFor();
  expect(await turn()).toMatch(/top 5/i);
});

it('comes back from an animation to the turn that it has left', async () => {
  const { page, sandbox } = await visitor(undefined, SCREEN);
  // Waits of a minute shrink to half a second, so the shift that the address sets to one minute
  // comes soon.
  await changeWaits(page, MINUTE, 500);
  await sandbox.post('world', { live: 0 });
  const match = await begin(sandbox, FOOTBALL);
  const change = (patch: object) => sandbox.patch(`matches/${match.match_id}`, patch);
  // Without this id the match can't be shown as an animation, and the table with its turns stays
  // on the screen until the id is given.
  await change({ integrations: { livescorepro_id: null } });
  await page.goto('/en/?minutesToShift=1');
  await rows(page).filter({ hasText: match.home[0] }).waitFor();

  // The turn to come back to differs from the live one with which the page began.
  await stopAt(page, 'em breve');
  await change({ integrations: { livescorepro_id: 'lsp-1' } });
  await page.locator('visualizations').waitFor();
  await change({ status: 'closed' });
  await expect.poll(() => rows(page).count()).toBe(5);
  expect(await page.locator('.menu-active-item').innerText()).toMatch(/em breve/i);
});

it('shows the matches of each day, and sports as long as something is played', async () => {
  const { page, sandbox } = await visitor(undefined, SCREEN);
  const moveClock = await takeClock(page);
  await changeWaits(page, MINUTE, 500);
  await page.goto('/en/');
  await expect.poll(() => results(page).count()).toBe(10);
  const date = page.locator('.header-datetime p').last();
  const today = await date.innerText();

  await sandbox.post('time', { seconds: DAY });
  // The same day as above, in milliseconds. Page and sandbox have to move together, or they would
  // disagree about what today is.
  await moveClock(1000 * DAY);
  await expect.poll(() => date.innerText()).not.toBe(today);
  const live = (await sandbox.get<Match[]>('matches')).filter(({ state }) => state.is_live).map(({ home }) => home[0]!);
  // Keeps the texts that name no team playing live after the change of the day. An empty list
  // means that yesterday's matches have gone.
  const outdated = async (texts: Promise<string[]>) =>
    (await texts).filter((text) => !live.some((name) => text.includes(name)));
  await expect.poll(() => outdated(results(page).allInnerTexts())).toEqual([]);
  await expect.poll(() => outdated(rows(page).allInnerTexts())).toEqual([]);

  await sandbox.post('world', { live: 0 });
  const football = await begin(sandbox, FOOTBALL);
  // The array has one element, so results of other matches must have disappeared as well.
  await expect.poll(() => results(page).allInnerTexts()).toEqual([expect.stringContaining(football.home[0]!)]);
  const tennis = await begin(sandbox, TENNIS);
  await expect.poll(() => results(page).count()).toBe(2);
  await sandbox.patch(`matches/${tennis.match_id}`, { status: 'closed' });
  await expect.poll(() => results(page).count()).toBe(1);
});

// Odd values such as sport=x or startFrom=-1 must not send the page back and forth between its
// addresses.
it.each(['sport=0&minutesToShift=0', 'sport=x&minutesToShift=1&startFrom=-1'])(
  'rests on one page with the address %s, whether a match can be shown as an animation or not',
  async (query) => {
    const { page, sandbox } = await visitor(undefined, SCREEN);
    await changeWaits(page, MINUTE, 500);
    await sandbox.post('world', { live: 0 });
    const match = await begin(sandbox, FOOTBALL);
    await sandbox.patch(`matches/${match.match_id}`, { integrations: { livescorepro_id: null } });
    const visited: string[] = [];
    page.on('framenavigated', (frame) => {
      const { pathname } = new URL(frame.url());
      const path = pathname.replace(/\/$/, '');
      // Frames inside the page don't count, and '/en/3/' after '/en/3' is no move. What remains is
      // the order in which the page went from one path to another.
      if (frame === page.mainFrame() && visited.at(-1) !== path) {
        visited.push(path);
      }
    });
    const passSomeMinutes = async () => {
      const count = () => sandbox.countRequests(FIRST_GENERATION.liveMatches);
      const asked = await count();
      // Measures time by the page's own work: at least four more requests for live matches, during
      // which a restless page would have moved.
      await expect.poll(count).toBeGreaterThan(asked + 3);
    };
    await page.goto(`/en/3/?${query}`);
    await rows(page).filter({ hasText: match.home[0] }).waitFor();
    await passSomeMinutes();
    // The match has no animation, so the page leaves /en/3 once and then rests.
    expect(visited).toEqual(['/en/3', '/en']);

    await sandbox.patch(`matches/${match.match_id}`, { integrations: { livescorepro_id: 'lsp-1' } });
    await page.locator('visualizations').waitFor();
    await passSomeMinutes();
    // With an animation it returns to /en/3, again a single move.
    expect(visited).toEqual(['/en/3', '/en', '/en/3']);
  },
);

it.each([
  ['tv', '/en/', '/main'],
  ['tv', '/en/', '/tv.component'],
  ['display', '/br/', '/main'],
])('starts anew by itself on %s when %s comes without %s', async (edition, path, file) => {
  const { page, sandbox } = await visitor(undefined, { ...SCREEN, edition });
  // Installed before the page opens, so that its timers run by this clock and the minute below
  // needn't really pass.
  await page.clock.install();
  await sandbox.post('answers', { address: file, status: 500 });
  await page.goto(path);
  // The clock may jump once the file has been asked for, and the count of 1 shows that nothing was
  // tried again before that.
  await expect.poll(() => sandbox.countRequests(file)).toBe(1);
  // Without the file the app isn't there, so its appearance after the minute comes from the new
  // start.
  expect(await page.locator('tv, top-display').count()).toBe(0);
  await page.clock.fastForward(MINUTE);
  await page.locator('tv, top-display').waitFor();
});
