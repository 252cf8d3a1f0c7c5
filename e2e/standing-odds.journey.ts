/*
 * Checks that odds keep their place on the screen when something above them comes or goes, in the
 * live lists and on the page of a match, for each edition in OFFERS. The pattern is to measure a
 * position, cause a change higher up, wait until it has shown and measure again. The fixed pauses
 * matter, because the page treats scrolling and presses close to a dialog differently from a
 * reader at rest.
 */
import type { Locator, Page } from 'playwright-core';
import { FOOTBALL, type Match, odds, row, ROWS, waitUntilFollowed } from './match-list';
import { pressOnceMoved } from './moves';
import { OFFERS } from './offers';
import { leaveDialogs, openSignIn, signInByPassword } from './sign-in-dialog';
import { visitor } from './visitor';

const LIVE = '/br/ao vivo/';
/** On the page of a match, in either generation. */
const MARKETS = 'match-markets-row, market-item';
const chosen = (page: Page) => page.locator('.odds.is-active');

/** Some browsers do nothing by themselves to keep what one reads in its place. */
const forgetAnchoring = (page: Page) => page.addStyleTag({ content: '* { overflow-anchor: none !important; }' });

/**
 * The middle of the first odds, in coordinates of the visible part of the page, which
 * touchscreen.tap takes too. A box at x 100 with a width of 60 gives 130. Odds that aren't visible
 * have no box, and the reading fails.
 */
async function placeOf(page: Page, match: Match) {
  const { x, y, width, height } = (await odds(page, match).first().boundingBox())!;
  return [x + width / 2, y + height / 2] as const;
}

/** The matches of the list, in its order. */
async function listed(page: Page, matches: readonly Match[]): Promise<readonly Match[]> {
  const rows = await page.locator(ROWS).allInnerTexts();
  // A row is recognised by the first name of the home side. Rows that fit none of the matches are
  // left out, so the result can be shorter than the list.
  return rows.flatMap((text) => matches.find(({ home }) => text.includes(home[0]!)) ?? []);
}

describe.each(OFFERS)('in the lists of the $edition edition', ({ edition }) => {
  async function visitList() {
    const { page, sandbox } = await visitor(LIVE, { edition });
    // Thirteen rows are enough for the eighth match, which the tests below read, to have others
    // after it.
    await page.locator(ROWS).nth(12).waitFor();
    // What holds the rows comes after the first page.
    await page.waitForTimeout(3000);
    const matches = await listed(page, await sandbox.get<Match[]>('matches'));
    // Ending a match shows on the page only if the page follows it, and the tests end the first
    // one.
    await waitUntilFollowed(sandbox, ...matches.slice(0, 3));
    return { page, matches, end: ({ match_id }: Match) => sandbox.patch(`matches/${match_id}`, { status: 'closed' }) };
  }

  it('odds that have just come under the finger are not chosen, and a moment later they are', async () => {
    const { page, matches, end } = await visitList();
    const [over, wanted] = matches as [Match, Match];
    // Set up before the match ends, because the press has to fall right after the odds have moved.
    const press = await pressOnceMoved(odds(page, wanted).first(), 'former');
    await end(over);
    // isDone is a promise inside the page, and evaluate waits for it.
    await press.evaluate(({ isDone }) => isDone);
    await odds(page, wanted).first().click();
    await chosen(page).waitFor();
    // Exactly one: the early press may not have left other odds chosen either.
    expect(await chosen(page).count()).toBe(1);
  });

  it('what one reads stands still when a match above it ends, also in browsers that do nothing for it', async () => {
    const { page, matches, end } = await visitList();
    await forgetAnchoring(page);
    // The first match is the one that ends, and the eighth is the one being read.
    const [over, , , , , , , read] = matches;
    // Brings the top of the row to 300 pixels below the upper edge: a row at 900 is scrolled by
    // 600.
    await row(page, read!).evaluate((element) => scrollBy(0, element.getBoundingClientRect().top - 300));
    // While the page is being scrolled, nobody reads it.
    await page.waitForTimeout(500);
    const place = await placeOf(page, read!);
    await end(over!);
    // Measured any sooner, the place would be right simply because nothing had happened yet.
    await row(page, over!).waitFor({ state: 'detached' });
    expect(await placeOf(page, read!)).toEqual(place);
    // Taps where the odds stood before the change. If they had moved, the tap would hit something
    // else.
    await page.touchscreen.tap(...place);
    await expect.poll(() => odds(page, read!).first().getAttribute('aria-pressed')).toBe('true');
  });

  it('what one has read stands in its place when a dialog closes below which a match above it has ended', async () => {
    const { page, matches, end } = await visitList();
    await forgetAnchoring(page);
    const [over, , , , , , , read] = matches;
    await row(page, read!).evaluate((element) => scrollBy(0, element.getBoundingClientRect().top - 300));
    await page.waitForTimeout(500);
    const place = await placeOf(page, read!);
    await openSignIn(page);
    // A press beside the dialog opens nothing on the page. One that comes with the dialog wouldn't reach it.
    await page.waitForTimeout(1000);
    await page.touchscreen.tap(195, 90);
    await end(over!);
    await row(page, over!).waitFor({ state: 'detached' });
    await page.getByRole('dialog').getByRole('button', { name: 'Fechar' }).click();
    await leaveDialogs(page);
    expect(await placeOf(page, read!)).toEqual(place);
  });

  it('above the odds of a match, only what one opens or closes oneself shows in its place', async () => {
    const { page, sandbox } = await visitor(undefined, { edition });
    const isWatched = ({ state, sports_groups_ids: [sport] }: Match) => state.is_live && sport === FOOTBALL;
    const match = (await sandbox.get<Match[]>('matches')).find(isWatched)!;
    const streams = { enabled: true, countries: ['BR'], stream_provider: 'br' };
    await sandbox.patch(`matches/${match.match_id}`, { streams, integrations: { livescorepro_id: null } });
    await page.goto(`/br/match-quick/${match.match_id}`);
    const [button, market] = [page.getByRole('button', { name: 'TV', exact: true }), page.locator(MARKETS).first()];
    await market.waitFor();
    await page.waitForTimeout(3000);
    await page.evaluate(() => scrollTo(0, 40));
    await page.waitForTimeout(500);
    const topOf = async (element: Locator) => (await element.boundingBox())!.y;

    const read = await topOf(market);
    // Makes the head 30 pixels taller without anyone having asked for it, so the markets below
    // have to stay where they are.
    await page.locator('.scorebox').evaluate((head) => (head.style.paddingBottom = '30px'));
    await page.waitForTimeout(100);
    expect(await topOf(market)).toBe(read);
    // Holding the markets still can mean scrolling along with the head, from 40 to 70. The second
    // half starts from 40 again.
    await page.evaluate(() => scrollTo(0, 40));
    await page.waitForTimeout(500);

    // Both presses use this one measurement, so the second one hits the button only if the video
    // has left it in its place.
    const place = await topOf(button);
    // A click would bring the button further into sight first.
    const press = () => page.touchscreen.tap(366, place + 22);
    await press();
    await signInByPassword(page, 'marina');
    await page.locator('video').waitFor();
    expect(await topOf(button)).toBe(place);
    // A second press at once would be taken for one that was meant for the dialog.
    await page.waitForTimeout(1000);
    await press();
    await page.locator('video').waitFor({ state: 'detached' });
    expect(await topOf(button)).toBe(place);
  });
});
