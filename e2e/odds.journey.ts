/*
 * Checks that the odds in the live list, and those of a pick, are the operator's current ones
 * after absences, lost connections, late answers and broken records. `visitLater` prepares a world
 * and a clock that can be moved, `openList` opens the list and waits until changes are being
 * followed, and then a journey alters a record through the sandbox and polls the page for the new
 * number. Unlikely values such as 44 or 50 tell the change from what stood there before. The first
 * group runs for both generations of the offer, the last two journeys for the second alone.
 */
import type { Page } from 'playwright-core';
import type { Controls } from './controls';
import {
  FOOTBALL,
  MARKET_CHOICE,
  type Match,
  odds,
  row,
  selection,
  waitUntilFollowed,
  waitUntilLeft,
} from './match-list';
import { type Offer, OFFERS, SECOND_GENERATION } from './offers';
import { answerTo, setHidden } from './page-conditions';
import { visitor } from './visitor';

const LIVE = '/br/ao vivo/';

/** A quiet world with a few live matches of football, not yet opened; the page's time can be moved. */
async function visitLater(
  { edition }: Offer,
  size?: `${number}x${number}`,
): Promise<{ page: Page; sandbox: Controls; match: Match; other: Match }> {
  // Without an address nothing is opened yet. The world and the clock have to be in place before
  // the app loads, so that it starts with these matches and sets its timers on the clock that the
  // journeys move.
  const { page, sandbox } = await visitor(undefined, { edition, size });
  await sandbox.post('world', { live: 3, markets: 9 });
  await page.clock.install();
  const matches = await sandbox.get<Match[]>('matches');
  const [match, other] = matches.filter(({ state }) => state.is_live) as [Match, Match];
  return { page, sandbox, match, other };
}

async function openList(page: Page, sandbox: Controls, ...matches: readonly Match[]): Promise<void> {
  await page.goto(LIVE);
  await row(page, matches[0]!).waitFor();
  // A change made before the page follows the match could reach it with the first answer, and
  // would say nothing about the channel.
  await waitUntilFollowed(sandbox, ...matches);
}

/**
 * Changes the selection that `selection` gives without an index, the one the journeys then look
 * for with `firstOdds`. The two have to mean the same button.
 */
const setOdds = (sandbox: Controls, match: Match, decimal: number) =>
  sandbox.patch(`selections/${selection(match).selection_id}`, { decimal });

const firstOdds = (page: Page, match: Match) => odds(page, match).first().innerText();

/** Chooses the totals in the list, and gives the market that the match shows then. */
async function showTotals(page: Page, sandbox: Controls, match: Match): Promise<Match['markets'][number]> {
  await page.locator(MARKET_CHOICE).click();
  await page
    .getByRole('dialog')
    .getByRole('button', { name: /^Total/ })
    .first()
    .click();
  // Several markets may be marked as primary, so the line on the page tells which of them is
  // shown. It is compared as text: a line of 2.5 matches `2.5` and not `2.50`. The record is
  // fetched anew, as lines may have moved since `match` was read.
  const line = await row(page, match).locator('.odds.is-line').innerText();
  const { markets } = await sandbox.get<Match>(`matches/${match.match_id}`);
  return markets.find((market) => market.primary_column && String(market.line) === line)!;
}

describe.each(OFFERS)('odds (edition $edition)', (offer) => {
  it('are those of now after a return, however often the operator fails at first', async () => {
    const { page, sandbox, match } = await visitLater(offer);
    await openList(page, sandbox, match);
    await setHidden(page, true);
    // The change has to fall into a time when the page isn't listening. Otherwise 44 might still
    // arrive over the old channel, and the return would go untested.
    await waitUntilLeft(sandbox, offer);
    await setOdds(sandbox, match, 44);

    const asked = await sandbox.countRequests(offer.liveMatches);
    await sandbox.post('answers', { address: offer.liveMatches, status: 503, times: 3 });
    await setHidden(page, false);
    // Each round waits for one more request before it moves the clock: more than `asked`, then
    // `asked + 1`, then `asked + 2`. These are the three that get a 503, and the pauses after them
    // are 2, 4 and 8 seconds. The fourth request, after the last pause, brings 44.
    for (const [index, pause] of [2000, 4000, 8000].entries()) {
      await expect.poll(() => sandbox.countRequests(offer.liveMatches)).toBeGreaterThan(asked + index);
      await page.clock.fastForward(pause);
    }
    await expect.poll(() => firstOdds(page, match)).toBe('44');
  });

  it('are those of now for a match that began meanwhile, also when they change before its channel is open', async () => {
    const { page, sandbox, match } = await visitLater(offer);
    await openList(page, sandbox, match);
    await setHidden(page, true);
    const { match_id } = await sandbox.post<Match>('matches', { disciplineId: FOOTBALL });
    const begun = await sandbox.get<Match>(`matches/${match_id}`);
    let answers = 0;
    // The first answer is fetched, then the odds change, and only then does the page get that
    // answer. So it learns of the new match with odds that are already old, and the change went
    // out before it could follow the match. Later answers pass unchanged.
    await page.route(`**${offer.liveMatches}**`, async (route) => {
      const response = await answerTo(route);
      if (++answers === 1) {
        await setOdds(sandbox, begun, 50);
      }
      await route.fulfill({ response });
    });
    await setHidden(page, false);
    await row(page, begun).waitFor();
    await expect.poll(() => firstOdds(page, begun)).toBe('50');
  });

  it('are those of now where no connection lasts, as is the score, and so is a press', async () => {
    const { page, sandbox, match } = await visitLater(offer);
    await openList(page, sandbox, match);
    // The press comes before the connections stop lasting, so the quick bet holds the earlier odds
    // and has to move to 44 along with the list.
    await odds(page, match).first().click();
    await sandbox.put('sockets', { lasting: false });
    await setOdds(sandbox, match, 44);
    await sandbox.patch(`matches/${match.match_id}`, { score: { home: 27, away: 26 } });
    await expect.poll(() => firstOdds(page, match)).toBe('44');
    await expect.poll(() => row(page, match).innerText()).toMatch(/27\s+26/);
    await expect.poll(() => page.locator('.fast-bet').innerText()).toContain('44');
  });

  it('move on when a connection has ended without a word', async () => {
    const { page, sandbox, match } = await visitLater(offer);
    await openList(page, sandbox, match);
    // `mute` ends the connection without telling the page, which therefore has nothing but the
    // silence to go by. The clock is moved 30 seconds for it to notice.
    await sandbox.post('sockets/drop', { mute: true });
    await setOdds(sandbox, match, 45);
    await page.clock.fastForward(30_000);
    await expect.poll(() => firstOdds(page, match)).toBe('45');
    await waitUntilFollowed(sandbox, match);
    // 45 could have come with a fresh answer to a request. The second change, made once the match
    // is followed again, shows that the new connection carries changes too.
    await setOdds(sandbox, match, 46);
    await expect.poll(() => firstOdds(page, match)).toBe('46');
  });

  it('move on when a connection has ended so during some seconds in the background', async () => {
    const { page, sandbox, match } = await visitLater(offer);
    await openList(page, sandbox, match);
    await setHidden(page, true);
    await sandbox.post('sockets/drop', { mute: true });
    // Only six seconds pass, and there is no wait for the page to leave its channels as after a
    // long absence. It may come back believing that the dead connection still works.
    await page.clock.fastForward(6000);
    await setHidden(page, false);
    await waitUntilFollowed(sandbox, match);
    await setOdds(sandbox, match, 46);
    await expect.poll(() => firstOdds(page, match)).toBe('46');
  });

  it('move on when a connection hangs while it opens', async () => {
    const { page, sandbox, match } = await visitLater(offer);
    await sandbox.post('answers', { address: offer.socket, hang: true });
    // `openList` wouldn't do here: it waits until the match is followed, which can't happen while
    // the connection hangs.
    await page.goto(LIVE);
    await row(page, match).waitFor();
    await page.clock.fastForward(10_000);
    await waitUntilFollowed(sandbox, match);
    await setOdds(sandbox, match, 47);
    await expect.poll(() => firstOdds(page, match)).toBe('47');
  });

  it('stand under their own captions while a selection is missing', async () => {
    const { page, sandbox, match } = await visitLater(offer);
    await openList(page, sandbox, match);
    const away = odds(page, match).nth(2);
    const place = await away.boundingBox();
    await sandbox.patch(`selections/${selection(match, 1).selection_id}`, { missing: true });
    // This counts visible buttons without the gap, so the third one vanishes when the missing
    // selection has been taken out. `away` keeps counting the gap, and must still find the same
    // button in the same place.
    await row(page, match).locator('.odds:not(.no-draw):visible').nth(2).waitFor({ state: 'detached' });
    expect(await away.boundingBox()).toEqual(place);
    await sandbox.patch(`selections/${selection(match, 2).selection_id}`, { decimal: 49 });
    await expect.poll(() => away.innerText()).toBe('49');

    await sandbox.patch(`selections/${selection(match, 1).selection_id}`, { missing: false });
    await odds(page, match).nth(1).waitFor();
  });

  it('follow their market to another line, and so do the names in the betslip', async () => {
    const { page, sandbox, match } = await visitLater(offer, '1100x800');
    await openList(page, sandbox, match);
    const moved = await showTotals(page, sandbox, match);
    const line = row(page, match).locator('.odds.is-line');
    await sandbox.patch(`markets/${moved.market_id}`, { line: 9.5 });
    await expect.poll(() => line.innerText()).toBe('9.5');

    await odds(page, match).nth(1).click();
    await page.getByText('Mais de 9.5').waitFor();
    await sandbox.patch(`markets/${moved.market_id}`, { line: 10.5 });
    await page.getByText('Mais de 10.5').waitFor();
  });
});

it('join the betslip as they stand then, also when the names of their market come late', async () => {
  const { page, sandbox, match } = await visitLater(SECOND_GENERATION, '1100x800');
  await openList(page, sandbox, match);
  const total = await showTotals(page, sandbox, match);
  // The names of this market are held back from here on, so that the press below happens while
  // they are still on their way.
  await sandbox.post('answers', { address: `/op/offer/markets/${total.market_id}`, hang: true });
  await sandbox.patch(`markets/${total.market_id}`, { line: 9.5 });
  await row(page, match).locator('.odds.is-line').filter({ hasText: '9.5' }).waitFor();

  // Place 1 holds the first selection, because the cell with the line is an `.odds` as well.
  const over = odds(page, match).nth(1);
  await over.click();
  // The odds change between the press and the arrival of the names. The pick has to enter the
  // betslip with 1.05, not with what was shown when it was pressed.
  await sandbox.patch(`selections/${total.selections[0]!.selection_id}`, { decimal: 1.05 });
  await expect.poll(() => over.innerText()).toBe('1.05');
  await sandbox.post('answers/release');
  await page.getByText('Mais de 9.5').waitFor();
  await page.locator('betslip-rate').getByText('1.05').waitFor();
});

it('stay as they are when the operator sends nonsense', async () => {
  const { page, sandbox, match, other } = await visitLater(SECOND_GENERATION);
  await openList(page, sandbox, match, other);
  const [market] = match.markets;
  const shown = market!.selections.map(({ rate }) => String(rate.decimal));
  await expect.poll(() => odds(page, match).allInnerTexts()).toEqual(shown);
  const [first, ...others] = market!.selections;
  // Four records that can't be used: a market without selections, one with odds of 0, one with an
  // empty state, and a match reduced to a status. Each is otherwise a copy of a real record, so it
  // is addressed to something on the page.
  for (const record of [
    { ...market, selections: undefined, channel: `markets_${match.match_id}` },
    { ...market, selections: [{ ...first, rate: { decimal: 0 } }, ...others] },
    { ...market, state: {} },
    { ...match, state: { status: 'open' }, channel: `matches_${match.sports_groups_ids[0]}` },
  ]) {
    await sandbox.post('sockets/send', { address: SECOND_GENERATION.socket, text: JSON.stringify(record) });
  }
  // A sound change to the other match goes out last. Once 48 shows, the records sent before it
  // have had their turn, and the comparison below needn't wait for something not to happen.
  await setOdds(sandbox, other, 48);
  await expect.poll(() => firstOdds(page, other)).toBe('48');
  expect(await odds(page, match).allInnerTexts()).toEqual(shown);
});
