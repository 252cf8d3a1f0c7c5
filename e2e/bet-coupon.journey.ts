/*
 * Checks the dialog that shows a placed bet, whichever way it is reached: after a cash-out, by an
 * address with the bet's id, by a shared link or right after placing. The bets have fixed ids,
 * while sums that depend on the odds are read from the sandbox. Failures are planned there, too,
 * before the request that they should meet. The journeys on sharing replace the browser's share
 * functions before the app loads, and read back what the page has handed to them.
 */
import type { Page } from 'playwright-core';
import { setTimeout as pause } from 'node:timers/promises';
import { openBetslip, PANEL, pick, player, quickBet, stakeField } from './betslip';
import { comeBackUntil } from './come-back';
import { breakDown } from './page-conditions';
import { ENTRY, openBets, payouts, take } from './placed-bets';
import { type Visitor, visitor, type VisitorOptions } from './visitor';

/** Marina's bets, which are the same in every world. */
const SINGLE = 'K0000880102';
const SYSTEM = 'K0000880103';
const WON_SYSTEM = 'K0000880109';
const COMBINATION = 'K0000880105';

const DETAILS = '/op/betslips/details/';
/**
 * Names match by a part unless exact is set, and "compartilhar aposta", the sheet that can lie
 * above, contains this one.
 */
const coupon = (page: Page) => page.getByRole('dialog', { name: 'Aposta', exact: true });
const copy = (page: Page) => coupon(page).getByRole('button', { name: 'adicionar ao boletim de apostas' });
const picks = (page: Page) => page.locator('betslip-panel bet-row');

/**
 * Opens the path only after the world has been changed, so that the page starts with the small
 * one. That is why the visitor is created without a path.
 */
async function visitSmallWorld(path: string, options?: VisitorOptions): Promise<Visitor> {
  const visit = await visitor(undefined, options);
  await visit.sandbox.post('world', { live: 3, markets: 9 });
  await visit.page.goto(path, { waitUntil: 'domcontentloaded' });
  return visit;
}

it.each([undefined, 'classic'])('shows what a cash-out has paid, and leads back (edition %s)', async (edition) => {
  const { page, sandbox } = await visitSmallWorld('/br/favoritos/', { user: 'marina', edition });
  await page.goto('/br/ajuda/', { waitUntil: 'domcontentloaded' });
  const bet = (await openBets(page)).find(({ uuid }) => uuid === SINGLE)!;
  await ENTRY.open(page, bet);
  await take(ENTRY.button(page, bet));
  await coupon(page).getByTitle('Cashout Antecipado').waitFor();
  // The sum is taken from what the sandbox has paid out, so the journey doesn't depend on the odds
  // of the moment. With toFixed(2), 12.5 is looked for as 12.50.
  const [paid] = await payouts(sandbox);
  await coupon(page)
    .getByText(`${paid!.toFixed(2)} BRL`)
    .waitFor();
  await coupon(page).getByRole('button', { name: 'fechar' }).click();
  await page.waitForURL('/br/ajuda/');
  expect(await coupon(page).count()).toBe(0);

  // The list of bets still lies over the page.
  await page.goBack();
  await page.locator('betslip-panel .betslip').waitFor({ state: 'detached' });
  // The first step back has closed the list alone; this one leaves the page.
  await page.goBack();
  await page.waitForURL('/br/favoritos/');
});

it('sums up several bets once all of them are there', async () => {
  const { page, sandbox } = await visitSmallWorld('/br/ajuda/', { user: 'marina' });
  // Just the second of the two bets fails, so the dialog has one and lacks the other.
  const missing = { address: DETAILS + COMBINATION, status: 502 };
  await sandbox.post('answers', missing);
  await page.goto(`/br/ajuda/(modal:bet-detail/${SINGLE}|${COMBINATION})`, { waitUntil: 'domcontentloaded' });
  // The dialog shows an id without the K and the zeros in front: K0000880102 becomes 880102.
  await coupon(page).getByText(`id da aposta: 880102`).waitFor();
  const retry = coupon(page).getByRole('button', { name: 'Tentar novamente' });
  await retry.waitFor();
  const sum = coupon(page).getByText('Resumo do saque');
  // One bet and the retry button are both there by now, so this is the moment when a sum over half
  // of the bets could appear.
  expect(await sum.count()).toBe(0);
  await retry.click();
  await sum.waitFor();
  await coupon(page).getByText(`id da aposta: 880105`).waitFor();
});

it('shows what there is of an old bet, and offers another try where there is nothing', async () => {
  const { page, sandbox } = await visitSmallWorld('/br/ajuda/', { user: 'marina' });
  const address = DETAILS + COMBINATION;
  // An answer without a bet in it, which has to end in the offer of another try and not in an
  // empty dialog.
  await sandbox.post('answers', { address, body: {} });
  await page.goto(`/br/ajuda/(modal:bet-detail/${COMBINATION})`, { waitUntil: 'domcontentloaded' });
  await coupon(page).getByText('Não foi possível carregar a aposta.').waitFor();

  const bet = (await openBets(page)).find(({ uuid }) => uuid === COMBINATION)!;
  // Copies each level down to the picks and takes their matches away. All four picks still have to
  // be listed without them.
  const bets = bet.bets.map((part) => ({ ...part, betItems: part.betItems.map((item) => ({ ...item, match: null })) }));
  await sandbox.post('answers', { address, body: { ...bet, bets } });
  await coupon(page).getByRole('button', { name: 'Tentar novamente' }).click();
  await coupon(page).getByText('id da aposta: 880105').waitFor();
  expect(await coupon(page).locator('placed-pick').count()).toBe(4);
});

it('opens the combinations of a system, and leads back to their sizes', async () => {
  const { page } = await visitSmallWorld(`/br/ajuda/(modal:bet-detail/${SYSTEM})`, { user: 'marina' });
  // Three picks taken in pairs give three combinations, hence "2/3, 3".
  const doubles = coupon(page).locator('section').filter({ hasText: 'Sistema 2/3, 3 Combinações' });
  await doubles.getByRole('button', { name: 'ver detalhes' }).click();
  await coupon(page).getByText('combinação: 3 de 3').waitFor();
  await coupon(page).getByRole('button', { name: 'voltar' }).click();
  await doubles.waitFor();
});

it('tells how its bet has ended, a moment after the match, though the first question fails', async () => {
  const { page, sandbox } = await visitSmallWorld(`/br/ajuda/(modal:bet-detail/${SINGLE})`, { user: 'marina' });
  const winnings = coupon(page).getByText('pagamento possível');
  await winnings.waitFor();
  const bet = (await openBets(page)).find(({ uuid }) => uuid === SINGLE)!;
  // Has to be set before the match closes. The outcome then comes 500 ms after the end of the
  // match, so the bet can't be settled yet when the page hears of that end.
  await sandbox.put('outcomes', { delay: 500 });
  // Meets the first question about the bet after the match. The dialog has to ask again instead of
  // giving up.
  await sandbox.post('answers', { address: DETAILS, status: 502 });
  await sandbox.patch(`matches/${bet.bets[0]!.betItems[0]!.match.id}`, { status: 'closed' });
  await winnings.waitFor({ state: 'detached' });
  await coupon(page).getByText('id da aposta: 880102').waitFor();
});

it('tells what a system has paid', async () => {
  const { page, sandbox } = await visitSmallWorld(`/br/minhas-apostas/${SYSTEM}/`, { user: 'marina' });
  await take(page.getByRole('button', { name: 'Pagar' }));
  await page.getByRole('dialog', { name: 'sucesso' }).waitFor();
  const [paid] = await payouts(sandbox);
  await page.goto(`/br/ajuda/(modal:bet-detail/${SYSTEM})`, { waitUntil: 'domcontentloaded' });
  await coupon(page).getByText('Resumo do saque').waitFor();
  await coupon(page)
    .getByText(`${paid!.toFixed(2)} BRL`)
    .waitFor();
  await page.goto(`/br/share-bet/${WON_SYSTEM}`, { waitUntil: 'domcontentloaded' });
  // Exact, because "pagamento possível" on a bet that is still open would match as well.
  await coupon(page).getByText('pagamento', { exact: true }).waitFor();
});

it('goes with its user', async () => {
  const { page, sandbox } = await visitSmallWorld(`/br/ajuda/(modal:bet-detail/${SINGLE})`, { user: 'marina' });
  await coupon(page).getByRole('button', { name: 'compartilhar' }).click();
  const sheet = page.getByRole('dialog', { name: 'compartilhar aposta' });
  await sheet.waitFor();
  // The session ends in the sandbox and not by a press in the page, so the page has to notice by
  // itself.
  await sandbox.delete('accounts/marina/session');
  await comeBackUntil(page, () => coupon(page).isHidden());
  // The sheet lies above the coupon and mustn't stay behind when that goes.
  await sheet.waitFor({ state: 'hidden' });
});

describe('a shared bet', () => {
  it.each([undefined, 'classic'])('can be played by everybody (edition %s)', async (edition) => {
    const { page } = await visitSmallWorld(`/br/share-bet/${COMBINATION}`, { edition });
    // Nobody is signed in here, so copying may not depend on an account.
    await copy(page).click();
    await coupon(page).waitFor({ state: 'hidden' });
    await openBetslip(page);
    await expect.poll(() => picks(page).count()).toBe(4);
    await page.locator('betslip-panel').getByRole('button', { name: 'combinada', pressed: true }).waitFor();
  });

  it('brings its stake along, in place of what was in the betslip, but not before the offer answers', async () => {
    const { page, matches } = await player({});
    await pick(page, matches[0]!);
    await page.goto(`/br/share-bet/${SYSTEM}`, { waitUntil: 'domcontentloaded' });
    // The pick made before the page was loaded anew is back. It is what has to survive the failed
    // copy below.
    await quickBet(page).waitFor();
    await copy(page).waitFor();
    // The offer is cut off only once the button is there, so that the failure hits the copying and
    // not the loading of the dialog.
    const repair = await breakDown(page, '/op/offer/');
    await copy(page).click();
    await page.getByText('Problema de conexão', { exact: true }).waitFor();
    // The old pick may go only when the new ones can be had; otherwise a broken line would leave
    // the user with neither.
    expect(await quickBet(page).count()).toBe(1);

    repair();
    await copy(page).click();
    await coupon(page).waitFor({ state: 'hidden' });
    await openBetslip(page);
    await stakeField(page).filter({ hasText: '40.00' }).waitFor();
    // Three picks, not four: those of the system have replaced the earlier one instead of joining
    // it.
    expect(await picks(page).count()).toBe(3);
  });
});

describe('sharing a bet', () => {
  /** What the page has passed on to the system. */
  const shared = (page: Page) => page.evaluate(() => Reflect.get(window, 'shared') as Record<string, string>[]);
  const sheet = (page: Page) => page.getByRole('dialog', { name: 'compartilhar aposta' });

  /** A browser with a way to share, which headless ones lack. It refuses as soon as it has been told to. */
  async function openCoupon(options?: VisitorOptions): Promise<Visitor> {
    // The options come last, so an edition is added to the default user, and a user named there
    // would replace it.
    const visit = await visitor(undefined, { user: 'marina', ...options });
    // Runs before the scripts of each page that is opened from here on, so the app finds these
    // functions from its start. It has to be registered before the goto below.
    await visit.page.addInitScript(() => {
      const shared: object[] = [];
      const share = async ({ files, ...content }: ShareData) => {
        // Looked up at each call, so a journey can set the flag later without a reload.
        if (Reflect.get(window, 'refuses')) {
          throw new DOMException('Share canceled', 'AbortError');
        }
        const bytes = files?.[0] && new Uint8Array(await files[0].arrayBuffer());
        // Decoding the bytes also checks that they are a picture; otherwise this throws and
        // nothing is recorded.
        const size = bytes && (await createImageBitmap(new Blob([bytes])));
        // Keeps plain facts, since a file can't be handed from the page to the test as it is.
        // Without files, size stays undefined and the spread adds nothing, so a shared link is
        // recorded with its own content alone.
        shared.push({
          ...content,
          ...(size && { name: files[0]?.name, isWide: size.width > 300, isHigh: size.height > 200 }),
        });
      };
      Object.assign(window, { shared });
      Object.defineProperty(navigator, 'share', { value: share, configurable: true });
      // Turns down files, never links, and only after the flag has been set.
      const canShare = ({ files }: ShareData) => !files || !Reflect.get(window, 'sharesOnlyLinks');
      Object.defineProperty(navigator, 'canShare', { value: canShare, configurable: true });
    });
    await visit.sandbox.post('world', { live: 3, markets: 9 });
    // The query opens the sheet together with the dialog, so the journeys can start in the sheet.
    const address = `/br/ajuda/(modal:bet-detail/${SINGLE})?showSharingOptions=true`;
    await visit.page.goto(address, { waitUntil: 'domcontentloaded' });
    return visit;
  }

  it('passes on its link or, where the browser can, its picture, and tells when that came to nothing', async () => {
    const { page } = await openCoupon();
    await sheet(page).getByRole('button', { name: 'share link' }).click();
    await sheet(page).waitFor({ state: 'hidden' });

    const share = coupon(page).getByRole('button', { name: 'compartilhar' });
    await share.click();
    await sheet(page).getByRole('button', { name: 'share image' }).click();
    // Browsers let a page share only shortly after a press, and the picture takes time to draw. So
    // the first press prepares it and a second one passes it on.
    await sheet(page).getByRole('button', { name: 'image is ready, please tap to share' }).click();
    await sheet(page).waitFor({ state: 'hidden' });
    // The link came first, the picture second. The second record is compared as a whole, so a url
    // beside the picture would fail.
    expect(await shared(page)).toEqual([
      expect.objectContaining({ url: expect.stringMatching(`/br/share-bet/${SINGLE}$`) }),
      { name: `${SINGLE}.jpeg`, isWide: true, isHigh: true },
    ]);

    // From now on share throws an AbortError, as browsers do when the user closes the system's
    // sheet.
    await page.evaluate(() => Object.assign(window, { refuses: true }));
    await share.click();
    await sheet(page).getByRole('button', { name: 'share link' }).click();
    await page.getByText('Betting slip sharing has been canceled.').waitFor();

    await page.evaluate(() => Object.assign(window, { sharesOnlyLinks: true }));
    await share.click();
    await sheet(page).getByRole('button', { name: 'share link' }).waitFor();
    expect(await sheet(page).getByRole('button', { name: 'share image' }).count()).toBe(0);
    await sheet(page).getByRole('button', { name: 'fechar' }).click();
    await sheet(page).waitFor({ state: 'hidden' });
    await coupon(page).getByRole('button', { name: 'fechar' }).click();
    // Path and query are compared together, because closing has to remove showSharingOptions as
    // well as the dialog's part of the path.
    await page.waitForURL((url) => url.pathname + url.search === '/br/ajuda/');
  });

  it('is offered in front of the bet that was just placed', async () => {
    const { page, matches } = await player();
    await pick(page, matches[0]!);
    await PANEL.open(page, '10');
    await PANEL.button(page).click();
    await PANEL.placed(page).getByRole('button', { name: 'compartilhar' }).click();
    await coupon(page).getByText('id da aposta').waitFor();
    // Both conditions have to hold for the same element: it is the sheet, and it lies above the
    // other dialog.
    await sheet(page).and(page.locator('.sb-modal--above')).waitFor();
    // Who taps now has seen the sheet.
    await pause(800);
    // A tap beside the sheet closes that alone, wherever it lands.
    const way = await coupon(page).getByRole('button', { name: 'fechar' }).boundingBox();
    // Aims at the coupon's own close button, 9 pixels inside its corner. If the tap went through
    // to it, the coupon would close along with the sheet.
    await page.mouse.click(way!.x + 9, way!.y + 9);
    await sheet(page).waitFor({ state: 'hidden' });
    expect(await coupon(page).isVisible()).toBe(true);
  });

  it('ends with a notice when the logo of the picture is missing', async () => {
    const { page } = await openCoupon();
    await sheet(page).getByRole('button', { name: 'share image' }).waitFor();
    // With !important this wins over the page's own rule, so there is no logo to draw.
    await page.addStyleTag({ content: '.canvas-share-bet__logo { background-image: none !important }' });
    await sheet(page).getByRole('button', { name: 'share image' }).click();
    await page.getByText('Betting slip image sharing error.').waitFor();
    await sheet(page).waitFor({ state: 'hidden' });
    // The element that the picture is made from has to be cleared away after a failure, too.
    expect(await page.locator('.canvas-share-bet').count()).toBe(0);
  });

  it("goes through the phone's own sheet in the app", async () => {
    const { page } = await openCoupon({ edition: 'android' });
    await sheet(page).getByRole('button', { name: 'share link' }).click();
    await sheet(page).waitFor({ state: 'hidden' });
    // Read from the scripted phone and not from window.shared, so the link must have gone through
    // the phone.
    const content = await page.evaluate(() => window.scriptedPhone!.shared);
    expect(content).toEqual([expect.objectContaining({ subject: 'I share with you my bet on Korvano' })]);
  });

  it('copies the link', async () => {
    const { page } = await openCoupon();
    // The check below reads the clipboard back, which the browser refuses without this.
    await page.context().grantPermissions(['clipboard-read']);
    await sheet(page).getByRole('button', { name: 'copy the link to the clipboard' }).click();
    await page.getByText('Link copiado').waitFor();
    expect(await page.evaluate(() => navigator.clipboard.readText())).toContain(`/share-bet/${SINGLE}`);
    await page.getByText('Link copiado').waitFor({ state: 'hidden' });
  });
});
