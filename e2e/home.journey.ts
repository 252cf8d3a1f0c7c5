/*
 * Follows the home page through its lists of live, coming and popular matches: how they load, keep
 * what is arranged in them, take changes over the connection, and recover from failures. The
 * sandbox plays the operator: tests change matches and odds there, or hold answers back, and watch
 * what the page does with it. Holding the answers back is also the means to tell apart what
 * arrives by subscription and what by loading a list again. Since lists remain in the page while
 * hidden, the helpers look at visible elements only.
 */
import type { Page } from 'playwright-core';
import { comingMatches } from './coming-matches';
import { FOOTBALL, type Match, odds, row, ROWS, selection, subscriptions, waitUntilFollowed } from './match-list';
import { FIRST_GENERATION, OFFERS } from './offers';
import { breakDown, changeWaits, setHidden } from './page-conditions';
import { signIn, visitor } from './visitor';

const LIVE = '/op/offer/matches/conference-view/';
const SOON = '/op/offer/matches/soon/';
const RECOMMENDATIONS = '/op/offer/recommendations/';
const TENNIS = 4;

/**
 * The hidden lists can hold buttons of the same name, which would make a click ambiguous.
 */
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).filter({ visible: true });
const rows = (page: Page) => page.locator(`:is(${ROWS}):visible`);
const failure = (page: Page) => page.getByText('Não foi possível carregar os jogos.').filter({ visible: true });

/** Opens one of the page's lists. The others are hidden a moment after the click. */
async function openList(page: Page, name: string): Promise<void> {
  await button(page, name).click();
  // The pressed state tells that the list has been switched; what is read before that may belong
  // to the list shown before.
  await page.getByRole('button', { name, exact: true, pressed: true }).waitFor();
}

/** What the user has arranged in a list. */
async function arrangement(page: Page): Promise<object> {
  // Plain texts and a count, so that two readings can be compared as a whole. Each `innerText`
  // needs exactly one visible match, so it also fails if two lists are shown at once.
  return {
    sport: await page.locator('.disciplines-tabs__entry.is-active:visible').innerText(),
    market: await page.locator('market-chooser:visible').innerText(),
    columns: await page.locator('primary-column-markers:visible').innerText(),
    folded: await page.locator('.toggle-inline[aria-expanded=false]:visible').count(),
  };
}

it('shows live matches with odds, and keeps what is arranged in a list when another is opened', async () => {
  const { page, sandbox } = await visitor('/br/');
  // A live match is taken from the sandbox, so the odds awaited are those of a match that is known
  // to be playing.
  await odds(
    page,
    (await sandbox.get<Match[]>('matches')).find(({ state }) => state.is_live)!,
  )
    .first()
    .waitFor();
  await expect.poll(() => rows(page).count()).toBe(10);
  const untouched = await arrangement(page);
  expect(untouched).toMatchObject({ sport: 'Futebol', folded: 0 });

  await page.locator('market-chooser').click();
  // Takes a market that is not the chosen one, so the choice is sure to change something.
  await page.getByRole('dialog').getByRole('button', { pressed: false }).last().click();
  await page.getByRole('dialog').waitFor({ state: 'detached' });
  await page.locator('.toggle-inline').first().click();
  await expect.poll(() => arrangement(page)).toMatchObject({ sport: 'Futebol', folded: 1 });
  const arranged = await arrangement(page);
  // Makes sure that the market has really changed; else finding the arrangement again later would
  // prove little.
  expect(arranged).not.toMatchObject({ market: (untouched as { market: string }).market });

  await button(page, 'Tênis').click();
  // Another sport starts with nothing folded, and going back to football must bring back its
  // market and its folded league.
  await expect.poll(() => arrangement(page)).toMatchObject({ sport: 'Tênis', folded: 0 });
  await button(page, 'Futebol').click();
  await expect.poll(() => arrangement(page)).toEqual(arranged);

  const lists = [
    ['em breve', 'soon-pre-container'],
    ['popular', 'top-five'],
    ['ao vivo', 'top-five-live'],
  ] as const;
  for (const [, list] of lists) {
    // Attached is all that can be asked of lists that are still hidden. Their sports show that
    // their answers have come before further ones are held back.
    await page.locator(list).locator('.disciplines-tabs__entry').first().waitFor({ state: 'attached' });
  }
  // The lists have loaded behind the first one: none waits for an answer when it is opened.
  await sandbox.post('answers', { address: '/op/offer/', hang: true, times: 99 });
  for (const [tab, list] of lists) {
    await openList(page, tab);
    await page.locator(list).locator('match-row').first().waitFor();
    // Polled, as the former list may stay visible for a moment after the click.
    await expect.poll(() => page.locator(':is(top-five-live, soon-pre-container, top-five):visible').count()).toBe(1);
  }
  // "ao vivo" comes last in the loop, so this is the first list again, and it must be as it was
  // left.
  await expect.poll(() => arrangement(page)).toEqual(arranged);
});

it('shows a list whole when it is opened', async () => {
  const { page } = await visitor('/br/');
  const list = page.locator('soon-pre-container');
  await list.locator('.disciplines-tabs__entry').first().waitFor({ state: 'attached' });
  // The handle refers to the array inside the page, which the observer goes on filling. Changes
  // made in one go reach the observer together, so a list drawn at once adds one number, and one
  // drawn by pieces adds several, such as 3, 7, 10.
  const drawings = await list.evaluateHandle((element) => {
    const counts: number[] = [];
    const isRow = ({ nodeName }: Node) => nodeName === 'MATCH-ROW';
    new MutationObserver((changes) => {
      if (changes.some(({ addedNodes }) => Array.from(addedNodes).some(isRow))) {
        counts.push(element.querySelectorAll('match-row').length);
      }
    }).observe(element, { childList: true, subtree: true });
    return counts;
  });
  await openList(page, 'em breve');
  await list.locator('match-row').first().waitFor();
  // Piece by piece each league would take a frame of its own.
  await page.evaluate(async () => {
    for (let frame = 0; frame < 30; frame++) {
      await new Promise(requestAnimationFrame);
    }
  });
  // Exactly one drawing, which already held all the rows that are visible in the end.
  expect(await drawings.jsonValue()).toEqual([await rows(page).count()]);
});

it('opens at its top after a match that was found in another list than the first one', async () => {
  const { page, sandbox } = await visitor();
  await sandbox.post('world', { live: 60 });
  // At some hours, hardly any begin soon.
  const { matches } = await comingMatches(sandbox);
  const football = matches.filter(({ sports_groups_ids }) => sports_groups_ids.includes(FOOTBALL)).slice(0, 10);
  // An hour ahead, so the ten matches surely belong to those that begin soon, whatever the time of
  // day.
  const date = new Date(Date.now() + 3_600_000).toISOString();
  await Promise.all(football.map(({ match_id }) => sandbox.patch(`matches/${match_id}`, { date })));
  await page.goto('/br/');
  await openList(page, 'em breve');
  await rows(page).nth(6).waitFor();
  await page.evaluate(() => scrollTo(0, 300));
  // The seventh row lies in a list that is not opened first. On the return the first list is
  // shown, where the former scroll position would mean nothing.
  await rows(page).nth(6).getByRole('link').first().click();
  await page.locator('match-details .odds').first().waitFor();
  await page.goBack();
  await page.getByRole('button', { name: 'ao vivo', exact: true, pressed: true }).waitFor();
  // Ten rows make the page long enough to be scrolled: on a short page the position would be 0 in
  // any case.
  await rows(page).nth(9).waitFor();
  // A page that returns to a former place does so as soon as it is long enough.
  await page.evaluate(() => new Promise((done) => requestAnimationFrame(() => requestAnimationFrame(done))));
  expect(await page.evaluate(() => scrollY)).toBe(0);
});

it('opens at its top at a desk, from wherever its user comes', async () => {
  const { page } = await visitor('/br/ao vivo/', { size: '1280x800' });
  // Waits for 21 rows, as a shorter page might not scroll as far as the check below wants.
  await rows(page).nth(20).waitFor();
  // The wheel scrolls what lies under the pointer, so the pointer is moved over the list first.
  await page.mouse.move(600, 500);
  await page.mouse.wheel(0, 900);
  await expect.poll(() => page.evaluate(() => scrollY)).toBeGreaterThan(500);
  await page.locator('.header .sb-icon-logo').click();
  await page.waitForURL('/br/');
  await rows(page).first().waitFor();
  await expect.poll(() => page.evaluate(() => scrollY)).toBe(0);
});

it('follows its matches, takes in no others, and is fresh after the background', async () => {
  const { page, sandbox } = await visitor();
  await sandbox.post('world', { live: 4, markets: 2 });
  // The only tennis match that this test adds. When it closes further down, the page has to return
  // to football by itself.
  const tennis = await sandbox.post<Match>('matches', { disciplineId: TENNIS });
  const live = (await sandbox.get<Match[]>('matches')).filter(
    ({ state, sports_groups_ids }) => state.is_live && sports_groups_ids[0] === FOOTBALL,
  );
  // The third match is skipped. The fourth is alone in its league, so closing it must also take
  // away a heading, from two to one.
  const [match, ended, , alone] = live as [Match, Match, Match, Match];
  await page.goto('/br/');
  await row(page, match).waitFor();
  const headings = page.locator('league-toggle:visible');
  await expect.poll(() => headings.count()).toBe(2);
  // A change made before the page has subscribed could be missed, so the changes below wait for
  // that.
  await waitUntilFollowed(sandbox, match);
  // Where the first connection takes long, the list is loaded again, and would take in what is new.
  await sandbox.post('answers', { address: LIVE, hang: true, times: 99 });

  const joined = await sandbox.post<Match>('matches', { disciplineId: FOOTBALL });
  await sandbox.patch(`matches/${alone.match_id}`, { status: 'closed' });
  await sandbox.patch(`selections/${selection(match).selection_id}`, { decimal: 33 });
  // The list can't be loaded now, so 33 can only have come over the subscription.
  await expect.poll(() => odds(page, match).first().innerText()).toBe('33');
  await row(page, alone).waitFor({ state: 'detached' });
  await expect.poll(() => headings.count()).toBe(1);
  // Checked after the changes made later have arrived, so the new match has had its time to appear
  // and was left out.
  expect(await row(page, joined).count()).toBe(0);

  await button(page, 'Tênis').click();
  await row(page, tennis).waitFor();
  await sandbox.patch(`matches/${tennis.match_id}`, { status: 'closed' });
  await row(page, match).waitFor();

  await setHidden(page, true);
  // In the background the page gives up its subscriptions, so it hears nothing of the two changes
  // that follow.
  await expect.poll(() => subscriptions(sandbox)).toEqual([]);
  await sandbox.patch(`selections/${selection(match).selection_id}`, { decimal: 44 });
  await sandbox.patch(`matches/${ended.match_id}`, { status: 'closed' });
  await setHidden(page, false);
  await waitUntilFollowed(sandbox, match);
  // The list is asked for again but its answer is still held back. Until it comes, the old rows
  // stay, even that of a match closed meanwhile.
  expect(await row(page, ended).count()).toBe(1);
  await sandbox.post('answers/release');
  // The answer brings all that was missed: the odds of 44, the end of one match, and the one that
  // was not taken in before.
  await expect.poll(() => odds(page, match).first().innerText()).toBe('44');
  await row(page, ended).waitFor({ state: 'detached' });
  await row(page, joined).waitFor();

  await page.getByRole('link', { name: 'eSport', exact: true }).filter({ visible: true }).click();
  // Leaving the page must end its subscriptions too, or they would add up with each visit.
  await expect.poll(() => subscriptions(sandbox)).toEqual([]);
});

it.each(OFFERS)('never runs out of live matches while it stays open (edition $edition)', async (offer) => {
  const { page, sandbox } = await visitor('/br/', offer);
  const live = async () => (await sandbox.get<Match[]>('matches')).filter(({ state }) => state.is_live);
  const [first] = await live();
  await rows(page).nth(9).waitFor();
  await waitUntilFollowed(sandbox, first!);
  const before = await rows(page).allInnerTexts();
  // Four hours, or 14,400 seconds, so that the matches shown at first have ended and others are
  // playing.
  await sandbox.post('time', { seconds: 4 * 3600 });
  const playing = (await live()).map(({ home }) => home[0]!);
  // Counts the rows that name the home team of a match playing now. There must be as many as there
  // were rows before, so ended matches were replaced and not just removed.
  await expect
    .poll(async () => (await rows(page).allInnerTexts()).filter((text) => playing.some((name) => text.includes(name))))
    .toHaveLength(before.length);
});

it.each(OFFERS)('says in each list that it could not load, and tries again (edition $edition)', async (offer) => {
  const { page, sandbox } = await visitor(undefined, offer);
  // At night there may be none.
  const soon = (await sandbox.get<Match[]>('matches')).find(({ state }) => state.is_pre)!;
  await sandbox.patch(`matches/${soon.match_id}`, { date: new Date(Date.now() + 3_600_000).toISOString() });
  // Else the recommendations would come by themselves.
  await changeWaits(page, 5000);
  // Set before the page opens, so that the first load fails in the lists. The function returned
  // ends the failure.
  const repair = await breakDown(page, LIVE, SOON, RECOMMENDATIONS, '/op/classic/_api/v1/offer/matches/');
  await page.goto('/br/');
  // The first generation's popular list knows no leagues to ask for: it fills by itself.
  const tabs = offer === FIRST_GENERATION ? ['ao vivo', 'em breve'] : ['ao vivo', 'em breve', 'popular'];
  for (const tab of tabs) {
    await openList(page, tab);
    await failure(page).waitFor();
    await expect.poll(() => rows(page).count()).toBe(0);
  }
  // The failure is told in the lists themselves; no dialog may come on top.
  expect(await page.getByRole('dialog').count()).toBe(0);
  repair();
  for (const tab of tabs) {
    await openList(page, tab);
    // The lists are repaired one by one: each has its own button, and only the visible one is
    // found.
    await button(page, 'Tentar novamente').click();
    await rows(page).first().waitFor();
  }
  // Going offline and back tells the page that the network has returned. After that the popular
  // list must have rows, in the first generation too, where the loop above left it out.
  await page.context().setOffline(true);
  await page.context().setOffline(false);
  await openList(page, 'popular');
  await rows(page).first().waitFor();
});

it('shows the odds as soon as it knows the markets of its columns, and leads nobody away from them', async () => {
  const { page, sandbox } = await visitor();
  const address = '/op/offer/sports-groups/primary-columns/';
  // The first request for the columns fails and the following ones hang, so the rows have to
  // appear while their markets are unknown.
  await sandbox.post('answers', { address, status: 500 });
  await sandbox.post('answers', { address, hang: true, times: 99 });
  await page.goto('/br/');
  await rows(page).first().waitFor();
  const link = rows(page).first().getByText('verificar as odds');
  await link.waitFor({ state: 'attached' });
  // The link to the odds is in the row already but must stay hidden while the columns may still
  // come.
  expect(await link.isVisible()).toBe(false);
  await sandbox.post('answers/release');
  // Not necessarily in the first row: the last minutes of a match have no result to bet on.
  await rows(page).getByRole('button').first().waitFor();
});

it.each(OFFERS)('ends loading when the operator recommends nothing (edition $edition)', async (offer) => {
  const { page, sandbox } = await visitor(undefined, offer);
  await sandbox.put('recommendations', []);
  await page.goto('/br/');
  await rows(page).first().waitFor();
  await openList(page, 'popular');
  // The list has to be there first: a skeleton that was not drawn yet counts as detached, and the
  // next wait would pass too early.
  await page.locator('top-five :is(discipline-matches, matches-list)').waitFor({ state: 'attached' });
  await page.locator('top-five .skeleton').waitFor({ state: 'detached' });
});

it('gives cashiers their panel, and everybody a shared bet', async () => {
  const { page } = await visitor('/br/share-bet/5f0c');
  await rows(page).first().waitFor();
  // Only its presence is checked, as the element itself may have no size of its own.
  await page.locator('my-bets-details-modal').waitFor({ state: 'attached' });

  await signIn(page, 'marina', { user_type: 'm' });
  await page.reload();
  await page.locator('merchant-home').waitFor({ state: 'attached' });
  await page.locator('my-bets-details-modal').waitFor({ state: 'attached' });
  // A cashier gets the panel in place of the lists, while the shared bet opens for both.
  expect(await page.locator('top-five-live').count()).toBe(0);
});

it('shows the offer only while the page around the app has a signed-in user, if that page wants it so', async () => {
  const { page } = await visitor();
  // An init script runs before the scripts of the page, so the app finds this setting when it
  // starts.
  await page.addInitScript(() => Object.assign(window, { runtimeSettings: { matchOfferForLoggedOnly: true } }));
  const report = (isLoggedIn: boolean) =>
    page.evaluate((detail) => document.dispatchEvent(new CustomEvent('isLoggedIn', { detail })), isLoggedIn);
  await page.goto('/br/');
  await page.locator('page-home').waitFor({ state: 'attached' });
  // The page itself must stand before the count, which doesn't wait. With no report about a user
  // yet, the lists are withheld.
  expect(await page.locator('top-five-live').count()).toBe(0);
  await report(true);
  await rows(page).first().waitFor();
  await report(false);
  await page.locator('top-five-live').waitFor({ state: 'detached' });
});
