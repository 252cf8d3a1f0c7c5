/*
 * Runs a shop's TV screen through its cycle of match animations under a clock that the tests
 * control. The shared setup creates the matches and installs the clock but opens no page, so a
 * test can still add scripts before it navigates. Tests then change matches on the server or move
 * the clock, and read the animation in its frame, the heading above it and the address.
 */
import type { Page } from 'playwright-core';
import { FOOTBALL, type Match } from './match-list';
import { address, visitor, type Visitor } from './visitor';

const MINUTE = 60_000;

interface Screen extends Visitor {
  /**
   * In the order of the animations given to visitShop, including the matches that have none.
   */
  readonly matches: readonly Match[];
}

/** A shop's screen, not yet opened, and live matches; those with a number have an animation. */
async function visitShop(animations: readonly (string | null)[]): Promise<Screen> {
  const visit = await visitor(undefined, { edition: 'tv', size: '1920x1080' });
  await visit.sandbox.post('world', { live: 0 });
  const matches: Match[] = [];
  for (const livescorepro_id of animations) {
    const match = await visit.sandbox.post<Match>('matches', { disciplineId: FOOTBALL });
    await visit.sandbox.patch(`matches/${match.match_id}`, { integrations: { livescorepro_id } });
    matches.push(match);
  }
  // Has to happen before the page is opened, so that the timers of its scripts run on this clock
  // from the start.
  await visit.page.clock.install();
  return { ...visit, matches };
}

const picture = (page: Page) => page.frameLocator('visualizations iframe').locator('body');
const head = (page: Page) => page.locator('.header-event h1');

/** Counts the listeners on the page's own window. */
function countListeners(): void {
  // A tally of calls: two additions and one removal give 1. The test compares two tallies, so the
  // number itself doesn't matter.
  let count = 0;
  // Keeps the browser's own functions. If the wrappers looked them up on the window when called,
  // they would find themselves and never end.
  const { addEventListener, removeEventListener } = window;
  window.addEventListener = (...args: Parameters<typeof addEventListener>) => {
    count++;
    addEventListener.apply(window, args);
  };
  window.removeEventListener = (...args: Parameters<typeof removeEventListener>) => {
    count--;
    removeEventListener.apply(window, args);
  };
  Object.assign(window, { countOfListeners: () => count });
}

it('shows one match after another, each for its minutes, with its markets and the others of its sport', async () => {
  const { page, sandbox, matches } = await visitShop(['lsp-1', null, 'lsp-2']);
  // Must come before the page is opened, to be in place ahead of its scripts. The function is sent
  // as source text, so it can't use anything from this module.
  await page.addInitScript(countListeners);
  const listeners = () => page.evaluate(() => (window as unknown as { countOfListeners(): number }).countOfListeners());
  // The gap skips the match without an animation, which the cycle must pass over.
  const [first, , last] = matches as [Match, Match, Match];
  await page.goto('/en/3?minutesToShift=2&right=matchMarkets&bottom=sportMarkets');
  await picture(page).getByText('lsp-1').waitFor();
  await head(page).getByText(first.home[0]!).waitFor();
  await page.locator('.courses .odds').first().waitFor();
  await expect.poll(() => page.locator('.bottom [tv-match-item]').count()).toBeGreaterThanOrEqual(3);
  await sandbox.patch(`matches/${first.match_id}`, { score: { home: 7, away: 5 } });
  await head(page).getByText('7:5').waitFor();

  const showBoth = async () => {
    // Jumps by exactly the two minutes set in the address, which makes one shift.
    await page.clock.fastForward(2 * MINUTE);
    await picture(page).getByText('lsp-2').waitFor();
    await head(page).getByText(last.home[0]!).waitFor();
    await page.clock.fastForward(2 * MINUTE);
    await picture(page).getByText('lsp-1').waitFor();
  };
  // Some code comes only now, and listens from then on.
  await showBoth();
  // Both tallies are taken with the first match on screen, so a difference comes from the round
  // between them and not from what is shown.
  const before = await listeners();
  await showBoth();
  expect(await listeners()).toBe(before);

  // What ends makes way at once.
  await sandbox.patch(`matches/${first.match_id}`, { status: 'closed' });
  // The clock isn't moved here, so it is the end of the match that brings the next one, not its
  // two minutes.
  await picture(page).getByText('lsp-2').waitFor();
});

it('leaves the screen to the lists while no match has an animation', async () => {
  const { page, sandbox, matches } = await visitShop([null]);
  const query = '?minutesToShift=1&sport=5&bottom=sportMarkets';
  await page.goto(`/en/3${query}`);
  // The page is left but the query is kept, as the way back at the end needs the same settings.
  await expect.poll(() => address(page)).toBe(`/en${query}`);
  await page.locator('[tv-main-view-header]').waitFor();
  const { match_id: id } = matches[0]!;
  await sandbox.patch(`matches/${id}`, { integrations: { livescorepro_id: 'lsp-9' } });
  await sandbox.post('matches', { disciplineId: FOOTBALL });
  await picture(page).getByText('lsp-9').waitFor();
  expect(address(page)).toBe(`/en/3${query}`);
});

it.each(['sport=0', 'sport=x', 'minutesToShift=0', 'startFrom=-1'])('stays on its page with %s', async (setting) => {
  const { page, sandbox } = await visitShop(['lsp-1']);
  // The setting under test overrides the default of the same name: "minutesToShift=0" replaces the
  // 1, while "sport=x" gives minutesToShift=1&sport=x.
  const query = new URLSearchParams({ minutesToShift: '1', ...Object.fromEntries([setting.split('=')]) });
  await page.goto(`/en/3?${query}`);
  await picture(page).getByText('lsp-1').waitFor();
  const opened = vi.fn();
  // Listens only once the first animation is there, so the opening itself doesn't count. The event
  // also fires for frames inside the page, so a reloaded animation would be noticed too.
  page.on('framenavigated', opened);
  const countRequests = () => sandbox.countRequests('/op/classic/');
  const askAgain = async () => {
    const asked = await countRequests();
    await page.clock.runFor(20_000);
    // The number of requests made within these 20 seconds. Each further try of the poll moves the
    // clock by another 20 seconds, until one such span stays quiet.
    return (await countRequests()) - asked;
  };
  // Lists ask once more when their channels are open.
  await expect.poll(askAgain).toBe(0);
  await picture(page).getByText('lsp-1').waitFor();
  expect(opened).not.toHaveBeenCalled();
});
