/*
 * Checks that a bet is sent and paid as often as the user meant it, whatever happens to the
 * answer, the sign-in, the odds or the page. `player` supplies a page, a sandbox and matches; a
 * `WayOfPlacing` picks, opens and presses, which lets one test run for several parts of the site.
 * `planAnswer` decides beforehand how the operator answers. In the end `placements` counts the
 * requests that arrived and `paidStakes` the money taken, and the two differ when a bet is refused
 * or its answer is lost.
 */
import type { Page } from 'playwright-core';
import {
  answerOddsQuestion,
  KEYPAD,
  keypad,
  paidStakes,
  PANEL,
  pick,
  placements,
  planAnswer,
  player,
  pressKeys,
  stakeField,
  typeStake,
  QUICK_BET,
  quickBet,
  quickStake,
  STREAM_KEYPAD,
  type WayOfPlacing,
} from './betslip';
import type { Controls } from './controls';
import { FIRST_GENERATION, SECOND_GENERATION, type Offer } from './offers';
import { breakDown, changeWaits } from './page-conditions';
import { signOut } from './sign-in-dialog';

/** Every way to place a bet has to hold to the same. */
const WAYS: readonly WayOfPlacing[] = [PANEL, KEYPAD, QUICK_BET, STREAM_KEYPAD];
/** Without a user the keypad only sets the stake. */
const WAYS_OF_GUESTS = [PANEL, QUICK_BET];

/**
 * The words for a bet whose fate the page does not know: it may have been taken or not. Tests find
 * the dialog by them.
 */
const UNKNOWN = 'Houve um problema de conexão durante o processamento das apostas.';
const ticket = PANEL.placed;
const processing = PANEL.processing;
const picked = (page: Page) => page.locator('.odds.is-active');
const balance = (page: Page) => page.locator('.header').getByText(' BRL');
const notice = (page: Page, words: string) => page.locator('mat-snack-bar-container').getByText(words);
const wayIn = (page: Page) => page.getByRole('button', { name: 'Bilhete de aposta' });
const close = { name: 'fechar', exact: true };

async function fillInSignIn(page: Page): Promise<void> {
  await page.getByLabel('email or username').fill('marina');
  await page.getByLabel('senha', { exact: true }).fill('sandbox-1');
  await page.keyboard.press('Enter');
}

/** Until the operator has the bet: it leaves a moment after the press. */
async function arrival(sandbox: Controls, offer?: Offer): Promise<void> {
  await expect.poll(() => placements(sandbox, offer)).toHaveLength(1);
}

/** In the first generation the same betslip asks other addresses. */
const PLACES = [
  ...WAYS.map((way) => ({ way, name: way.name, offer: SECOND_GENERATION })),
  ...WAYS_OF_GUESTS.map((way) => ({ way, name: `${way.name} in the first generation`, offer: FIRST_GENERATION })),
];

describe.each(PLACES)('a bet placed by $name', ({ way, offer }) => {
  it('is one, however often the button is pressed and however slow the answer is, and leaves the betslip', async () => {
    const { page, sandbox, matches } = await player({ user: 'marina', ...offer });
    await way.pick(page, matches[0]!);
    await way.open(page, '12.5');
    // The bet is carried out at once while its answer hangs until `answers/release`. The plan has
    // to stand before the press that it applies to.
    await planAnswer(sandbox, { carriedOut: 'first', hang: true }, offer);
    // Three clicks in one go inside the page, with no time between them for the button to be
    // redrawn as disabled. Separate clicks by Playwright would wait for the button each time and
    // could miss a double bet.
    await way.button(page).evaluate((element: HTMLElement) => [1, 2, 3].forEach(() => element.click()));
    await way.processing(page).waitFor();
    await arrival(sandbox, offer);

    await sandbox.post('answers/release');
    await way.placed(page).waitFor();
    await way.processing(page).waitFor({ state: 'detached' });
    // The panel and the keypad end in a ticket that has to be closed. With the other ways the pick
    // must leave without a further step.
    if (way === PANEL || way === KEYPAD) {
      await ticket(page).getByRole('button', close).click();
    }
    await picked(page).waitFor({ state: 'detached' });
    // 250 - 12.5 = 237.5. The balance need only be attached, as it may be covered or hidden.
    await balance(page).filter({ hasText: '237.5 BRL' }).waitFor({ state: 'attached' });
    expect(await placements(sandbox, offer)).toHaveLength(1);
    expect(await paidStakes(sandbox)).toEqual([12.5]);
  });

  it('may have been taken when the connection breaks: the user is sent to look, and told if it was found', async () => {
    const { page, sandbox, matches } = await player({ user: 'marina', ...offer });
    await way.pick(page, matches[0]!);
    // Sends a bet and cuts its answer off. The user gets the same dialog whether the operator took
    // the bet or not, and the page must not claim that it was cancelled.
    const lose = async (carriedOut: string): Promise<void> => {
      await way.open(page);
      await planAnswer(sandbox, { carriedOut, cut: 5 }, offer);
      await way.button(page).click();
      await page.getByRole('dialog').filter({ hasText: UNKNOWN }).getByRole('button', close).click();
      await way.processing(page).waitFor({ state: 'detached' });
      expect(await page.getByText('aposta cancelada').count()).toBe(0);
    };
    await lose('never');
    // The bet was not carried out, so the pick stays and can be sent again.
    expect([await picked(page).count(), await paidStakes(sandbox)]).toEqual([1, []]);
    await lose('first');
    await notice(page, 'aposta foi feita').waitFor();
    await picked(page).waitFor({ state: 'detached' });
    // Two requests arrived but only the second was paid. The empty objects match any placement, so
    // that part of the comparison checks the number alone.
    expect([await placements(sandbox, offer), await paidStakes(sandbox)]).toMatchObject([[{}, {}], [10]]);
  });

  it('is not taken on a market that was suspended unseen, and the pick stays', async () => {
    const { page, sandbox, matches } = await player({ user: 'marina', ...offer });
    await way.pick(page, matches[0]!);
    await way.open(page);
    // `silent` keeps the page from hearing of it, so the button still offers the bet and the
    // refusal has to come with the answer.
    await sandbox.patch(`markets/${matches[0]!.markets[0]!.market_id}`, { status: 'suspended', silent: true });
    await way.button(page).click();
    await page.getByText('A seleção está suspensa').filter({ visible: true }).first().waitFor();
    await way.processing(page).waitFor({ state: 'detached' });
    expect([await picked(page).count(), await paidStakes(sandbox)]).toEqual([1, []]);
  });
});

it.each([QUICK_BET, STREAM_KEYPAD])(
  'sends the bet of each press on $name, also when the browser is slow to say that no other window sends it',
  async (way) => {
    const { page, sandbox, matches } = await player();
    // Wraps the browser's lock request so that the first lock granted tells its holder eight
    // seconds late; `time` is set to 0 before the wait, so later ones are not held up. The lock is
    // already held during the delay. `bind` is needed because the browser's method fails when
    // called without its object, and the wrapper expects the form with options.
    await page.addInitScript(() => {
      const request = navigator.locks.request.bind(navigator.locks);
      let time = 8000;
      const tellLate = (name: string, options: LockOptions, hold: LockGrantedCallback<unknown>) =>
        request(name, options, async (lock) => {
          const wait = time;
          time = 0;
          await new Promise((resolve) => setTimeout(resolve, wait));
          return hold(lock);
        });
      Object.assign(navigator.locks, { request: tellLate });
    });
    // An init script does not reach a page that is already loaded, so the wrapper takes effect
    // with this reload.
    await page.reload();
    await way.pick(page, matches[0]!);
    await way.open(page);
    await planAnswer(sandbox, { carriedOut: 'never', cut: 5 });
    await way.button(page).click();
    await page.getByRole('dialog').filter({ hasText: UNKNOWN }).getByRole('button', close).click();
    await way.open(page);
    await way.button(page).click();
    await way.placed(page).waitFor();
    // Both presses were sent, but the first was never carried out. A single placement would mean
    // that the second press had been swallowed or taken for the first.
    expect([(await placements(sandbox)).length, await paidStakes(sandbox)]).toEqual([2, [10]]);
  },
);

it.each([...WAYS_OF_GUESTS, STREAM_KEYPAD])(
  'places the bet of a guest by $name after the sign-in that it asked for, as it stood at the press',
  async (way) => {
    // An empty object leaves the user out, so this player is a guest.
    const { page, sandbox, matches } = await player({});
    await way.pick(page, matches[0]!);
    // 20 differs from the 10 that a bet has when no stake is given, so the result shows that the
    // stake outlived the sign-in.
    await way.open(page, '20');
    await way.button(page).click();
    await fillInSignIn(page);
    await way.placed(page).waitFor();
    expect([await placements(sandbox), await paidStakes(sandbox)]).toMatchObject([[{}], [20]]);
  },
);

it.each(WAYS_OF_GUESTS)(
  'does not place the bet of a guest by $name at a later sign-in when they have given up the first',
  async (way) => {
    const { page, sandbox, matches } = await player({});
    await way.pick(page, matches[0]!);
    await way.open(page);
    await way.button(page).click();
    await page.getByRole('dialog', { name: 'Login' }).getByRole('button', { name: 'Fechar' }).click();
    await page.getByRole('dialog', { name: 'Login' }).waitFor({ state: 'detached' });
    await page.goto('/br/ao vivo/(modal:login-mobile)');
    await fillInSignIn(page);
    // The balance and then the button are awaited before the count. Checked at once, the list
    // would be empty even if the abandoned bet were about to leave.
    await balance(page).filter({ hasText: '250 BRL' }).waitFor();
    await way.open(page);
    await way.button(page).waitFor();
    expect(await placements(sandbox)).toEqual([]);
  },
);

it.each(WAYS_OF_GUESTS)('tells a guest that $name has sent nothing when no balance comes', async (way) => {
  const { page, sandbox, matches } = await player({});
  await changeWaits(page, 30_000, 5000);
  // The page was loaded before the waits were changed, so it is loaded again to run with them.
  await page.reload();
  await way.pick(page, matches[0]!);
  await way.open(page);
  // Only the balance breaks down, after the betslip is open and before the sign-in asks for it.
  // `mend` puts it right again for the second attempt.
  const mend = await breakDown(page, '/op/wallet/api/user/get-balance/');
  await way.button(page).click();
  await fillInSignIn(page);
  await way.processing(page).waitFor();
  const refusal = page.getByRole('dialog', { name: 'aposta cancelada' });
  await refusal.getByText('Nada foi enviado').waitFor();
  // Nothing reached the operator, so the message is true and another press can not place the bet
  // twice.
  expect([await way.processing(page).count(), await placements(sandbox)]).toEqual([0, []]);
  mend();
  await refusal.getByRole('button', close).click();
  await way.button(page).click();
  await way.placed(page).waitFor();
  expect(await paidStakes(sandbox)).toEqual([10]);
});

it.each([
  ['aposta foi feita', false],
  ['aposta cancelada. Cotações foram alteradas', true],
])('tells by a notice "%s" whoever had a dialog before the line that said so', async (words, isRefused) => {
  const { page, sandbox, matches } = await player({ edition: 'android' });
  const [selection] = await pick(page, matches[0]!);
  await QUICK_BET.open(page);
  if (isRefused) {
    await sandbox.patch(`selections/${selection!.selection_id}`, { decimal: 7, silent: true });
  }
  await QUICK_BET.button(page).click();
  await fillInSignIn(page);
  const dialog = page.getByRole('dialog').filter({ hasText: 'escolha um novo método de login' });
  await dialog.waitFor();
  const line = page.locator('fast-bet-outcome');
  // The line carries just the part before the full stop: `aposta cancelada` in the second case.
  // The first text has no full stop and is used whole.
  await line.filter({ hasText: words.split('.')[0]! }).waitFor();
  await line.waitFor({ state: 'detached' });
  // The line has come and gone under the dialog, where the user could not read it. The notice
  // waits until the dialog is closed and then gives the full words.
  expect(await notice(page, words).count()).toBe(0);
  await dialog.getByRole('button', { name: 'Fechar' }).click();
  await notice(page, words).waitFor();
});

describe('a bet placed by the panel', () => {
  const { open, button } = PANEL;

  it('can be placed once more when its selections are kept', async () => {
    const { page, sandbox, matches } = await player();
    await pick(page, matches[0]!);
    await open(page);
    await button(page).click();
    await ticket(page).getByText('10.00 BRL').waitFor();
    await ticket(page).getByRole('button', { name: 'manter seleções' }).click();
    expect(await picked(page).count()).toBe(1);
    await button(page).click();
    await ticket(page).getByRole('button', close).waitFor();
    expect(await paidStakes(sandbox)).toEqual([10, 10]);
  });

  it('is told of by its ticket alone: the next pick can be placed at once', async () => {
    const { page, sandbox, matches } = await player();
    // With the page's clock in the test's hands, `runFor` can play a second of its timers below.
    // It is installed before the bet so that timers set by the bet obey it.
    await page.clock.install();
    await pick(page, matches[0]!);
    await open(page);
    await button(page).click();
    await ticket(page).getByRole('button', close).click();
    await pick(page, matches[1]!);
    await quickBet(page).waitFor();
    // A line about a bet comes in late.
    await page.clock.runFor(1000);
    // By now a late line would have appeared beside the quick bet of the second pick, although the
    // ticket has already told of the first.
    expect(await page.getByText('aposta foi feita', { exact: true }).count()).toBe(0);
    await QUICK_BET.button(page).click();
    await QUICK_BET.placed(page).waitFor();
    expect(await paidStakes(sandbox)).toEqual([10, 10]);
  });

  // The unseen change is silent and hits a user who is signed in. The other happens openly between
  // a guest's press and the sign-in, so the bet waiting for that sign-in must stop and ask.
  it.each(['while the user signs in', 'unseen'])('waits for the user when the odds change %s', async (moment) => {
    const isUnseen = moment === 'unseen';
    const { page, sandbox, matches } = await player(isUnseen ? undefined : {});
    const [selection] = await pick(page, matches[0]!);
    const setOdds = (decimal: number) =>
      sandbox.patch(`selections/${selection!.selection_id}`, { decimal, silent: isUnseen });
    await open(page);
    if (isUnseen) {
      await setOdds(7);
    }
    // Where "confirmar" will stand.
    const { x, y, width, height } = (await button(page).boundingBox())!;
    // The press lands three quarters along the button: at 200 px wide, 150 px from its left edge.
    // The box is measured beforehand, because the later tap goes to the same spot on the screen
    // whatever stands there by then.
    await button(page).click({ position: { x: width * 0.75, y: height / 2 } });
    if (!isUnseen) {
      await setOdds(7);
      await fillInSignIn(page);
    }
    await page.getByText('Uma ou mais taxas foram modificadas').waitFor();
    // A second tap on the button that stood there accepts nothing.
    await page.mouse.click(x + width * 0.75, y + height / 2);
    await page.locator('betslip-rate').filter({ hasText: '7' }).waitFor();
    expect(await paidStakes(sandbox)).toEqual([]);

    await button(page).filter({ hasText: 'confirmar' }).click();
    // The stake of 10 at the accepted odds of 7 gives 70.00.
    await ticket(page).getByText('70.00 BRL').waitFor();
    expect(await paidStakes(sandbox)).toEqual([10]);
  });

  it('is refused with a word about it and a way on, and the picks stay', async () => {
    const { page, sandbox, matches } = await player();
    await pick(page, matches[0]!);
    await open(page);
    const refuse = async (code: number | string): Promise<void> => {
      // The code is repeated in `detail`, so a dialog that shows it can be matched to the refusal
      // just planned.
      await planAnswer(sandbox, { status: 400, body: { code, title: 'Recusada', detail: `Motivo: ${code}` } });
      await button(page).click();
    };
    // For these two codes the page has its own words and shows them in place of the title and
    // detail that came with the answer.
    await refuse(5013);
    await page.getByText('Ao menos uma aposta está abaixo do limite mínimo.').waitFor();
    await refuse('LossLimitReached');
    await page.getByText('O usuário excedeu o limite de perda.').waitFor();

    // These codes open a dialog with the operator's own title and detail. Each row names the
    // button that leads on and the start of the address it must reach; the space is encoded
    // because `pathname` gives it that way. The betslip is opened anew in each round, from the
    // page where the last one ended.
    for (const [code, next, address] of [
      ['Conflict', 'fechar', '/br/ao%20vivo/'],
      ['InsufficientFunds', 'depósito', '/br/pagamentos/'],
      ['WalletBlocked', 'suporte', '/br/ajuda/'],
    ] as const) {
      await open(page);
      await refuse(code);
      const dialog = page.getByRole('dialog', { name: 'Recusada' });
      await dialog.getByText(`Motivo: ${code}`).waitFor();
      await dialog.getByRole('button', { name: next, exact: true }).click();
      await page.waitForURL((url) => url.pathname.startsWith(address));
    }
    // The last round ended on the help page. The way into the betslip is still there, so the picks
    // have outlived every refusal.
    await wayIn(page).waitFor();
    expect(await paidStakes(sandbox)).toEqual([]);
  });

  it('is never one whose stake the user has just taken out', async () => {
    const { page, sandbox, matches } = await player();
    await pick(page, matches[0]!);
    await open(page);
    // A 5 is typed and taken out again, which leaves the field empty while the keypad is open.
    await pressKeys(page, stakeField(page), '5<');
    // The element is clicked from inside the page, past Playwright's checks, since the open keypad
    // may lie over the button.
    await button(page).evaluate((element: HTMLElement) => element.click());
    await keypad(page).getByRole('button', { name: 'fechar' }).click();
    // Closing the keypad without a stake brings back the former 10.00, and only then may a press
    // send a bet.
    await stakeField(page).filter({ hasText: '10.00' }).waitFor();
    expect(await placements(sandbox)).toEqual([]);
    await button(page).click();
    await ticket(page).waitFor();
  });
});

describe('a bet placed by the quick bet', () => {
  const { open, button, placed } = QUICK_BET;

  it('is refused with a word about it when the odds have changed, and the next press takes those of now', async () => {
    const { page, sandbox, matches } = await player();
    const [selection] = await pick(page, matches[0]!);
    await open(page, '20');
    await sandbox.patch(`selections/${selection!.selection_id}`, { decimal: 7, silent: true });
    await button(page).click();
    await quickBet(page).getByText('Cotações foram alteradas').waitFor();
    expect(await paidStakes(sandbox)).toEqual([]);
    // 20 at odds of 7 would pay 140.00. The quick bet has to show the new sum before the next
    // press, which accepts it.
    await quickBet(page).getByText('140.00 BRL').waitFor();
    await button(page).click();
    await placed(page).waitFor();
    expect(await paidStakes(sandbox)).toEqual([20]);
    await picked(page).waitFor({ state: 'detached' });
    await pick(page, matches[1]!);
    // The stake of 20 belonged to the bet just placed; the next pick begins at 10.00 again.
    await quickStake(page).filter({ hasText: '10.00 BRL' }).waitFor();
  });

  it('takes its stake from the keypad, and none that was taken out there', async () => {
    const { page, sandbox, matches } = await player();
    await pick(page, matches[0]!);
    await pressKeys(page, quickStake(page), '5<');
    const place = keypad(page).getByRole('button', { name: 'fazer aposta' });
    await expect.poll(() => place.isDisabled()).toBe(true);
    await keypad(page).getByRole('button', { name: 'fechar' }).click();
    await quickStake(page).filter({ hasText: '10.00 BRL' }).waitFor();
    await typeStake(page, '6', quickStake(page));
    // A stake that was typed and kept has to survive the reload, unlike the one taken out before.
    await page.reload();
    await quickStake(page).filter({ hasText: '6.00 BRL' }).waitFor();
    await pressKeys(page, quickStake(page), '4.35');
    await place.click();
    await placed(page).waitFor();
    // 4.35 has no exact binary form: times 100 it comes to 434.99999999999994. Cutting that off to
    // whole cents would send 4.34.
    expect(await paidStakes(sandbox)).toEqual([4.35]);
  });
});

it.each([PANEL, QUICK_BET])('is not placed by $name when the dialog above it is closed with two taps', async (way) => {
  const { page, sandbox, matches } = await player();
  await pick(page, matches[0]!);
  await way.open(page);
  await planAnswer(sandbox, { carriedOut: 'never', cut: 5 });
  await way.button(page).click();
  const dialog = page.getByRole('dialog').filter({ hasText: UNKNOWN });
  // The first tap closes the dialog, and the second lands on the same spot, where the betslip's
  // button may lie beneath.
  await dialog.getByRole('button', close).dblclick();
  await dialog.waitFor({ state: 'hidden' });
  // The button must be ready again before the count: a bet sent by the second tap would have had
  // its chance by then.
  await expect.poll(() => way.button(page).isEnabled()).toBe(true);
  expect(await placements(sandbox)).toHaveLength(1);
  await way.button(page).click();
  await way.placed(page).waitFor();
  expect(await paidStakes(sandbox)).toEqual([10]);
});

it('leaves nothing to place again when the betslip is closed before the ticket comes', async () => {
  const { page, sandbox, matches } = await player();
  await pick(page, matches[0]!);
  await PANEL.open(page);
  await planAnswer(sandbox, { carriedOut: 'first', hang: true });
  await PANEL.button(page).click();
  await processing(page).waitFor();
  await arrival(sandbox);
  // This event is how a Cordova app hears of the device's back key. It closes the panel while the
  // answer still hangs.
  await page.evaluate(() => document.dispatchEvent(new Event('backbutton')));
  await page.locator('betslip-panel').waitFor({ state: 'detached' });
  await pick(page, matches[1]!);
  await page.getByText('a aposta está sendo processada').waitFor();
  await wayIn(page).waitFor();
  await sandbox.post('answers/release');

  await notice(page, 'aposta foi feita').waitFor();
  // Only the first pick belonged to the bet, so it goes and the second, made in the meantime,
  // stays.
  await expect.poll(() => picked(page).count()).toBe(1);
  expect(await QUICK_BET.placed(page).count()).toBe(0);
  await PANEL.open(page);
  // The panel must open ready for the second pick, with no ticket or progress left from the first
  // bet.
  expect([await ticket(page).count(), await processing(page).count()]).toEqual([0, 0]);
  await PANEL.button(page).click();
  await ticket(page).waitFor();
  expect(await paidStakes(sandbox)).toEqual([10, 10]);
});

// `void` drops the response that `reload` resolves to, so that all three ways of leaving share one
// type.
it.each<[string, WayOfPlacing, (page: Page) => Promise<void>]>([
  ['the panel, and loads the page again', PANEL, async (page) => void (await page.reload())],
  ['the quick bet, and loads the page again', QUICK_BET, async (page) => void (await page.reload())],
  ['the quick bet, and signs out', QUICK_BET, signOut],
])('takes the picks away when the user comes back whose bet was on its way from %s', async (_, way, leave) => {
  const { page, sandbox, matches } = await player();
  await pick(page, matches[0]!);
  await way.open(page);
  await planAnswer(sandbox, { carriedOut: 'first', hang: true });
  await way.button(page).click();
  await way.processing(page).waitFor();
  await arrival(sandbox);
  await leave(page);
  await sandbox.post('answers/release');
  // After signing out, the fate of the bet can only be looked up once the user is back. The next
  // press asks for the sign-in, and must then end in the dialog and not in a second bet.
  if (leave === signOut) {
    await way.open(page);
    await way.button(page).click();
    await fillInSignIn(page);
    await page.getByRole('dialog').filter({ hasText: UNKNOWN }).getByRole('button', close).click();
  }
  await notice(page, 'aposta foi feita').waitFor();
  await picked(page).waitFor({ state: 'detached' });
  await wayIn(page).waitFor({ state: 'detached' });
  // One stake and one placement: the press after the sign-in has sent nothing.
  expect([await paidStakes(sandbox), await placements(sandbox)]).toMatchObject([[10], [{}]]);
});

it.each([PANEL, QUICK_BET])('tells once of the bet by $name whose answer came during a reload', async (way) => {
  const { page, sandbox, matches } = await player();
  await pick(page, matches[0]!);
  await way.open(page);
  await planAnswer(sandbox, { hang: true });
  await way.button(page).click();
  await arrival(sandbox);
  let load!: () => void;
  // The executor runs at once, so `load` is set before anything can call it. Until it is called,
  // the route holds back the new document and the old page stays alive to receive the answer.
  const mayLoad = new Promise<void>((resolve) => (load = resolve));
  await page.route(/ao%20vivo/, async (route) => {
    await mayLoad;
    await route.continue();
  });
  // Not awaited here: the reload can not end before `load()`, and the answer has to be released in
  // between.
  const reload = page.reload();
  await sandbox.post('answers/release');
  await expect.poll(() => paidStakes(sandbox)).toEqual([10]);
  // The leaving page has heard of it, and takes the pick out.
  await page.waitForTimeout(500);
  load();
  await reload;
  await notice(page, 'aposta foi feita').waitFor();
  // As long as it takes to read it.
  await page.waitForTimeout(1200);
  // The second reload is the actual check: the notice has been shown long enough to count as read
  // and must not come back.
  await page.reload();
  await balance(page).filter({ hasText: '240 BRL' }).waitFor();
  expect([await notice(page, 'aposta foi feita').count(), await picked(page).count()]).toEqual([0, 0]);
});

it('tells no more of a quick bet after a reload once the next one was refused', async () => {
  const { page, sandbox, matches } = await player();
  await pick(page, matches[0]!);
  await QUICK_BET.open(page);
  await QUICK_BET.button(page).click();
  await QUICK_BET.placed(page).waitFor();
  // The refusal of this second bet is now the latest news, and the reload must not fall back on
  // the success before it.
  const [next] = await pick(page, matches[1]!);
  await sandbox.patch(`selections/${next!.selection_id}`, { decimal: 7, silent: true });
  await QUICK_BET.button(page).click();
  await quickBet(page).getByText('Cotações foram alteradas').waitFor();
  await page.reload();
  // 250 - 10 = 240: the first bet was paid and the refused one was not.
  await balance(page).filter({ hasText: '240 BRL' }).waitFor();
  // A notice comes a moment after its user.
  await page.waitForTimeout(500);
  expect(await notice(page, 'aposta foi feita').count()).toBe(0);
});

it('tells of a bet by a notice when its ticket has come just as the user went back', async () => {
  const { page, matches } = await player();
  await pick(page, matches[0]!);
  await PANEL.open(page);
  await PANEL.button(page).click();
  await ticket(page).waitFor();
  // Going back at once leaves no time to read the ticket, so the notice has to take over.
  await page.goBack();
  await ticket(page).waitFor({ state: 'detached' });
  await notice(page, 'aposta foi feita').waitFor();
});

it('sends the user to look whose bet was on its way when the page was loaded again, and is not among theirs', async () => {
  const { page, sandbox, matches } = await player();
  await pick(page, matches[0]!);
  await PANEL.open(page);
  // The request arrives but is never carried out. The reload comes before the release, so the new
  // page has to find out for itself that the bet does not exist.
  await planAnswer(sandbox, { carriedOut: 'never', hang: true });
  await PANEL.button(page).click();
  await processing(page).waitFor();
  await arrival(sandbox);
  await page.reload();
  await sandbox.post('answers/release');

  await PANEL.open(page);
  // This press sends no new bet. The earlier one is still unsettled, and the user is first sent to
  // look; only the press after the dialog places a bet.
  await PANEL.button(page).click();
  await page.getByRole('dialog').filter({ hasText: UNKNOWN }).getByRole('button', close).click();
  await processing(page).waitFor({ state: 'detached' });
  expect(await paidStakes(sandbox)).toEqual([]);
  await PANEL.open(page);
  await PANEL.button(page).click();
  await ticket(page).waitFor();
  expect(await paidStakes(sandbox)).toEqual([10]);
});

it('has one betslip in all windows: what one adds, sends or places holds in the others', async () => {
  const { page, sandbox, matches } = await player();
  // A page of the same browser context shares cookies and storage with the first, as two windows
  // of one user do.
  const other = await page.context().newPage();
  await other.goto('/br/ao vivo/');
  await pick(page, matches[0]!);
  await picked(other).waitFor();
  await pick(other, matches[1]!);
  await expect.poll(() => picked(page).count()).toBe(2);

  await PANEL.open(other);
  await PANEL.open(page);
  await planAnswer(sandbox, { hang: true });
  await PANEL.button(page).click();
  await processing(page).waitFor();
  await arrival(sandbox);
  // The bet from the first window is still unanswered. The second window has the same picks and an
  // open panel, and must refuse to send them again.
  await PANEL.button(other).click();
  await other.getByRole('dialog').filter({ hasText: UNKNOWN }).waitFor();
  await sandbox.post('answers/release');
  await ticket(page).waitFor();
  await picked(other).waitFor({ state: 'detached' });
  expect([await paidStakes(sandbox), await placements(sandbox)]).toMatchObject([[10], [{}]]);
});

it.each([PANEL, QUICK_BET])('sends by $name the odds that stood there when the finger came down', async (way) => {
  const { page, sandbox, matches } = await player();
  const [selection] = await pick(page, matches[0]!);
  const setOdds = (decimal: number) => sandbox.patch(`selections/${selection!.selection_id}`, { decimal });
  await PANEL.open(page);
  // Not silent, so the page learns of 6 and asks about it. Once that is answered, 6 is the rate
  // the user has accepted.
  await setOdds(6);
  await answerOddsQuestion(page);
  // The panel was needed to answer the question. For the quick bet it has to be closed again
  // first.
  if (way === QUICK_BET) {
    await page.evaluate(() => document.dispatchEvent(new Event('backbutton')));
    await way.open(page);
  }
  // Press and release are split so that the odds can change under the finger. The release waits
  // until 10 * 1.2 = 12.00 is on the screen, which proves that the page already knows the new
  // rate.
  await way.button(page).hover();
  await page.mouse.down();
  await setOdds(1.2);
  await page.getByText('12.00 BRL').filter({ visible: true }).first().waitFor();
  await page.mouse.up();
  await expect.poll(async () => (await placements(sandbox)).length).toBe(1);
  await way.processing(page).waitFor({ state: 'detached' });
  // The bet went out with 6 while the operator had 1.2, so it was refused. Had the page sent the
  // new rate unasked, the stake would have been paid.
  expect(await paidStakes(sandbox)).toEqual([]);
});

it.each([PANEL, QUICK_BET])(
  'does not bring back what $name has just placed when the page is loaded again',
  async (way) => {
    const { page, sandbox, matches } = await player();
    await pick(page, matches[0]!);
    await way.open(page);
    await way.button(page).click();
    await way.placed(page).waitFor();
    await page.reload();
    await pick(page, matches[1]!);
    await PANEL.open(page);
    await PANEL.button(page).click();
    await ticket(page).getByText('10.00 BRL').waitFor();
    expect(await paidStakes(sandbox)).toEqual([10, 10]);
    // Only the second pick is there. The first, had it come back with the reload, would make it
    // two and would have been part of the second bet.
    expect(await picked(page).count()).toBe(1);
  },
);

it('pays a system as the sum of its combinations, beside the page of a wide window', async () => {
  const { page, sandbox, matches } = await player({ user: 'marina', size: '1280x800' });
  await pick(page, ...matches);
  await page.getByRole('button', { name: 'sistema' }).click();
  // Three picks taken two at a time make three combinations, so a stake of 9 is split into 3 for
  // each. The bets are sent one by one in a single placement, and their sum must be what is paid.
  await page.getByRole('checkbox', { name: '2/3' }).click();
  await typeStake(page, '9');
  await PANEL.button(page).click();
  await ticket(page).getByText('9.00 BRL').waitFor();
  const [placement] = await placements(sandbox);
  expect(placement!.body.bets.map(({ total_stake }) => total_stake)).toEqual([3, 3, 3]);
  expect(await paidStakes(sandbox)).toEqual([9]);
  await ticket(page).getByRole('button', close).click();
  await page.getByText('Seu boletim de apostas está vazio.').waitFor();
});
