/*
 * Watches a television page that lists live matches of several sports and begins to crawl when the
 * list outgrows the screen. Matches begin and end in the sandbox, and the page has to follow by
 * itself. A crawling list is there twice, so a match then has two rows. The tests read the state
 * of the crawl from the browser's own animation, and each starts from the single live match of
 * open().
 */
import type { Page } from 'playwright-core';
import type { Controls } from './controls';
import { type Match, selection } from './match-list';
import { FIRST_GENERATION } from './offers';
import { quicken } from './page-conditions';
import { address, visitor } from './visitor';

const PAGE = '/en/2/';
const [FOOTBALL, BASKETBALL, TENNIS, VOLLEYBALL] = [1, 3, 4, 5] as const;

const lists = (page: Page) => page.locator('[tv-matches-list]');
const rows = (page: Page, match: Match) => page.locator('[tv-match-item]').filter({ hasText: match.home[0] });
/** In each of its copies the menu has all sports. */
const menu = (page: Page) => page.locator('.menu').nth(1);

async function begin(sandbox: Controls, disciplineId: number): Promise<Match> {
  // The match is read again by its id, so the tests work with what the sandbox holds and not with
  // the answer to the post.
  const { match_id: id } = await sandbox.post<Match>('matches', { disciplineId });
  return sandbox.get<Match>(`matches/${id}`);
}

/** The page with a single live match. */
async function open() {
  const { page, sandbox } = await visitor(undefined, { edition: 'tv', size: '1920x1080' });
  await sandbox.post('world', { live: 0 });
  const match = await begin(sandbox, FOOTBALL);
  // Runs before the scripts of the page, which therefore find the terminal's function from the
  // start. Messages are unescaped, so %22 is kept as a quotation mark and the test can search
  // plain text.
  await page.addInitScript(() => {
    const sent: string[] = [];
    Object.assign(window, { sent, TerminalSendMessage: (_: number, text: string) => sent.push(unescape(text)) });
  });
  await page.goto(PAGE);
  await rows(page, match).waitFor();
  return { page, sandbox, match };
}

it('stays with one live match and with none, and shows each sport as long as it has live matches', async () => {
  const { page, sandbox, match } = await open();
  const end = ({ match_id: id }: Match) => sandbox.patch(`matches/${id}`, { status: 'closed' });
  await end(match);
  await expect.poll(() => page.locator('[tv-match-item]').count()).toBe(0);
  expect(address(page)).toBe(PAGE);

  const football = await begin(sandbox, FOOTBALL);
  const tennis = await begin(sandbox, TENNIS);
  await begin(sandbox, BASKETBALL);
  await rows(page, tennis).waitFor();
  // Matches of three sports still fit on the screen. The fourth sport makes the list crawl, and
  // the end of one stops it again.
  expect(await menu(page).count()).toBe(0);
  await begin(sandbox, VOLLEYBALL);
  await expect.poll(() => menu(page).locator('li').count()).toBe(4);
  await end(football);
  await expect.poll(() => menu(page).count()).toBe(0);
  expect(await rows(page, football).count()).toBe(0);
});

it('moves a list that outgrows the screen without end, and does not load it for that', async () => {
  const { page, sandbox, match } = await open();
  expect(await lists(page).count()).toBe(1);
  const requests = () => sandbox.countRequests(FIRST_GENERATION.liveMatches);
  const asked = await requests();
  // Together with the match of open() these make seven matches in four sports.
  for (const sport of [BASKETBALL, TENNIS, VOLLEYBALL, VOLLEYBALL, TENNIS, BASKETBALL]) {
    await begin(sandbox, sport);
  }
  await expect.poll(() => rows(page, match).count()).toBe(2);
  await expect.poll(() => menu(page).locator('li').count()).toBe(4);

  // Sets the speed, 1 if none is given, and returns the start time of the animation. At an
  // unchanged speed the same start time means that the same animation is still running.
  const crawl = (change?: number) =>
    page.locator('[tv-conference-view-slide-wrapper] > div').evaluate((slide, rate) => {
      const [animation] = slide.getAnimations();
      animation?.updatePlaybackRate(rate ?? 1);
      return animation?.startTime;
    }, change);
  // The start time is null until the animation has really begun, so it can't be noted right away.
  await expect.poll(() => crawl()).toBeGreaterThan(0);
  const begun = await crawl();
  await sandbox.patch(`selections/${selection(match).selection_id}`, { decimal: 77 });
  await expect.poll(() => page.locator('.odds').getByText('77', { exact: true }).count()).toBe(2);
  expect(await crawl()).toBe(begun);

  const active = () => menu(page).locator('.active-item zvk-icon').getAttribute('name');
  const first = await active();
  // The first sport has to give way, come back and give way again. A list that stopped after one
  // pass would not get through this.
  for (const isFirst of [false, true, false]) {
    await expect.poll(async () => (await crawl(20), (await active()) === first), { interval: 20 }).toBe(isFirst);
  }
  // A list asks once more when its channels are open. A copy asks for nothing.
  expect(await requests()).toBeLessThan(asked + 3);

  // With another height the list would begin anew.
  const height = () =>
    lists(page)
      .first()
      .evaluate((list) => list.clientHeight);
  const former = await height();
  // Closing these markets takes the odds out of the block of that sport, which must keep its
  // height all the same.
  for (const { market_id: id } of match.markets.filter((market) => market.primary_column)) {
    await sandbox.patch(`markets/${id}`, { status: 'closed' });
  }
  const sport = page.locator('.main-screen-segment').filter({ hasText: match.home[0] });
  await expect.poll(() => sport.locator('market-select p, .odds').count()).toBe(0);
  expect(await height()).toBe(former);

  const read = () =>
    page.locator('.main-screen').evaluate((screen) => {
      const { top, height } = screen.getBoundingClientRect();
      const sports = [...screen.querySelectorAll('.main-screen-segment')];
      // Takes the first sport whose block ends more than 40 pixels below the middle. On a screen
      // from 0 to 1080 a block ending at 581 counts, and one ending at 580 doesn't.
      const sport = sports.find((block) => block.getBoundingClientRect().bottom > top + height / 2 + 40);
      return sport?.querySelector('h2')?.textContent;
    });
  const firstSport = await page.locator('.main-screen-segment h2').first().textContent();
  // Moves on until another sport than the first is being read, so that there are blocks above it
  // that can grow.
  await expect.poll(async () => (await crawl(20), (await read()) === firstSport), { interval: 20 }).toBe(false);
  // With the motion held, the sport in the middle could change only because the new match pushes
  // the blocks about.
  await quicken(page, 0);
  const reading = await read();
  const newcomer = await begin(sandbox, BASKETBALL);
  await expect.poll(() => rows(page, newcomer).count()).toBe(2);
  expect(await read()).toBe(reading);
});

it('tells the terminal’s other screen what is picked', async () => {
  const { page, match } = await open();
  await rows(page, match).getByRole('button', { name: match.home[0] }).first().click();
  const sent = () => page.evaluate(() => (window as unknown as { sent: string[] }).sent.join());
  await expect.poll(sent).toMatch(/addToBetslip.*betslipSelection/);
});
