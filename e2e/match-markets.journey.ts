/*
 * Works through the page of a single match in a browser: its tabs, the sliders between lines, the
 * pinned markets, the betslip beside it and the swipes to its neighbours. Tests begin with
 * visitMatch, which builds a world of three live matches, opens the first and returns once a
 * market is shown and the channel of its markets is subscribed. From then on a test patches
 * markets or selections by the ids it was given and reads the effect on the page. Markets are
 * found by their visible heading and tabs by their name, so the same helpers serve each edition.
 */
import type { Locator, Page } from 'playwright-core';
import type { Controls } from './controls';
import { PANEL } from './betslip';
import { type Match as ListedMatch, subscriptions } from './match-list';
import { type Offer, OFFERS, SECOND_GENERATION } from './offers';
import { openPlacedBets } from './placed-bets';
import { swipe } from './swipe';
import { visitor, type VisitorOptions } from './visitor';

/**
 * Adds the label to the markets of a listed match. The tests choose markets by it, as several
 * lines share one label and differ only in their number.
 */
interface Match extends ListedMatch {
  readonly markets: readonly (ListedMatch['markets'][number] & { readonly label: string })[];
}

interface Pages {
  readonly page: Page;
  readonly sandbox: Controls;
  /** The first matches of their league, all live. */
  readonly matches: readonly [Match, Match, Match];
}

/** The page of the first match, on a wide screen with the betslip beside it. */
async function visitMatch(options: VisitorOptions = { size: '1100x800' }, offer = SECOND_GENERATION): Promise<Pages> {
  // The options come last, so an edition among them wins over that of the offer, while the ids in
  // addresses and channels still follow the offer. The default size holds only when no options are
  // passed: an empty object leaves the size to visitor.
  const { page, sandbox } = await visitor(undefined, { edition: offer.edition, ...options });
  await sandbox.post('world', { live: 3, markets: 30 });
  const matches = (await sandbox.get<Match[]>('matches')).filter(({ state }) => state.is_live);
  for (const [index, { match_id }] of matches.entries()) {
    // The starts lie 90, 89 and 88 minutes back, which gives the three matches distinct times in a
    // known order. The swipes from one to the next depend on that order.
    await sandbox.patch(`matches/${match_id}`, { date: new Date(Date.now() - (90 - index) * 60_000) });
  }
  const [match] = matches as [Match];
  await page.goto(`/br/match-quick/${offer.idOf(match.match_id)}`);
  await market(page, 'Resultado final').waitFor();
  // A test may patch a market right after this function returns, so the page must be listening by
  // then.
  await expect.poll(() => subscriptions(sandbox)).toContain(`markets_${offer.idOf(match.match_id)}`);
  return { page, sandbox, matches: matches as [Match, Match, Match] };
}

/**
 * Rows come as one of two elements, and either will do. The exact heading keeps a market from
 * being taken for another whose longer name contains the same words.
 */
const market = (page: Page, name: string): Locator =>
  page.locator('match-markets-row, markets-row').filter({ has: page.getByRole('heading', { name, exact: true }) });
/**
 * Without exact, Playwright finds the name anywhere in the label and ignores case, so a short
 * lower-case name such as tudo is enough.
 */
const tab = (page: Page, name: string): Locator => page.locator('.markets-bar').getByRole('button', { name });
const openTab = (page: Page, name: string) => tab(page, name).click();

/** Whether the first of all markets can be read. */
const isFirstInSight = (page: Page) =>
  market(page, 'Resultado final')
    .getByRole('heading')
    .evaluate((title) => {
      // Asks which element lies one pixel inside the corner of the title. A bar that covers the
      // title gives another element, and a point outside the window gives null, so both count as
      // not in sight.
      const { left, top } = title.getBoundingClientRect();
      return document.elementFromPoint(left + 1, top + 1) === title;
    });

interface Line {
  readonly line: number;
  readonly address: string;
}

/** Opens the tab with the goals of a match and moves the slider to the highest line. */
async function chooseHighestLine(page: Page, { markets }: Match): Promise<{ goals: Locator; lines: readonly Line[] }> {
  await openTab(page, 'Gols');
  const goals = market(page, 'Total de gols');
  const lines = markets
    .filter(({ label }) => label === 'total-goals')
    .map(({ line, market_id }) => ({ line: line!, address: `markets/${market_id}` }))
    .sort((a, b) => a.line - b.line);
  // The slider counts places, not goals. With 5 lines sorted upward the places run from 0 to 4,
  // and 4 is the highest line.
  await goals.getByRole('slider').fill(String(lines.length - 1));
  await goals.getByText(`Mais de ${lines.at(-1)!.line}`).waitFor();
  return { goals, lines };
}

describe.each(OFFERS)('in the edition $edition', (offer: Offer) => {
  it('brings the line into betslip and ticket that its odds show, also when the line has moved', async () => {
    const { page, sandbox, matches } = await visitMatch({ size: '1100x800', user: 'marina' }, offer);
    const { goals, lines } = await chooseHighestLine(page, matches[0]);
    // The address holds the id of the market, which stays the same while its line moves. The
    // number must therefore be the new one wherever it is shown: in the odds, the betslip and the
    // placed bet.
    await sandbox.patch(lines.at(-1)!.address, { line: 17.5 });
    await goals.getByText('Mais de 17.5').click();
    await page.locator('betslip').getByText('Mais de 17.5').waitFor();
    expect(await goals.locator('.odds.is-active').innerText()).toContain('Mais de 17.5');
    await PANEL.button(page).click();
    await PANEL.placed(page).getByRole('button', { name: 'fechar', exact: true }).click();
    await openPlacedBets(page);
    await page.locator('[betslip-my-bets-item]').first().getByText('Mais de 17.5').waitFor();
  });

  it('keeps the line that the user has chosen while other lines open and close', async () => {
    const { page, sandbox, matches } = await visitMatch(undefined, offer);
    const { goals, lines } = await chooseHighestLine(page, matches[0]);
    const [lowest, highest] = [lines[0]!, lines.at(-1)!];
    const lastPlace = () => goals.getByRole('slider').getAttribute('max');
    // Closing the lowest line shifts all places: with 5 lines the last place goes from 4 to 3, and
    // the chosen line goes with it. When the lowest opens again, the choice must move back to 4,
    // which a slider that only kept its number would miss.
    await sandbox.patch(lowest.address, { status: 'closed' });
    await expect.poll(lastPlace).toBe(String(lines.length - 2));
    await sandbox.patch(lowest.address, { status: 'open' });
    await expect.poll(lastPlace).toBe(String(lines.length - 1));
    expect(await goals.locator('.odds__name').allInnerTexts()).toEqual([
      `Mais de ${highest.line}`,
      `Menos de ${highest.line}`,
    ]);
    expect(await goals.getByRole('slider').inputValue()).toBe(String(lines.length - 1));
  });

  it('tells the handicap of all odds, also on narrow phones', async () => {
    const { page, sandbox, matches } = await visitMatch({ size: '320x640' }, offer);
    await openTab(page, 'Handicap');
    const handicap = market(page, 'Handicap');
    await handicap.getByRole('button', { name: /exibir tudo|show all/ }).click();
    const names = handicap.locator('.odds__name');
    // The check below takes whatever names are there at that moment, and among none at all it
    // would find 0 cut ones. Four names must be present first.
    await names.nth(3).waitFor();
    // A name whose content is wider than its box is cut. The function runs inside the browser, so
    // it can use only what it is handed.
    const countCut = (all: Element[]) => all.filter((name) => name.scrollWidth > name.clientWidth).length;
    expect(await names.evaluateAll(countCut)).toBe(0);

    // Shorter odds leave the lines of a name as they are: else the markets below would jump.
    const room = () => names.first().evaluate((name) => name.clientWidth);
    const before = await room();
    const line = matches[0].markets.filter(({ label }) => label === 'handicap').sort((a, b) => a.line! - b.line!)[0]!;
    // The text 12 is shorter than odds like 1.85, so the value could give up some of its width.
    // The room for the name must not grow by it.
    await sandbox.patch(`selections/${line.selections[0]!.selection_id}`, { decimal: 12 });
    await handicap.locator('.odds__value').first().getByText('12', { exact: true }).waitFor();
    expect(await room()).toBe(before);
  });

  it('begins each tab with its first market, however far the one before was read', async () => {
    const { page } = await visitMatch({}, offer);
    await openTab(page, 'tudo');
    await page.locator('.market-entry').nth(10).scrollIntoViewIfNeeded();
    await openTab(page, 'Principais');
    await expect.poll(() => isFirstInSight(page)).toBe(true);
  });

  it('leads to the first market also if the odds are pushed away on the way there', async () => {
    const { page } = await visitMatch({}, offer);
    // What holds the odds in their places comes after the first page. Some browsers do nothing for that themselves.
    await page.waitForTimeout(3000);
    // Switches off the browser's own scroll anchoring for every element, so only what the page
    // does itself can bring the reader to the first market.
    await page.addStyleTag({ content: '* { overflow-anchor: none !important; }' });
    await openTab(page, 'tudo');
    await page.locator('.market-entry').nth(10).scrollIntoViewIfNeeded();
    await page.waitForTimeout(500);
    // The press and the extra 30 pixels happen within one call in the browser, so the layout moves
    // while the way up has just begun. Two calls from here could let the page arrive in between.
    await tab(page, 'tudo').evaluate((button: HTMLElement) => {
      button.click();
      document.querySelector<HTMLElement>('.scorebox')!.style.paddingBottom = '30px';
    });
    await expect.poll(() => isFirstInSight(page)).toBe(true);
  });

  it('leaves the odds in their places when a market above them closes soon after a tab was pressed', async () => {
    const { page, sandbox, matches } = await visitMatch({ size: '412x915' }, offer);
    // What holds them there comes after the first page.
    await page.waitForTimeout(3000);
    await openTab(page, 'tudo');
    await page.locator('.market-entry').last().scrollIntoViewIfNeeded();
    await page.waitForTimeout(500);
    // Pressing the open tab again sends the reader from the end back to the top. The pause after
    // it lets that movement finish, so the place measured next is at rest.
    await openTab(page, 'tudo');
    await page.waitForTimeout(1200);
    // Keeps the element itself instead of a locator: when the first market is gone, the third
    // entry is a different one, and its place would say nothing about the odds being read.
    const read = (await page.locator('.market-entry').nth(2).locator('.odds').first().elementHandle())!;
    const place = await read.boundingBox();
    const { market_id: first } = matches[0].markets.find(({ label }) => label === 'match-result')!;
    await sandbox.patch(`markets/${first}`, { status: 'closed' });
    await market(page, 'Resultado final').waitFor({ state: 'detached' });
    // Leaves time for a late jump to show, as the row may vanish before the page has been laid out
    // again.
    await page.waitForTimeout(100);
    expect(await read.boundingBox()).toEqual(place);
  });

  it('comes back to the end of a match, where the user was', async () => {
    const { page } = await visitMatch({}, offer);
    // The rows that come near the screen make the page longer.
    const scrollOn = () => page.evaluate(() => scrollTo(0, document.documentElement.scrollHeight));
    // Scroll positions can be fractions of a pixel, so one pixel short of the end still counts as
    // the end.
    const isAtEnd = () => page.evaluate(() => scrollY + innerHeight >= document.documentElement.scrollHeight - 1);
    // The elements of the array are awaited in turn: scroll, wait 300 ms, look. The index 2 picks
    // the look, and the poll repeats all three until the page has stopped growing.
    await expect.poll(async () => [await scrollOn(), await page.waitForTimeout(300), await isAtEnd()][2]).toBe(true);
    const place = await page.evaluate(() => scrollY);
    expect(place).toBeGreaterThan(300);
    await page.getByRole('link', { name: 'Ao Vivo', exact: true }).click();
    await page.locator(offer.row).first().waitFor();
    await page.goBack();
    // A market may have closed meanwhile.
    const isBack = () => page.evaluate((top) => Math.abs(scrollY - top) < 100, place);
    await expect.poll(isBack).toBe(true);
    // The place can be right at first and be lost again while rows above it fill in, so it is
    // looked at a second time.
    await page.waitForTimeout(1000);
    expect(await isBack()).toBe(true);
  });

  it('chooses nothing when the line closes under the finger', async () => {
    const { page, sandbox, matches } = await visitMatch(undefined, offer);
    const { goals, lines } = await chooseHighestLine(page, matches[0]);
    const highest = goals.getByText(`Mais de ${lines.at(-1)!.line}`);
    await highest.hover();
    await page.mouse.down();
    await sandbox.patch(lines.at(-1)!.address, { status: 'closed' });
    await highest.waitFor({ state: 'detached' });
    // The next line has to be under the pointer before the button is let go. That makes the press
    // begin on odds that are gone and end on others.
    await goals.getByText('Mais de').waitFor();
    await page.mouse.up();
    // What is pressed next is all that the betslip holds.
    await goals.getByText('Menos de').click();
    await page.locator('betslip bet-row').getByText('Menos de').waitFor();
    // A single row proves that letting go has chosen nothing: a pick made then would be in the
    // betslip as well.
    expect(await page.locator('betslip bet-row').count()).toBe(1);
  });
});

/** Below it an animation takes the swipes once it has loaded, and the tabs do where there is none. */
const HEAD = 205;

it('leads by swipes past a match that can not load, and tells where the league ends', async () => {
  const { page, sandbox, matches } = await visitMatch({});
  const [first, second, third] = matches;
  // The failure is prepared for 99 requests, so further attempts of the page fail too. It must
  // know the neighbours of this match without having loaded it, or the next swipe would lead
  // nowhere.
  await sandbox.post('answers', { address: `/op/offer/matches/${second.match_id}`, status: 500, times: 99 });
  await swipe(page, -320, HEAD);
  await page.getByRole('button', { name: 'Tentar novamente' }).waitFor();
  await swipe(page, -320, HEAD);
  // The address may carry the id in percent-encoded form, so it is decoded before the comparison.
  await page.waitForURL((url) => decodeURIComponent(url.pathname).includes(third.match_id));
  await market(page, 'Resultado final').waitFor();
  await swipe(page, 320, HEAD);
  await page.getByRole('button', { name: 'Tentar novamente' }).waitFor();
  await swipe(page, 320, HEAD);
  await page.waitForURL((url) => decodeURIComponent(url.pathname).includes(first.match_id));
  await market(page, 'Resultado final').waitFor();
  await swipe(page, 320, HEAD);
  await page.getByText('Nenhum evento anterior').waitFor();
});

it('says that nothing is offered once the pinned markets, shown alone, have closed', async () => {
  const { page, sandbox, matches } = await visitMatch({});
  await openTab(page, 'Gols');
  await page.getByRole('button', { name: 'Fixar Total de gols' }).click();
  await page.getByRole('button', { name: 'Só mercados fixados' }).click();
  await expect.poll(() => page.locator('match-markets-row').count()).toBe(1);
  // Each line of the goals is a market of its own behind a single row, so all of them have to
  // close before nothing is left to show.
  for (const { market_id } of matches[0].markets.filter(({ label }) => label === 'total-goals')) {
    await sandbox.patch(`markets/${market_id}`, { status: 'closed' });
  }
  await page.getByText('Desculpa, a oferta está indisponível no momento').waitFor();
});

it('puts a pick among the boosted odds into the betslip, and takes it out again', async () => {
  const { page, matches } = await visitMatch({ edition: 'ombrix', size: '1100x800' });
  const boosted = page.locator('betbooster-widget').getByRole('button', { name: matches[0].home[0] });
  await boosted.click();
  await expect.poll(() => boosted.getAttribute('aria-pressed')).toBe('true');
  // The name may appear more than once in the row, and a locator that finds several elements would
  // make the wait fail; the first is enough.
  await page.locator('betslip bet-row').getByText(matches[0].home[0]!).first().waitFor();
  await boosted.click();
  await expect.poll(() => page.locator('betslip bet-row').count()).toBe(0);
});

it('puts the bets on single players in place of the markets, until a tab is pressed', async () => {
  const { page, sandbox, matches } = await visitMatch({});
  await sandbox.put('player-props', [{ event: matches[0].match_id, status: 'open', leagueId: 123, title: '' }]);
  await page.reload();
  await page.getByRole('button', { name: 'Apostas no jogador' }).click();
  await page.frameLocator('player-bets-frame iframe').getByText(matches[0].match_id).waitFor();
  // The frame has been read just before, so the markets should be gone by now. After the tab is
  // pressed the same holds the other way round: the two views never share the page.
  expect(await page.locator('match-markets-row').count()).toBe(0);
  await openTab(page, 'Gols');
  await market(page, 'Total de gols').waitFor();
  expect(await page.locator('player-bets-frame').count()).toBe(0);
});
