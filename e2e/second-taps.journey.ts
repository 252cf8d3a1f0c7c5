/*
 * Drives a browser through a betting site and checks what happens when a second press comes
 * shortly after the first. Each entry of the case table builds a Scene, and the shared tests then
 * repeat one round per delay: aim, one or two presses at the returned point, goOn. The rounds of a
 * test share one scene, so its counters grow from round to round and goOn has to leave the page
 * ready for the next aim. The later tests also cover quick presses that must still count, because
 * a page that simply ignored presses would pass the first group. The sandbox is asked for
 * placements, cashouts and requests, since the page alone would not show a bet sent by mistake.
 */
import type { Locator, Page } from 'playwright-core';
import { setTimeout as pause } from 'node:timers/promises';
import {
  answerOddsQuestion,
  keypad,
  openBetslip,
  PANEL,
  paidStakes,
  pick,
  placements,
  planAnswer,
  type Player,
  player,
  QUICK_BET,
  pressKeys,
  quickBet,
  stakeField,
} from './betslip';
import { kiosk } from './kiosk';
import { countCashouts, openBets, openPlacedBets, placedBets, planCashout, see, take } from './placed-bets';
import { type Match, odds, waitUntilFollowed } from './match-list';
import { type Visitor, visitor } from './visitor';

/**
 * Pixels from the corner of the viewport, as boundingBox gives them and the mouse takes them. A
 * point goes stale as soon as the page scrolls or its layout changes.
 */
interface Point {
  readonly x: number;
  readonly y: number;
}

/**
 * A stretch of the page that was measured earlier and may since have gone. No width is needed,
 * because over() takes its x from the upper control.
 */
interface Area extends Point {
  readonly height: number;
}

/**
 * The rounds call aim and goOn in turns on the same object. What goOn leaves behind is therefore
 * where the next aim starts.
 */
interface Scene {
  readonly page: Page;
  /** Leads to the first press, and tells its place. What comes by itself has just come. */
  aim(): Promise<Point>;
  /** The second press has done nothing: the user finds all as the first one left it, and goes on. */
  goOn(): Promise<void>;
}

interface Case {
  /**
   * Ends the titles "a second press on its way …" and "whoever taps on and on …", so it starts
   * with a verb.
   */
  readonly name: string;
  /**
   * Leaves out the first press and makes DELAYS_UNASKED the default. The delay then runs from the
   * moment when aim returns.
   */
  readonly comesByItself?: boolean;
  /**
   * Runs the case a second time with a row of four raw touches instead of two presses.
   */
  readonly isTappedOn?: boolean;
  /**
   * Replaces the default delays. One round is run for each number, so a scene needs enough bets,
   * matches or bonuses for that many rounds.
   */
  readonly delays?: readonly number[];
  /**
   * Runs once per test, before the first round. Counters declared inside it live as long as the
   * test.
   */
  begin(): Promise<Scene>;
}

/** Between the two presses, in milliseconds. */
const DELAYS = [100, 300, 600];
/** Between the coming of something by itself and a press, in milliseconds. */
const DELAYS_UNASKED = [100, 300];

/**
 * The constant type keeps the literal values, so that they fit narrower option types than string.
 */
const TILL = { edition: 'terminal', size: '1080x1920', user: 'camila' } as const;
const CONFIRMATION = '/op/wallet/api/user/confirm-limit/';
const CANCEL_WAITING = '/op/wallet/api/user/cancel-user-bonus-queue-item/';
const CONSENT = '/op/user/user/gdpr_agreements/';

/**
 * With exact, the whole name has to match, including upper and lower case: "fechar" does not find
 * "Fechar". Cases that know only a part of a name call getByRole themselves.
 */
const dialog = (page: Page, name: string) => page.getByRole('dialog', { name, exact: true });
const button = (within: Page | Locator, name: string) => within.getByRole('button', { name, exact: true });

/**
 * Goes to bare coordinates and hits whatever lies on top there at that moment. A locator's click
 * would first wait for its own control to be uncovered, which would hide the very mistakes looked
 * for here. A viewport 1080 wide gets a mouse click, one 390 wide a tap.
 */
async function press(page: Page, { x, y }: Point): Promise<void> {
  await (page.viewportSize()!.width > 1000 ? page.mouse.click(x, y) : page.touchscreen.tap(x, y));
}

/** Taps on and on, four times in a second. A page that is busy meanwhile hears of them later. */
async function tapOn(page: Page, points: readonly Point[], busyTime = 0): Promise<void> {
  // Touches sent through the browser's own protocol can be dispatched without waiting for the page
  // to deal with the last one. This works in Chromium only.
  const finger = await page.context().newCDPSession(page);
  // A touchEnd must carry an empty list of points, which the rest parameter gives when none is
  // passed.
  const touch = (type: 'touchStart' | 'touchEnd', ...touchPoints: Point[]) =>
    finger.send('Input.dispatchTouchEvent', { type, touchPoints });
  // The work is only scheduled here, so evaluate returns before the page blocks. With a busyTime
  // of 700 the main thread stands still from about 80 to 780 ms, while taps begin at about 0, 250,
  // 500 and 750 ms: the later three reach a page that cannot answer yet. With 0 the loop ends at
  // its first check.
  await page.evaluate((time) => {
    const work = () => {
      for (const end = performance.now() + time; performance.now() < end;);
    };
    // By then it has heard of the first one.
    setTimeout(work, 80);
  }, busyTime);
  // The promises are collected and not awaited one by one, because a busy page would hold back the
  // answer to a touch and so stretch the rhythm of the next ones.
  const touches: Promise<unknown>[] = [];
  for (const point of points) {
    touches.push(touch('touchStart', point));
    await pause(50);
    touches.push(touch('touchEnd'));
    await pause(200);
  }
  await Promise.all(touches);
}

/**
 * boundingBox gives null for a control that is not visible, and the destructuring then throws.
 * Callers that cannot be sure wait with see() first.
 */
async function middleOf(control: Locator): Promise<Point> {
  const { x, y, width, height } = (await control.boundingBox())!;
  return { x: x + width / 2, y: y + height / 2 };
}

/** A place on the control that lies over the other one. */
async function over(control: Locator, below: Locator | Area): Promise<Point> {
  // The box is read only once the control can be seen.
  await see(control);
  const upper = (await control.boundingBox())!;
  // A Locator has no y, so its presence tells a measured area from a control that is still to be
  // measured.
  const lower = 'y' in below ? below : (await below.boundingBox())!;
  // The shared stretch runs from the lower of the two tops to the higher of the two bottoms. A
  // control from 700 to 760 over one from 730 to 800 shares 730 to 760, and the point gets y =
  // 745. If they do not meet, the difference is negative and the check below fails instead of
  // letting the case pass by missing.
  const [top, bottom] = [Math.max(upper.y, lower.y), Math.min(upper.y + upper.height, lower.y + lower.height)];
  expect(bottom - top, 'what of them is one above the other').toBeGreaterThan(10);
  return { x: upper.x + upper.width / 2, y: (top + bottom) / 2 };
}

/** Somebody taps on the page, where nothing happens, and goes on until something comes by itself. */
async function pressUntil(question: Locator): Promise<void> {
  // Returns right after the question has become visible, so that the caller's delay starts close
  // to its coming. There is no limit of its own here: if the question never comes, only the time
  // limit of the test ends the wait.
  while (!(await question.isVisible())) {
    await press(question.page(), { x: 200, y: 125 });
  }
}

/** Marina's placed bets, of which none moves. */
async function cashOuts(): Promise<Visitor> {
  const visit = await visitor(undefined, { user: 'marina' });
  // The world is set before the first page is opened, so that the page loads with it.
  await visit.sandbox.post('world', { live: 3, markets: 9 });
  await visit.page.goto('/br/ajuda/', { waitUntil: 'domcontentloaded' });
  await openPlacedBets(visit.page);
  return visit;
}

/** Places the bet of the panel with a press of its own, and keeps the picks: it is the only one since the last time. */
function placeOnce({ page, sandbox }: Player, place = PANEL.button(page)): () => Promise<void> {
  // Counts the bets placed by goOn itself. In the second round one paid stake is expected before
  // the click and two after it; a bet placed by the second press would make the first number too
  // high.
  let placed = 0;
  return async () => {
    expect(await paidStakes(sandbox)).toHaveLength(placed);
    // A real click, which also proves that the button still works after the press that was
    // ignored.
    await place.click();
    // Keeping the picks lets the next round place again without choosing anything.
    await button(PANEL.placed(page), 'manter seleções').click();
    expect(await paidStakes(sandbox)).toHaveLength(++placed);
  };
}

/**
 * The Portuguese strings are the names and texts by which controls are found, so they have to
 * change together with the page.
 */
const CASES: readonly Case[] = [
  {
    name: 'cashes out no bets behind the explanation of their winnings',
    isTappedOn: true,
    async begin() {
      const { page, sandbox } = await cashOuts();
      const explanation = page.getByRole('dialog', { name: 'como são calculados' });
      return {
        page,
        // The first press closes the explanation. The second then falls where "sacar tudo" lies,
        // which over() has made sure of.
        async aim() {
          await page.getByRole('button', { name: 'pagamento possível' }).first().click();
          return over(button(explanation, 'fechar informações'), page.getByRole('button', { name: 'sacar tudo' }));
        },
        // Waiting for the dialog to go proves that the first press did count. Six open bets and no
        // cashout prove that the second did not.
        async goOn() {
          await explanation.waitFor({ state: 'detached' });
          expect(await openBets(page)).toHaveLength(6);
          expect(await countCashouts(sandbox)).toBe(0);
        },
      };
    },
  },
  {
    name: 'cashes out no bets behind the button that opens their panel',
    async begin() {
      const { page, sandbox } = await cashOuts();
      const all = page.getByRole('button', { name: 'sacar tudo' });
      const opener = page.locator('.main-nav').getByRole('button', { name: 'Apostas' });
      return {
        page,
        // The panel is open when a round begins, from cashOuts or from the last goOn, and has to
        // be closed before its opener can be pressed.
        async aim() {
          await page.getByRole('dialog').getByRole('button', { name: 'Fechar' }).first().click();
          await see(opener);
          return middleOf(opener);
        },
        // Leaves the panel open on purpose of the next aim, which starts by closing it.
        async goOn() {
          await see(all);
          expect(await countCashouts(sandbox)).toBe(0);
        },
      };
    },
  },
  {
    name: 'places no bet behind odds where the card of the lone pick comes to stand',
    async begin() {
      const { page, sandbox, matches } = await player();
      const place = QUICK_BET.button(page);
      const choice = odds(page, matches[0]!).last();
      await choice.click();
      // Both heights are measured while the odds are chosen, because the card with its button is
      // shown only then. The next click takes the choice back.
      const [{ y: top }, { y: bottom }] = [await middleOf(choice), await middleOf(place)];
      await choice.click();
      const { width, height } = page.viewportSize()!;
      // Shortens the viewport by the distance between the two, so that a card that keeps its
      // distance from the lower edge puts its button at the height of the odds. With a height of
      // 844, the button at 780 and the odds at 300, the new height is 364.
      await page.setViewportSize({ width, height: Math.round(height - bottom + top) });
      let placed = 0;
      return {
        page,
        aim: () => middleOf(choice),
        async goOn() {
          // A slow browser shows the card only after the second press, which has taken the odds back.
          if (!(await place.isVisible())) {
            await choice.click();
          }
          await place.click();
          await QUICK_BET.placed(page).waitFor();
          // Exactly one more than in the last round, and that one comes from the click above. The
          // second press has added none.
          expect(await placements(sandbox)).toHaveLength(++placed);
          await QUICK_BET.placed(page).waitFor({ state: 'detached' });
        },
      };
    },
  },
  {
    name: 'places no bet behind an open menu',
    isTappedOn: true,
    async begin() {
      const { page, sandbox, matches } = await player();
      await pick(page, matches[0]!);
      const place = QUICK_BET.button(page);
      await see(place);
      const menu = page.locator('.side-menu.is-active');
      return {
        page,
        // The point is the middle of the covered button. The first press there meets the open menu
        // and closes it, and the second finds the button bare.
        async aim() {
          await button(page, 'Menu').click();
          await see(menu);
          return middleOf(place);
        },
        async goOn() {
          await menu.waitFor({ state: 'detached' });
          // Stays at zero in each round, because this scene never places a bet itself. The pick
          // from begin is therefore still there for the next round.
          expect(await placements(sandbox)).toHaveLength(0);
          expect(await place.isEnabled()).toBe(true);
        },
      };
    },
  },
  {
    name: 'shares no quick bet that it has placed',
    async begin() {
      const { page, sandbox, matches } = await player();
      let placed = 0;
      return {
        page,
        async aim() {
          // The number of placed bets also chooses the match, so each round takes a fresh one.
          // Three delays need three matches.
          await pick(page, matches[placed]!);
          await see(QUICK_BET.button(page));
          return middleOf(QUICK_BET.button(page));
        },
        async goOn() {
          await QUICK_BET.placed(page).waitFor();
          // Here the first press is meant to place the bet, so one more is right and two more
          // would be the mistake.
          expect(await placements(sandbox)).toHaveLength(++placed);
          // Looked up while the card of the placed bet is still shown, before the wait for its end
          // below.
          expect(await page.getByRole('dialog').count()).toBe(0);
          expect(await page.locator('.odds.is-active').count()).toBe(1);
          await QUICK_BET.placed(page).waitFor({ state: 'detached' });
        },
      };
    },
  },
  {
    name: 'cancels no other bonus than the one that it was meant for',
    delays: [300, 500],
    async begin() {
      const { page, sandbox } = await visitor('/br/meus-bonus/disponível/', { user: 'helena' });
      const waiting = page.locator('enqueued-bonuses tbody tr');
      const cancel = button(waiting.first(), 'CANCELAR');
      await cancel.waitFor();
      // Kept as a number and not read again in each round, since a wrongly cancelled second bonus
      // would otherwise be taken for the new start.
      let left = await waiting.count();
      return {
        page,
        async aim() {
          // A press at coordinates does not scroll, so the button has to be brought into view
          // first.
          await cancel.evaluate((element) => element.scrollIntoView({ block: 'center' }));
          await see(cancel);
          return middleOf(cancel);
        },
        async goOn() {
          await expect.poll(() => waiting.count()).toBe(--left);
          // Holds for a list that starts with three: after the first round two are left and one
          // request was sent, after the second one is left and two were sent. A third round would
          // be possible, a fourth would not.
          expect(await sandbox.countRequests(CANCEL_WAITING)).toBe(3 - left);
        },
      };
    },
  },
  {
    name: 'cashes out no bet behind a refusal',
    async begin() {
      const { page, sandbox } = await cashOuts();
      const offer = page.getByRole('button', { name: 'saque disponível' }).nth(2);
      const refusal = dialog(page, 'Recusada');
      let refused = 0;
      return {
        page,
        async aim() {
          await offer.evaluate((element) => element.scrollIntoView({ block: 'center' }));
          // Planned anew in each round, before the offer is taken, so that this cashout is the one
          // refused.
          await planCashout(sandbox, { status: 400, body: { title: 'Recusada', detail: 'Motivo: teste' } });
          // Where the last refusal was closed, an offer takes no press at first.
          await pause(1000);
          await take(offer);
          // A refused cashout counts as a request too. The expected count therefore grows by one
          // per round, and a second press that got through to the offer would add another.
          refused++;
          return over(button(refusal, 'fechar'), offer);
        },
        async goOn() {
          await refusal.waitFor({ state: 'detached' });
          expect(await openBets(page)).toHaveLength(6);
          expect(await countCashouts(sandbox)).toBe(refused);
        },
      };
    },
  },
  {
    name: 'places no bet behind the explanation of taxed stakes',
    async begin() {
      const visit = await player();
      const { page, sandbox, matches } = visit;
      // Changed before the reload, so that the page starts again with the tax in its settings.
      await sandbox.patch('settings', { tax: { stake: 0.12 } });
      await page.reload();
      await pick(page, matches[0]!);
      await openBetslip(page);
      return {
        page,
        async aim() {
          // The stake is typed in each round, because placing the bet in goOn comes between.
          await pressKeys(page, stakeField(page), '10');
          await keypad(page).getByRole('button', { name: 'proporção' }).click();
          return over(button(page, 'fechar informações'), PANEL.button(page));
        },
        goOn: placeOnce(visit),
      };
    },
  },
  {
    name: 'places no bet again behind the notice that its answer was lost',
    async begin() {
      const visit = await player();
      const { page, sandbox, matches } = visit;
      await pick(page, matches[0]!);
      await openBetslip(page);
      const notice = page.getByRole('dialog').filter({ hasText: 'Houve um problema de conexão' });
      return {
        page,
        async aim() {
          // The bet is never carried out, so the number of paid stakes must not move until goOn
          // places one. The plan has to be used up by the click below, since goOn presses the same
          // button and expects success.
          await planAnswer(sandbox, { carriedOut: 'never', cut: 5 });
          await PANEL.button(page).click();
          return over(button(notice, 'fechar'), PANEL.button(page));
        },
        goOn: placeOnce(visit),
      };
    },
  },
  {
    name: 'accepts no changed odds',
    async begin() {
      const visit = await player();
      const { page, sandbox, matches } = visit;
      const [selection] = await pick(page, matches[0]!);
      // Raised before each use, so no change repeats an earlier value: begin sets 6, and the three
      // rounds set 7, 8 and 9.
      let decimal = 5;
      const changeOdds = (silent: boolean) =>
        sandbox.patch(`selections/${selection!.selection_id}`, { decimal: ++decimal, silent });
      await openBetslip(page);
      await changeOdds(false);
      await answerOddsQuestion(page);
      return {
        page,
        async aim() {
          await changeOdds(true);
          // The point lies in the right half of the panel's button. With x = 10 and a width of 360
          // it is 280. It is worked out beforehand because the control that matters comes only
          // after the first press.
          const { x, y, width, height } = (await PANEL.button(page).boundingBox())!;
          // There "confirmar" will stand.
          return { x: x + width * 0.75, y: y + height / 2 };
        },
        goOn: placeOnce(visit, button(page, 'confirmar')),
      };
    },
  },
  {
    name: 'takes no odds behind the ticket',
    async begin() {
      const { page, sandbox, matches } = await player();
      let placed = 0;
      return {
        page,
        async aim() {
          await pick(page, matches[0]!);
          // Puts the page back to the same scroll position in each round, so that the last row can
          // lie under the ticket's closing button.
          await page.evaluate(() => scrollTo(0, 0));
          await openBetslip(page);
          await PANEL.button(page).click();
          return over(button(PANEL.placed(page), 'Fechar'), page.locator('match-row').last().locator('.odds').last());
        },
        async goOn() {
          await page.locator('betslip-panel').waitFor({ state: 'detached' });
          expect(await placements(sandbox)).toHaveLength(++placed);
          // No chosen odds also matters for the next round, in which the same match is picked
          // again.
          expect(await page.locator('.odds.is-active').count()).toBe(0);
        },
      };
    },
  },
  {
    name: 'answers no question about changed odds that has just come',
    comesByItself: true,
    delays: [0],
    async begin() {
      const { page, sandbox, matches } = await player();
      const [selection] = await pick(page, matches[0]!);
      const answer = page.getByRole('radio', { name: 'não aceitar mudanças nas odds' });
      let decimal = 5;
      return {
        page,
        async aim() {
          // The question has to come anew, so the page starts over. The pick has to outlast this,
          // as the betslip is opened from it.
          await page.reload();
          await openBetslip(page);
          // The press that has opened it counts no more.
          await pause(800);
          // Nor does one below the picks.
          await press(page, { x: 200, y: 560 });
          await sandbox.patch(`selections/${selection!.selection_id}`, { decimal: ++decimal });
          // Waits for the radio input to be in the document, not to be visible, because the press
          // goes to its parent element.
          await answer.waitFor({ state: 'attached' });
          return middleOf(answer.locator('..'));
        },
        async goOn() {
          expect(await answer.isChecked()).toBe(false);
        },
      };
    },
  },
  {
    name: 'agrees to no use of personal data by a question that has just come',
    comesByItself: true,
    async begin() {
      const { page, sandbox } = await visitor('/br/ajuda/', { user: 'iracema' });
      const question = dialog(page, 'Vamos manter contato');
      const consent = button(question, 'Sim, eu concordo');
      await see(consent);
      // Measured once while the question stands still. In a round there is no time to measure
      // between its coming and the press.
      const point = await middleOf(consent);
      return {
        page,
        async aim() {
          await page.goto('/br/ajuda/');
          await pressUntil(question);
          return point;
        },
        // The link inside the question has to work still, and following it must not count as
        // consent.
        async goOn() {
          await question.getByRole('link', { name: 'POLÍTICA DE PRIVACIDADE' }).click();
          await page.waitForURL('/br/politica-de-privacidade/');
          expect(await sandbox.countRequests(CONSENT)).toBe(0);
        },
      };
    },
  },
  {
    name: 'confirms no limit by a question that has just come',
    comesByItself: true,
    async begin() {
      const { page, sandbox } = await visitor('/br/ajuda/', { user: 'marina' });
      // Taken from a link of the page before the question exists. The press lands there just after
      // the question has come up.
      const point = await middleOf(page.getByRole('link', { name: 'eSport', exact: true }));
      const question = dialog(page, 'Confirmar Limites');
      let confirmed = 0;
      return {
        page,
        async aim() {
          const confirm_limits = [{ pk: 7, type: 'deposit', period: 'W', value: 900 }];
          // Set again in each round, because goOn has confirmed the limits of the last one.
          await sandbox.put('accounts/marina', { balance: { confirm_limits } });
          await page.goto('/br/ajuda/');
          await pressUntil(question);
          return point;
        },
        async goOn() {
          await button(question, 'Finalizar').click();
          await question.waitFor({ state: 'detached' });
          expect(await sandbox.countRequests(CONFIRMATION)).toBe(++confirmed);
        },
      };
    },
  },
  {
    name: 'leaves the sum that a cashier has to hand over',
    async begin() {
      const { page } = await visitor('/br/ajuda/', TILL);
      // Each round takes one bet off this list with pop and pays it out, so at least three with
      // these states are needed.
      const bets = (await placedBets(page, 'closed')).filter(({ status }) => ['won', 'return'].includes(status.label));
      return {
        page,
        async aim() {
          await page.goto(`/br/minhas-apostas/${bets.pop()!.uuid};redirectedFromScanner=true?machine=sellpoint-1`);
          await button(page, 'Pagamento').click();
          const pay = button(page.getByRole('dialog'), 'pagamento');
          await see(pay);
          return middleOf(pay);
        },
        // If the second press had confirmed the sum, the dialog would be gone and the wait for its
        // text would run out of time.
        async goOn() {
          const sum = dialog(page, 'O bilhete foi pago');
          await sum.getByText('FAVOR PAGAR O VALOR DE').waitFor();
          await button(sum, 'confirmar').click();
          await sum.waitFor({ state: 'detached' });
        },
      };
    },
  },
  {
    name: 'takes no other sum than the one that a cashier has read',
    // The answer about the limit is held until the question for 10.00 is visible, for as long as
    // that takes, since a timeout of 0 means no limit. The catch swallows the failure that comes
    // when the page closes while a request is still held.
    async begin() {
      const { page, sandbox, matches } = await player(TILL);
      await page.goto('/br/ao vivo?machine=sellpoint-1');
      const place = page.locator('virtual-keyboard betslip-place-bet-button').getByRole('button');
      // The sum is part of the dialog's name, which tells the question for 10.00 from the one for
      // 5.00.
      const question = (sum: string) => dialog(page, `Favor coletar a soma ${sum} BRL`);
      // The operator tells how much may be staked only while the cashier is collecting more.
      await page.route('**/validate/combi/**', (route) =>
        question('10.00')
          .waitFor({ timeout: 0 })
          .then(() => route.fulfill({ json: { limit: 5 } }))
          .catch(() => undefined),
      );
      let placed = 0;
      return {
        page,
        async aim() {
          await pick(page, matches[0]!, matches[1]!);
          await button(page, '10.00 BRL').click();
          await place.click();
          const received = button(question('10.00'), 'recebido');
          await see(received);
          // The first press must come after the limit of 5 has reached the stake, while the dialog
          // still shows 10.00.
          await page.locator('.keypad__display').filter({ hasText: '5.00' }).waitFor();
          return middleOf(received);
        },
        async goOn() {
          // Receiving 10.00 must place nothing, as the stake is now 5.00. Only the answer to the
          // new question adds a bet.
          expect(await placements(sandbox)).toHaveLength(placed);
          await button(question('5.00'), 'recebido').click();
          await button(PANEL.placed(page), 'fechar').click();
          expect(await placements(sandbox)).toHaveLength(++placed);
        },
      };
    },
  },
  {
    name: 'only sets the stake of one pick on a kiosk',
    async begin() {
      const { page, sandbox, money, insert } = await kiosk('/br/ajuda');
      await sandbox.post('world', { live: 3, markets: 9 });
      await page.goto('/br/ao vivo');
      // Inserted once, so the money has to last for the bets of all rounds.
      await insert(200);
      await money.filter({ hasText: '200.00' }).waitFor();
      const keys = page.getByRole('region', { name: 'valor da aposta' });
      let placed = 0;
      return {
        page,
        async aim() {
          // Two picks, so that setting the stake of the first one under "simples" is a step apart
          // from placing the bet.
          for (const row of [0, 1]) {
            await page.locator('match-row').nth(row).locator('.odds').first().click();
          }
          await button(page, 'simples').click();
          await page.locator('betslip-panel virtual-keyboard-input').first().getByRole('button').click();
          await button(keys, '20.00 BRL').click();
          return middleOf(button(keys, 'definir aposta'));
        },
        // The placing button is expected to be enabled after the stake is set. The count is
        // checked before the click on it, so a bet placed by the second press cannot hide behind
        // this one.
        async goOn() {
          const place = button(keys, 'fazer aposta');
          await place.and(page.locator(':enabled')).waitFor();
          expect(await placements(sandbox)).toHaveLength(placed);
          await place.click();
          await button(PANEL.placed(page), 'fechar').click();
          expect(await placements(sandbox)).toHaveLength(++placed);
        },
      };
    },
  },
];

// The delay defaults depend on another field of the same case, which is why comesByItself is taken
// out before delays.
it.each(CASES)(
  'a second press on its way $name',
  async ({ begin, comesByItself, delays = comesByItself ? DELAYS_UNASKED : DELAYS }) => {
    const { page, aim, goOn } = await begin();
    for (const delay of delays) {
      const point = await aim();
      // The timer starts before the first press is sent. The delay thus counts from its start and
      // not from the moment when the browser has finished with it.
      const second = pause(delay).then(() => press(page, point));
      // Without a first press the entry is false, which Promise.all takes as a finished value.
      await Promise.all([!comesByItself && press(page, point), second]);
      await goOn();
    }
  },
);

it.each(CASES.filter(({ isTappedOn }) => isTappedOn))('whoever taps on and on $name', async ({ begin }) => {
  const { page, aim, goOn } = await begin();
  // The same scene goes through a busy page first and an idle one after it.
  for (const busyTime of [700, 0]) {
    const point = await aim();
    await tapOn(page, [point, point, point, point], busyTime);
    // Touches that were held up by the busy page get time to take effect before goOn looks for
    // their harm.
    await pause(500);
    await goOn();
  }
});

// The counterpart to the cases above: taps at different places are separate wishes, so none may be
// dropped. The second and third reach the page while it is blocked.
it('odds that are tapped quickly are all chosen, also while the page is busy', async () => {
  const { page, matches } = await player();
  const choices = matches.slice(0, 3).map((match) => odds(page, match).first());
  await see(choices[2]!);
  await tapOn(page, await Promise.all(choices.map(middleOf)), 700);
  await expect.poll(() => page.locator('.odds.is-active').count()).toBe(3);
});

// begin leads to the opener, the press on the opener brings the offer, and the offer has to come
// to lie over the opener's place. The first entry is spread into two, for details that come at
// once and 1250 ms late.
it.each([
  ...[0, 1250].map((lateness) => ({
    name: `the row of a bet that comes ${lateness} ms later`,
    size: '390x844' as const,
    lateness,
    begin: (page: Page) => page.goto('/br/minhas-apostas/'),
    opener: (page: Page) => page.locator('.my-bets-row').nth(2),
    offer: (page: Page) => button(page, 'Pagar'),
  })),
  {
    name: 'the end of an explanation',
    size: '390x844' as const,
    lateness: 0,
    async begin(page: Page) {
      await page.goto('/br/ajuda/');
      await openPlacedBets(page);
      await page.getByRole('button', { name: 'pagamento possível' }).first().click();
    },
    opener: (page: Page) => button(page.getByRole('dialog'), 'fechar informações'),
    offer: (page: Page) => page.getByRole('button', { name: 'sacar tudo' }),
  },
  {
    name: "the entry of the user's menu",
    size: '1280x800' as const,
    lateness: 0,
    async begin(page: Page) {
      await page.goto('/br/ao vivo/');
      await page.locator('.btn-header-user').click();
    },
    opener: (page: Page) => button(page.locator('.side-menu'), 'minhas apostas'),
    offer: (page: Page) => page.getByRole('button', { name: 'saque disponível' }).first(),
  },
])('a late second press on $name cashes out no bet', async ({ size, lateness, begin, opener, offer }) => {
  const { page, sandbox } = await visitor(undefined, { user: 'marina', size });
  await sandbox.post('world', { live: 3, markets: 9 });
  await begin(page);
  await see(opener(page));
  // Measured before the click, since the opener may be gone or moved afterwards. This first pass
  // only finds the point; the rounds below start over from begin.
  const place = (await opener(page).boundingBox())!;
  await opener(page).click();
  const point = await over(offer(page), place);
  for (const delay of [800, 1000, 1200]) {
    await begin(page);
    await see(opener(page));
    // Planned after begin, so that it holds up what the press asks for.
    await sandbox.post('answers', { address: '/op/betslips/details/K', delay: lateness });
    await press(page, point);
    // The wait counts from the coming of the bet: with a lateness of 1250 and a delay of 800 the
    // second press follows after 2050 ms.
    await pause(lateness + delay);
    await press(page, point);
    await see(offer(page));
    expect(await countCashouts(sandbox)).toBe(0);
  }
  // The counter-check: after a longer wait the same point does cash out. Without it, the zeros
  // above could also come from a point that misses the offer.
  await pause(1000);
  await press(page, point);
  await expect.poll(() => countCashouts(sandbox)).toBeGreaterThan(0);
});

/** Where the finger that goes to some odds meets what has come to lie over them. */
function meet(odds: Locator, { x, y, width, height }: { x: number; y: number; width: number; height: number }) {
  // The callback runs in the page and cannot see the variables here, so the edges of the box are
  // handed over as an argument.
  return odds.evaluateAll(
    (all, [left, top, right, bottom]) => {
      // Each odds element is cut with the box. Odds from 20 to 120 across and 680 to 740 down,
      // under a box from 0 to 390 and 700 to 844, share 100 by 40 pixels: a size of 4000 around
      // the point 70, 720. Both factors are held at zero or more, because two negative ones would
      // multiply to a large false overlap.
      const shared = all.map((element) => {
        const box = element.getBoundingClientRect();
        const [from, to] = [Math.max(box.left, left), Math.min(box.right, right)];
        const [above, below] = [Math.max(box.top, top), Math.min(box.bottom, bottom)];
        return {
          x: (from + to) / 2,
          y: (above + below) / 2,
          size: Math.max(0, to - from) * Math.max(0, below - above),
        };
      });
      // The largest overlap wins, and the first of equal ones. An empty list throws, as reduce has
      // no starting value.
      return shared.reduce((best, place) => (place.size > best.size ? place : best));
    },
    [x, y, x + width, y + height] as const,
  );
}

it.each([
  ['places no bet, and chooses the odds below if it is quick', 'the card', '390x844', 0, QUICK_BET.button],
  ['places no bet, and chooses the odds below if it is quick', 'the card', '360x640', 0, QUICK_BET.button],
  [
    'opens no betslip, and chooses no odds that the card has hidden',
    'the bar',
    '390x844',
    1,
    (page: Page) => button(page, 'Bilhete de aposta'),
  ],
] as const)('a second press %s, where %s of chosen odds comes up (%s)', async (_, __, size, before, comer) => {
  const { page, sandbox } = await visitor(undefined, { user: 'marina', size });
  await sandbox.post('world', { live: 40, markets: 9 });
  await page.goto('/br/ao vivo/', { waitUntil: 'domcontentloaded' });
  const choices = page.locator('.odds');
  const chosen = page.locator('.odds.is-active');
  // Chooses one more than the number in the table. With before = 1 these are the odds at 0 and 3,
  // and the last of them is the one pressed in the rounds.
  for (let index = 0; index <= before; index++) {
    await choices.nth(3 * index).click();
  }
  await expect.poll(() => chosen.count()).toBe(before + 1);
  await see(comer(page));
  const last = choices.nth(3 * before);
  // Both points are measured while the card or the bar is shown. The rounds then take the last
  // choice back, so that the first press makes it come up again.
  const [first, second] = [await middleOf(last), await meet(choices, (await comer(page).boundingBox())!)];
  for (const delay of DELAYS) {
    await last.click();
    await expect.poll(() => chosen.count()).toBe(before);
    // What has been pressed before counts no more.
    await pause(800);
    await Promise.all([press(page, first), pause(delay).then(() => press(page, second))]);
    await pause(1000);
    expect([await placements(sandbox), await page.locator('betslip-panel').count()]).toEqual([[], 0]);
    // Two more than before means that the first press and the second have each chosen odds.
    const isChosen = (await chosen.count()) === before + 2;
    // Where odds were chosen before, the second press must never choose any. Without them it must
    // do so at the shortest delay, 100 ms; at 300 and 600 ms either outcome is accepted.
    if (before > 0 || delay === DELAYS[0]) {
      expect(isChosen).toBe(before === 0);
    }
    // Brings the number back to what the next round starts from. The click is sent to the element
    // itself, since the card may cover it.
    if (isChosen) {
      await choices
        .and(chosen)
        .last()
        .evaluate((element: HTMLElement) => element.click());
      await expect.poll(() => chosen.count()).toBe(before + 1);
    }
  }
});

it('three quick presses place no bet where the card of the first odds comes up', async () => {
  const { page, sandbox, matches } = await player();
  const choice = odds(page, matches[0]!).first();
  await choice.click();
  // Where the button will stand is known only while the card is shown, so the odds are chosen and
  // taken back once.
  const { x, y } = await middleOf(QUICK_BET.button(page));
  await choice.click();
  await quickBet(page).waitFor({ state: 'detached' });
  const first = await middleOf(choice);
  await pause(800);
  // The presses come at 0, 600 and 1000 ms. The second lands 60 pixels beside the middle of the
  // button, and the third, on the middle, must still place nothing.
  await Promise.all([
    press(page, first),
    pause(600).then(() => press(page, { x: x - 60, y })),
    pause(1000).then(() => press(page, { x, y })),
  ]);
  await pause(1000);
  expect(await placements(sandbox)).toEqual([]);
});

it('a press elsewhere counts as soon as a dialog has closed', async () => {
  const { page, sandbox, matches } = await player();
  await pick(page, matches[0]!);
  await openBetslip(page);
  const place = await middleOf(PANEL.button(page));
  const keep = button(PANEL.placed(page), 'manter seleções');
  await press(page, place);
  await see(keep);
  await press(page, await middleOf(keep));
  // Follows without a pause. The point differs from that of the last press, so it has to place a
  // second bet, which the two stakes of 10 prove.
  await press(page, place);
  await keep.waitFor();
  expect(await paidStakes(sandbox)).toEqual([10, 10]);
});

it('picks are removed by quick presses at one place', async () => {
  const { page, matches } = await player();
  await pick(page, ...matches.slice(0, 3));
  await openBetslip(page);
  const remove = page.getByRole('button', { name: 'remover ' });
  await see(remove.first());
  const place = await middleOf(remove.first());
  // Three picks are there at first, so two and then one are left. The next pick has to move up to
  // the same place, and the loop stops while the betslip still has one.
  for (let left = 2; left > 0; left--) {
    await press(page, place);
    await pause(300);
    expect(await remove.count()).toBe(left);
  }
});

it('what was scrolled to the place of the last press takes one at once', async () => {
  const { page, sandbox } = await visitor(undefined, { user: 'marina', size: '1100x800' });
  await sandbox.post('world', { live: 40, markets: 9 });
  await page.goto('/br/ao vivo/', { waitUntil: 'domcontentloaded' });
  const choices = page.locator('.odds');
  const chosen = page.locator('.odds.is-active');
  // Scrolling changes only the height, so both odds have to stand in one column for the same place
  // to hit them.
  const [first, next] = [choices.nth(9), choices.nth(15)];
  const place = await middleOf(first);
  await press(page, place);
  await chosen.waitFor();
  // Scrolls by the distance between the two: with the first at 300 and the next at 520 the wheel
  // turns by 220.
  await page.mouse.wheel(0, (await middleOf(next)).y - place.y);
  // The wheel call does not wait for the scrolling to end. Rounding allows for parts of a pixel.
  await expect.poll(async () => Math.round((await middleOf(next)).y - place.y)).toBe(0);
  await press(page, place);
  await expect.poll(() => chosen.count()).toBe(2);
});

it('odds that have just moved refuse one press, and take the next', async () => {
  const { page, sandbox } = await visitor(undefined, { user: 'marina' });
  await sandbox.post('world', { live: 40, markets: 9 });
  const matches = (await sandbox.get<Match[]>('matches')).filter(({ state }) => state.is_live);
  await page.goto('/br/ao vivo/', { waitUntil: 'domcontentloaded' });
  await odds(page, matches[0]!).first().waitFor();
  // What holds the rows comes after the first page.
  await page.waitForTimeout(3000);
  const choice = page.locator('match-row').nth(5).locator('.odds').first();
  // Holds on to the element itself. The locator counts rows, and would point to another one as
  // soon as a row above is gone.
  const wanted = await choice.elementHandle();
  let isRefused = false;
  while (!isRefused) {
    const { y } = (await wanted!.boundingBox())!;
    const ending = await page.locator('match-row').first().innerText();
    // Finds which match the first row shows by looking for its home name in the text of the row.
    // Closing that match takes the row away and moves the wanted odds.
    const match = matches.find(({ home }) => ending.includes(home[0]!))!;
    await waitUntilFollowed(sandbox, match);
    await sandbox.patch(`matches/${match.match_id}`, { status: 'closed' });
    // Watches the position in the page, frame by frame, so that the press can follow the movement
    // as closely as possible.
    await wanted!.evaluate(async (element, former) => {
      while (element.getBoundingClientRect().y === former) {
        await new Promise(requestAnimationFrame);
      }
    }, y);
    const { x, y: top, width, height } = (await wanted!.boundingBox())!;
    const place = { x: x + width / 2, y: top + height / 2 };
    await press(page, place);
    await pause(450);
    // A busy machine presses too late now and then.
    isRefused = !(await wanted!.evaluate((element) => element.matches('.is-active')));
    await press(page, place);
    await expect.poll(() => page.locator('.odds.is-active').count()).toBe(isRefused ? 1 : 0);
  }
});

it('the tabs of a match follow each other as quickly as they are pressed', async () => {
  const { page, sandbox, matches } = await player();
  await sandbox.post('world', { live: 3, markets: 30 });
  await page.goto(`/br/match-quick/${matches[0]!.match_id}`);
  const [tab, next] = [button(page, 'Escanteios'), button(page, 'Handicap')];
  await see(tab);
  await press(page, await middleOf(tab));
  // Their strip has moved by then.
  await pause(400);
  // Measured only now, since the strip's movement has shifted the tab.
  await press(page, await middleOf(next));
  await next.and(page.locator('.is-active')).waitFor();
});

it('the ticket takes a press soon after a slow operator has answered', async () => {
  const { page, sandbox, matches } = await player();
  await pick(page, matches[0]!);
  await openBetslip(page);
  // The answer takes longer than the pause after it. What has to count is the time since the
  // ticket came, not since the button was pressed.
  await planAnswer(sandbox, { delay: 700 });
  await press(page, await middleOf(PANEL.button(page)));
  const keep = button(PANEL.placed(page), 'manter seleções');
  await see(keep);
  await pause(500);
  await press(page, await middleOf(keep));
  await keep.waitFor({ state: 'detached' });
});

it('a question that has just come follows a finger at once', async () => {
  // The low screen makes the question taller than its room, so that it has something to scroll.
  const { page } = await visitor('/br/ajuda/', { user: 'iracema', size: '390x400' });
  const finger = await page.context().newCDPSession(page);
  const question = dialog(page, 'Vamos manter contato');
  await question.waitFor();
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...heights: readonly number[]) =>
    finger.send('Input.dispatchTouchEvent', { type, touchPoints: heights.map((y) => ({ x: 195, y })) });
  await touch('touchStart', 300);
  // Seven moves lead the finger from 290 up to 170. They start as soon as the question is there,
  // without a pause.
  for (let y = 290; y > 150; y -= 20) {
    await touch('touchMove', y);
  }
  await touch('touchEnd');
  await expect.poll(() => question.evaluate(({ scrollTop }) => scrollTop)).toBeGreaterThan(0);
});

it("the way out of a kiosk's search stands where the search was opened, and no money is paid out there", async () => {
  const { page, money, insert } = await kiosk();
  await insert(50);
  await money.filter({ hasText: '50.00' }).waitFor();
  const search = dialog(page, 'Busca');
  await button(page, 'Buscar').click();
  await see(search);
  // Only one place is measured. The second press there must open the search again, which proves
  // that its opener stands at the same point.
  const place = await middleOf(button(search, 'Fechar'));
  await press(page, place);
  await search.waitFor({ state: 'detached' });
  await pause(1000);
  await press(page, place);
  await see(search);
});

// A browser goes back in its history, while the phone's button reaches the page as an event on the
// document.
it.each([
  ['browser', (page: Page) => page.goBack()],
  ['phone', (page: Page) => page.evaluate(() => document.dispatchEvent(new Event('backbutton')))],
] as const)("a press counts as soon as the %s's back button has closed the betslip", async (_, goBack) => {
  const { page, matches } = await player();
  await pick(page, matches[0]!, matches[1]!);
  const choice = odds(page, matches[2]!).first();
  // Measured before the betslip opens, while the odds are not covered.
  const point = await middleOf(choice);
  await openBetslip(page);
  // The press that has opened it counts no more.
  await pause(800);
  await goBack(page);
  await page.locator('betslip-panel').waitFor({ state: 'detached' });
  await press(page, point);
  await choice.and(page.locator('.is-active')).waitFor();
});

it('odds just above the card of their pick are taken back at once', async () => {
  const { page, matches } = await player();
  const choice = odds(page, matches[0]!).first();
  const card = quickBet(page);
  await choice.click();
  await card.waitFor();
  const [{ y, height }, { y: top }] = [(await choice.boundingBox())!, (await card.boundingBox())!];
  await choice.click();
  const { width, height: screen } = page.viewportSize()!;
  // Puts the top of the card right at the lower edge of the odds. On a screen of 844 with the
  // card's top at 700 and odds from 300 to 340, the new height is 484: the card needs 144, so it
  // begins at 340. Rounding up keeps it from reaching over the odds.
  await page.setViewportSize({ width, height: Math.ceil(screen - top + y + height) });
  const point = await middleOf(choice);
  await press(page, point);
  await card.waitFor();
  // Comes as soon as the card is shown, at the unchanged place of the odds, and has to count.
  await press(page, point);
  await card.waitFor({ state: 'detached' });
});

it('a key that is held down closes a dialog, and does not press the button that has the focus then', async () => {
  const { page } = await cashOuts();
  const opener = page.getByRole('button', { name: 'pagamento possível' }).first();
  const explanation = page.getByRole('dialog', { name: 'como são calculados' });
  await opener.press('Enter');
  // The dialog itself must have the focus first, so that Tab leads to a control inside it.
  await explanation.and(page.locator(':focus')).waitFor();
  await page.keyboard.press('Tab');
  await page.keyboard.down('Enter');
  await opener.and(page.locator(':focus')).waitFor();
  // Pressing a key again without releasing it sends repeats, as a held key does. The focus is back
  // on the opener by then, and a repeat taken for a new press would open the explanation again.
  for (let repeats = 0; repeats < 20; repeats++) {
    await page.keyboard.down('Enter');
  }
  await page.keyboard.up('Enter');
  expect(await explanation.count()).toBe(0);
  // A press of its own still opens it, so the opener was not simply left dead.
  await opener.click();
  await explanation.waitFor();
});
