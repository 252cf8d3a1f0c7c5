/*
 * Drives the live page and the league pages in a browser while a sandbox changes the matches
 * behind them, and compares what both hold. The usual course is to shape the world, open the page,
 * wait until it has subscribed where a change must come over the socket, and only then patch a
 * match or a selection. An id read from the sandbox leads both to the address of a patch and to
 * the row on the page. A change reaches the page some time after the sandbox has answered, so such
 * expectations poll; a plain expect stands where an earlier wait has settled the matter.
 */
import type { Locator, Page } from 'playwright-core';
import type { Controls } from './controls';
import { setClockAhead } from './hours-ahead';
import {
  FOOTBALL,
  MARKET_CHOICE,
  type Match,
  odds,
  row,
  selection,
  subscriptions,
  waitUntilFollowed,
  waitUntilLeft,
} from './match-list';
import { type Offer, OFFERS, SECOND_GENERATION } from './offers';
import { answerTo, breakDown, setHidden } from './page-conditions';
import { visitor } from './visitor';

const LIVE = '/br/ao vivo/';

/** A quiet world with a few live matches of football, each with three markets. */
async function visitQuietWorld({
  edition,
}: Offer): Promise<{ page: Page; sandbox: Controls; matches: readonly Match[] }> {
  // Callers open the page themselves once this function has returned, so the matches they hold and
  // the list that the page loads come from the same world.
  const { page, sandbox } = await visitor(undefined, { edition });
  await sandbox.post('world', { live: 4, markets: 3 });
  const matches = await sandbox.get<Match[]>('matches');
  // Tests compare the length of this list with the number of rows on the live page, so matches
  // that have not begun must not be in it.
  return { page, sandbox, matches: matches.filter(({ state }) => state.is_live) };
}

describe.each(OFFERS)('the live matches (edition $edition)', (offer) => {
  it('lists all live matches by sport and league, and shows what happens in them', async () => {
    const { page, sandbox } = await visitor(LIVE, offer);
    const live = (await sandbox.get<Match[]>('matches')).filter(({ state }) => state.is_live);
    await expect.poll(() => page.locator(offer.row).count()).toBe(live.length);
    // Each sport and each league has one toggle, and a set counts an id once however many matches
    // share it: 2 sports with 5 leagues between them make 7 toggles.
    const sports = new Set(live.map(({ sports_groups_ids }) => sports_groups_ids[0]));
    const leagues = new Set(live.map(({ sports_groups_ids }) => sports_groups_ids[2]));
    await expect.poll(() => page.locator('league-toggle').count()).toBe(sports.size + leagues.size);

    const match = live.find(({ sports_groups_ids }) => sports_groups_ids[0] === FOOTBALL)!;
    // The score changes only after the page follows the match. A patch sent earlier could arrive
    // with the first list and would prove nothing about live changes.
    await waitUntilFollowed(sandbox, match);
    await sandbox.patch(`matches/${match.match_id}`, { score: { home: 7, away: 6 }, minute: 33 });
    await expect.poll(() => row(page, match).locator('match-row-score').innerText()).toMatch(/^7\s+6$/);
    await row(page, match).getByText('33`').waitFor();

    const first = odds(page, match).first();
    // The order of the steps matters: 1.5 counts as a decrease because the step before has left
    // the odds at 81. The first step in turn needs odds that start below 81.
    for (const [decimal, mark] of [
      [81, 'is-increased'],
      [1.5, 'is-decreased'],
    ] as const) {
      // The page looks by itself at each frame: the mark is soon gone.
      const marked = page.waitForFunction(
        ([mark, text]) =>
          [...document.querySelectorAll<HTMLElement>(`.odds.${mark}`)].some((e) => e.innerText === text),
        [mark, String(decimal)],
      );
      // The watch above was started without awaiting it, so it is under way when the odds change.
      // Awaiting it before this line would wait for a change that nobody has sent.
      await sandbox.patch(`selections/${selection(match).selection_id}`, { decimal });
      await marked;
      // The mark has to go before the next round, or the one left from 81 could still be there
      // when 1.5 arrives.
      await expect.poll(() => first.getAttribute('class')).not.toMatch(/is-(in|de)creased/);
    }
  });

  it('comes back from a match to the place where the user was', async () => {
    const { page, sandbox } = await visitor(undefined, offer);
    await sandbox.post('world', { live: 60 });
    await page.goto(LIVE);
    // A locator looks for its element anew at each use. After the way back, this is whichever row
    // stands 41st then, not an element kept from before.
    const match = page.locator(offer.row).nth(40);
    await match.scrollIntoViewIfNeeded();
    await match.locator('.odds').first().waitFor();
    const place = await page.evaluate(() => scrollY);
    // Guards the test itself: in a list too short to scroll, the place would be near 0, and a page
    // that forgot it would pass as well.
    expect(place).toBeGreaterThan(1000);
    await match.getByRole('link').first().click();
    await page.locator(offer.matchPage).waitFor();
    await expect.poll(() => page.evaluate(() => scrollY)).toBe(0);
    await page.goBack();
    await expect.poll(() => page.evaluate(() => scrollY)).toBe(place);
    await expect(match.isVisible()).resolves.toBe(true);

    // What has just come there takes no press yet: until then, Playwright scrolls the page a little.
    await match.getByRole('link').first().click({ trial: true });
    // Read after the trial press, which may have scrolled the page. The earlier place could be a
    // little off by now.
    const left = await page.evaluate(() => scrollY);
    await match.getByRole('link').first().click();
    await page.locator(offer.matchPage).waitFor();
    // A reload discards all that the app holds in memory, so the place in the list must come from
    // something that outlasts the document. The reload further down asks the same of the list
    // itself.
    await page.reload();
    await page.locator(`${offer.matchPage} .odds:visible`).first().waitFor();
    await page.goBack();
    await expect.poll(() => page.evaluate(() => scrollY)).toBe(left);
    await page.reload();
    await expect.poll(() => page.evaluate(() => scrollY)).toBe(left);
  });

  it('is filled by the first match that begins, whatever its sport', async () => {
    const { page, sandbox } = await visitor(undefined, offer);
    await sandbox.post('world', { live: 0 });
    await page.goto(LIVE);
    await page.getByText(offer.nothingLive).waitFor();
    // The empty page must be listening before the match begins; otherwise the match could come
    // with a list that is loaded later, and the test would not show that a live change fills the
    // page.
    await expect.poll(() => subscriptions(sandbox)).not.toEqual([]);
    const started = await sandbox.post<Match>('matches', { disciplineId: 3 });
    await odds(page, started).first().waitFor();
  });

  it('keeps the chosen market when matches join, end, or are folded away', async () => {
    const { page, sandbox, matches } = await visitQuietWorld(offer);
    await page.goto(LIVE);
    const [match, other] = matches as [Match, Match];
    // Both readers look at the page at each call, so they can be polled, while before and after
    // keep plain texts to compare with.
    const labels = () => page.locator('primary-column-markers').innerText();
    const firstOdds = () => odds(page, match).first().innerText();
    const before = [await labels(), await firstOdds()];
    await page.locator(MARKET_CHOICE).click();
    const choices = page.getByRole('dialog').getByRole('button', { pressed: false });
    // The name is read before the press, because the locator finds buttons that are not pressed.
    // Once the choice is made, its last button may be another one.
    const name = await choices.last().innerText();
    await choices.last().click();
    await page.getByRole('button', { name }).waitFor();
    await expect.poll(labels).not.toBe(before[0]);
    await expect.poll(firstOdds).not.toBe(before[1]);
    // Taken only after both polls have seen a change, so this is the state of the chosen market.
    // All that follows must lead back to it.
    const after = [await labels(), await firstOdds()];

    const started = await sandbox.post<Match>('matches', { disciplineId: FOOTBALL });
    await row(page, started).waitFor();
    await sandbox.patch(`matches/${other.match_id}`, { status: 'closed' });
    await row(page, other).waitFor({ state: 'detached' });
    await expect.poll(async () => [await labels(), await firstOdds()]).toEqual(after);
    // The match that joined later must show the chosen market too, so its row has as many odds as
    // the row that was there when the choice was made.
    await expect.poll(() => odds(page, started).count()).toBe(await odds(page, match).count());

    const sport = page.locator('league-toggle').first().getByRole('button');
    await sport.click();
    // Folding takes the rows out of the document, so the choice can't live in a row: the one that
    // appears after the second press is a new element.
    await row(page, match).waitFor({ state: 'detached' });
    await sport.click();
    await row(page, match).waitFor();
    await expect.poll(async () => [await labels(), await firstOdds()]).toEqual(after);
  });

  it('marks pressed odds, refuses suspended ones and takes closed ones away', async () => {
    const { page, sandbox, matches } = await visitQuietWorld(offer);
    await page.goto(LIVE);
    const match = matches[0]!;
    // The places in the row follow the order of the selections in the market: the second odds
    // belong to selection(match, 1), the third to selection(match, 2).
    const [first, second, third] = [0, 1, 2].map((index) => odds(page, match).nth(index)) as [
      Locator,
      Locator,
      Locator,
    ];
    await first.click();
    await expect.poll(() => first.getAttribute('class')).toContain('is-active');
    await first.click();
    await expect.poll(() => first.getAttribute('class')).not.toContain('is-active');

    await sandbox.patch(`selections/${selection(match, 1).selection_id}`, { status: 'suspended' });
    await expect.poll(() => second.isDisabled()).toBe(true);
    await sandbox.patch(`selections/${selection(match, 2).selection_id}`, { status: 'closed' });
    // The first generation knows no closed selections.
    await expect.poll(async () => (await third.isHidden()) || (await third.isDisabled())).toBe(true);
    // The polls above have seen both neighbours change, so a single look is enough to tell that
    // the first odds were left alone.
    expect(await first.isEnabled()).toBe(true);
  });

  it('ends a burst of changes with the last of them, and hears of no more once its page is left', async () => {
    const { page, sandbox, matches } = await visitQuietWorld(offer);
    await page.goto(LIVE);
    await row(page, matches[0]!).waitFor();
    await waitUntilFollowed(sandbox, ...matches);
    await sandbox.post('burst', { perSecond: 400, seconds: 2 });
    // Read again after the burst has been answered, because the matches from before hold the old
    // rates. Rows are then found by id, which does not depend on the order of either list.
    const now = await sandbox.get<Match[]>('matches');
    for (const { match_id } of matches) {
      const match = now.find((other) => other.match_id === match_id)!;
      // String writes a number without trailing zeros, so a rate of 2.50 is expected as 2.5 on the
      // page.
      const expected = match.markets[0]!.selections.map(({ rate }) => String(rate.decimal));
      await expect.poll(() => odds(page, match).allInnerTexts()).toEqual(expected);
    }

    await page.getByRole('link', { name: 'eSport', exact: true }).click();
    await waitUntilLeft(sandbox, offer);
  });

  it('has current odds after a hidden tab is shown again, and the old list until then', async () => {
    const { page, sandbox, matches } = await visitQuietWorld(offer);
    await page.goto(LIVE);
    const [match, ended] = matches as [Match, Match];
    await row(page, match).waitFor();
    // Without this wait, the check that the subscriptions have ended could succeed before they had
    // begun.
    await expect.poll(() => subscriptions(sandbox)).not.toEqual([]);
    await setHidden(page, true);
    await waitUntilLeft(sandbox, offer);
    await sandbox.post('burst', { perSecond: 50, seconds: 2 });
    // This change and the end of the other match happen while the page hears nothing, so neither
    // can reach the hidden page as a live change.
    await sandbox.patch(`selections/${selection(match).selection_id}`, { decimal: 44 });
    await sandbox.patch(`matches/${ended.match_id}`, { status: 'closed' });

    const asked = await sandbox.countRequests(offer.liveMatches);
    await sandbox.post('answers', { address: offer.liveMatches, hang: true, times: 99 });
    await setHidden(page, false);
    // The new request has to be out, and hanging, before the rows are counted. Otherwise the old
    // list might be there just because nobody had asked for another.
    await expect.poll(() => sandbox.countRequests(offer.liveMatches)).toBeGreaterThan(asked);
    // The first generation has heard of the end already.
    expect(await page.locator(offer.row).count()).toBeGreaterThanOrEqual(matches.length - 1);
    await sandbox.post('answers/release');
    await expect.poll(() => odds(page, match).first().innerText()).toBe('44');
    await row(page, ended).waitFor({ state: 'detached' });
  });

  it.each([{ clean: true }, { clean: false }])('comes back after a lost socket, %j', async (loss) => {
    const { page, sandbox, matches } = await visitQuietWorld(offer);
    await page.goto(LIVE);
    const match = matches[0]!;
    await row(page, match).waitFor();
    await waitUntilFollowed(sandbox, ...matches);
    const channels = await subscriptions(sandbox);

    await sandbox.post('sockets/drop', loss);
    // This change doesn't wait for the page to be back, so it may fall into the gap, and the page
    // must catch up on it. The one to 56 is sent after the channels equal those from before, so it
    // has to come over the new socket.
    await sandbox.patch(`selections/${selection(match).selection_id}`, { decimal: 55 });
    await expect.poll(() => odds(page, match).first().innerText()).toBe('55');
    await expect.poll(() => subscriptions(sandbox)).toEqual(channels);
    await sandbox.patch(`selections/${selection(match).selection_id}`, { decimal: 56 });
    await expect.poll(() => odds(page, match).first().innerText()).toBe('56');
  });

  it('shows odds that changed while their list was on its way', async () => {
    const { page, sandbox, matches } = await visitQuietWorld(offer);
    let answers = 0;
    // The list is fetched before the selection changes and handed on after that, so the page
    // receives old odds although 77 already holds. Only the first answer is treated so; later ones
    // pass without another patch.
    await page.route(`**${offer.liveMatches}**`, async (route) => {
      const response = await answerTo(route);
      if (++answers === 1) {
        await sandbox.patch(`selections/${selection(matches[0]!).selection_id}`, { decimal: 77 });
      }
      await route.fulfill({ response });
    });
    await page.goto(LIVE);
    await row(page, matches[0]!).waitFor();
    await expect.poll(() => odds(page, matches[0]!).first().innerText()).toBe('77');
  });

  it('says when the matches could not load, tries again, and keeps a list that it has', async () => {
    const { page, sandbox, matches } = await visitQuietWorld(offer);
    const repair = await breakDown(page, offer.liveMatches);
    await page.goto(LIVE);
    const failure = page.getByText('Não foi possível carregar os jogos.');
    // Pressed while the fault still holds, so this attempt fails too and the message has to be
    // there after it.
    await page.getByRole('button', { name: 'Tentar novamente' }).click();
    await failure.waitFor();
    repair();
    // Nobody presses the button now: the page must try again by itself, with the return of the
    // network as the occasion.
    await page.context().setOffline(true);
    await page.context().setOffline(false);
    await row(page, matches[0]!).waitFor();

    await sandbox.post('answers', { address: offer.liveMatches, status: 500 });
    const before = await sandbox.countRequests(offer.liveMatches);
    await setHidden(page, true);
    await setHidden(page, false);
    await expect.poll(() => sandbox.countRequests(offer.liveMatches)).toBeGreaterThan(before);
    // The poll has seen the request that gets the prepared failure. New odds in the same row then
    // show that the list was kept and still follows live changes.
    await sandbox.patch(`selections/${selection(matches[0]!).selection_id}`, { decimal: 77 });
    await expect.poll(() => odds(page, matches[0]!).first().innerText()).toBe('77');
    expect(await page.locator(offer.row).count()).toBe(matches.length);
  });
});

it('spends one line of the console on each malformed frame', async () => {
  const { page, sandbox, matches } = await visitQuietWorld(SECOND_GENERATION);
  const lines: string[] = [];
  await page.goto(LIVE);
  const match = matches[0]!;
  await row(page, match).waitFor();
  await waitUntilFollowed(sandbox, ...matches);
  // Listening starts once the page has settled, so messages from its start do not count.
  page.on('console', (message) => lines.push(message.text()));
  const record = JSON.stringify({ market_id: 1, match_id: match.match_id, selections: 'none' });
  // The first frame is JSON cut off in the middle and fails to parse. The second parses, but has a
  // text where the list of selections belongs.
  for (const text of ['{"channel":', record]) {
    await sandbox.post('sockets/send', { address: SECOND_GENERATION.socket, text });
  }
  // A sound change goes out after the two bad frames. Frames of a socket arrive in order, so once
  // 66 is shown the bad ones have come in before it and the lines can be counted.
  await sandbox.patch(`selections/${selection(match).selection_id}`, { decimal: 66 });
  await expect.poll(() => odds(page, match).first().innerText()).toBe('66');
  expect(lines).toHaveLength(2);
});

it.each([0, 24])('lists a league day by day, or for some hours, by a clock %i h ahead', async (ahead) => {
  const { page, sandbox } = await visitor();
  // The shift is given in milliseconds: 24 hours make 86,400,000. An init script runs in every new
  // document before the scripts of the page, so the second visit below has the same clock.
  await page.addInitScript(setClockAhead, ahead * 3_600_000);
  const leagueId = 507;
  const matches = (await sandbox.get<Match[]>('matches')).filter(
    ({ sports_groups_ids }) => sports_groups_ids[2] === leagueId,
  );
  // Days are those of São Paulo, wherever the test runs: a match at 01:00 UTC belongs to the
  // evening before, at 22:00.
  const day = ({ date }: Match) => new Date(date).toLocaleDateString('pt-BR', { timeZone: 'America/Sao_Paulo' });
  const rows = page.locator('match-row');

  await page.goto(`/br/pre-jogos/futebol/brasil/liga/--/1/2/${leagueId}`);
  await expect.poll(() => rows.count()).toBe(matches.length);
  await expect.poll(() => page.locator('.day').count()).toBe(new Set(matches.map(day)).size);

  const hoursUntil = ({ date }: Match) => (Date.parse(date) - Date.now()) / 3_600_000;
  // If the farthest match begins in 30.4 hours, the filter is 30 and leaves out at least that
  // match, so it has something to do. The hours are counted by the clock of the test, which is not
  // shifted, so a page that trusted its own clock would list other matches.
  const hours = Math.floor(Math.max(...matches.map(hoursUntil)));
  const soon = matches.filter((match) => hoursUntil(match) < hours);
  // What the first visit has learned of the clock holds for the next one, before anybody tells it again.
  await sandbox.post('answers', { address: '/op/user/user/info/', hang: true });
  await page.goto(`/br/pre-jogos/futebol/brasil/liga/--/1/2/${leagueId}?filterByMatchTime=${hours}`);
  await expect.poll(() => rows.count()).toBe(soon.length);
});

it.each(OFFERS)('lists several leagues, the promoted ones first, in the edition $edition', async ({ edition }) => {
  const { page } = await visitor('/br/pre-jogos/multiple--?leagues=504,507,923', { edition });
  // The array is compared place by place, which checks the order and the number of the heads at
  // once. Each head may hold more text than the name.
  const names = ['Série Tirrena', 'Liga do Planalto', 'Taça Litoral'].map((name) => expect.stringContaining(name));
  await expect.poll(() => page.locator('.league-head__name').allInnerTexts()).toEqual(names);
});
