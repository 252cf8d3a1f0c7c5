/*
 * Checks what happens when the signed-in user, the betslip or the settings change behind a page's
 * back. Pages of one browser context share cookies and `localStorage`, yet each keeps its own idea
 * of who is there and what is picked. The journeys widen that gap on purpose, by holding back
 * storage events or the answers about the user, then press a button and let the news arrive. What
 * counts in the end is the sandbox's record of bets and withdrawals, beside what the page shows.
 */
import type { Page } from 'playwright-core';
import { openBetslip, paidStakes, PANEL, pick, placements, player, QUICK_BET, quickStake, typeStake } from './betslip';
import { odds } from './match-list';
import { BET_PAGE, openBets, take } from './placed-bets';
import { signInByPassword, signOut, userButton } from './sign-in-dialog';
import { signIn, visitor } from './visitor';

/** Whoever asks who is there. */
const QUESTIONS = /\/user\/(info|check-session)\//;

/**
 * Works only from a window where Marina is signed in, since it waits for her button before signing
 * out. It doesn't wait until the new user shows: callers do that themselves.
 */
async function changeUser(window: Page, login: string): Promise<void> {
  await window.goto('/br/ajuda/');
  await userButton(window, 'Marina').waitFor();
  await signOut(window);
  await window.locator('.header').getByRole('button', { name: 'log in' }).click();
  await signInByPassword(window, login);
}

it('show the same user, and none of them spends the money of somebody whom it does not show', async () => {
  const { page, sandbox, matches } = await player();
  await pick(page, matches[0]!);
  await openBetslip(page);
  // As a page that was frozen until now: it has heard of nothing, and its questions have no answer yet.
  await page.evaluate(() => addEventListener('storage', (event) => event.stopImmediatePropagation(), true));
  let wakeUp = (): void => undefined;
  // A promise runs its executor at once, so `wakeUp` is the real resolver from here on. Questions
  // held by the route go on when it is called, and later ones pass without delay.
  const isAwake = new Promise<void>((resolve) => (wakeUp = resolve));
  await page.route(QUESTIONS, (route) => isAwake.then(() => route.continue()));

  const [awake, other] = [await page.context().newPage(), await page.context().newPage()];
  await awake.goto('/br/ajuda/');
  await userButton(awake, 'Marina').waitFor();
  await changeUser(other, 'rafael');
  await userButton(awake, 'Rafael').waitFor();
  await awake.getByText('Agora é Rafael quem está conectado.').waitFor();
  await awake.locator('.sb-modal.is-visible').waitFor({ state: 'detached' });

  // Listening starts before the press, or the request could be gone before anybody waits for it.
  const question = page.waitForRequest(/\/user\/info\//);
  await PANEL.button(page).click();
  await question;
  // The press is already waiting for its answer, which now names Rafael while the page still shows
  // Marina. So this press must send nothing.
  wakeUp();
  await page.getByText('Agora é Rafael quem está conectado. Nada foi enviado.').waitFor();
  expect(await placements(sandbox)).toEqual([]);
  // By now the page has said that it is Rafael, so a second press is his own decision and does
  // place the bet.
  await PANEL.button(page).click();
  await PANEL.placed(page).waitFor();
});

/** Runs in each page before the app. */
const fillStorage = (): void => {
  // Tries 8,388,608 characters, then half as many, down to 1. With room for 5,000,000 the first
  // fails, 4,194,304 fit and, with 7 for the key, leave 805,689; the next two fail, 524,288 fit,
  // and so on until next to nothing is left.
  for (let size = 2 ** 23; size >= 1; size /= 2) {
    try {
      // Goes before the filling, so that its room is filled too and the app finds no value from
      // before.
      localStorage.removeItem('signInMark');
      localStorage.setItem(`${size}`, '-'.repeat(size));
    } catch {
      // Half of it may still find room, or the frame has no storage.
    }
  }
};

const forbidStorage = (): void => {
  // Reading `localStorage` itself throws, not just its methods, so code that guards only `getItem`
  // or `setItem` would still fail.
  Object.defineProperty(window, 'localStorage', {
    get: () => {
      throw new DOMException('The storage is forbidden.', 'SecurityError');
    },
  });
};

it.each([
  ['full', fillStorage],
  ['forbidden', forbidStorage],
])('spend nothing of somebody else also where the storage is %s', async (_, spoil) => {
  const { page, sandbox, matches } = await player();
  // The script takes effect with the next load, hence the reload. Playwright sends the function as
  // text, so it must not use anything from outside its own body.
  await page.context().addInitScript(spoil);
  await page.reload();
  await userButton(page, 'Marina').waitFor();
  await pick(page, matches[0]!);
  await openBetslip(page);

  // While nobody can say who is there, the press has to be refused rather than sent for the user
  // on display.
  await sandbox.post('answers', { address: '/op/user/user/info/', status: 502, times: 2 });
  await PANEL.button(page).click();
  const refusal = page.getByRole('dialog', { name: 'Erro' }).filter({ hasText: 'Nada foi enviado.' });
  await refusal.getByRole('button', { name: 'fechar', exact: true }).last().click();

  // Changes the session cookie from a page of its own. With the storage spoilt, the open page
  // can't learn of it that way, so the press itself has to find out.
  await signIn(page, 'rafael');
  await PANEL.button(page).click();
  await page.getByText('Agora é Rafael quem está conectado. Nada foi enviado.').waitFor();
  expect(await placements(sandbox)).toEqual([]);
  await PANEL.button(page).click();
  await PANEL.placed(page).waitFor();
});

it('take no press on a payment until it is known who is there, and keep what the same user has typed', async () => {
  const { page, sandbox } = await visitor('/br/pagamentos/saque/', { user: 'marina' });
  const amount = page.getByLabel('valor da retirada');
  const button = page.getByRole('button', { name: 'sacar 70.00 BRL' });
  await amount.fill('70');
  const other = await page.context().newPage();
  const withdrawals = () => sandbox.countRequests('/op/payment/elements/withdrawal/', 'POST');
  let isAnswered: Promise<unknown> = Promise.resolve();
  // The handler reads `isAnswered` anew for each request, so replacing the promise holds back
  // later questions. It covers this page only; the other window can sign in meanwhile.
  await page.route(QUESTIONS, (route) => isAnswered.then(() => route.continue()));
  const pressWhileUnsure = async (login: string): Promise<void> => {
    let answer = (): void => undefined;
    isAnswered = new Promise<void>((resolve) => (answer = resolve));
    await changeUser(other, login);
    await userButton(other, login === 'marina' ? 'Marina' : 'Rafael').waitFor();
    // `button.click()` would wait until the button can be pressed, which is the very state to be
    // avoided here. The bare mouse presses its middle at once: with x 20 and width 350 that is
    // 195.
    const { x, y, width, height } = (await button.boundingBox())!;
    await page.mouse.click(x + width / 2, y + height / 2);
    answer();
  };
  await pressWhileUnsure('marina');
  // Now it can be pressed again.
  await button.click({ trial: true });
  // The same user is back: the amount is kept, and the early press was dropped, not saved up for
  // later.
  expect([await amount.inputValue(), await withdrawals()]).toEqual(['70', 0]);

  await pressWhileUnsure('rafael');
  await userButton(page, 'Rafael').waitFor();
  await amount.fill('50');
  // Counted before the next press, so a withdrawal from the early one couldn't hide behind the
  // wanted one.
  expect(await withdrawals()).toBe(0);
  await page.getByRole('button', { name: 'sacar 50.00 BRL' }).click();
  await page.getByText('Sua retirada de 50.00 BRL está em processamento.').waitFor();
});

it('let a visitor sign in from a payment once another one has signed the user out', async () => {
  const { page } = await visitor('/br/pagamentos/', { user: 'marina' });
  await page.getByRole('button', { name: 'depositar 100.00 BRL' }).waitFor();
  // The question about the balance tells it before the one about the user.
  await page.route(/\/user\/info\//, () => undefined);
  const other = await page.context().newPage();
  await other.goto('/br/ajuda/');
  // Both windows share the session, so this ends it for the payment page, too.
  await signOut(other);
  await page.getByRole('dialog').getByRole('button', { name: 'Fechar' }).first().click();
  await page.getByRole('button', { name: 'entrar' }).click();
  await page.getByLabel('email or username').waitFor();
});

/** The window sees late what others write of the betslip, as browsers have it now and then. */
async function readLate(window: Page): Promise<() => Promise<void>> {
  await window.evaluate(() => {
    const { getItem, setItem } = Storage.prototype;
    const stopEvent = (event: Event) => event.stopImmediatePropagation();
    // The betslip as it stands now. Call this after the pick has reached the window, or it will go
    // on seeing a betslip without it.
    let seen = localStorage.getItem('betslip');
    Storage.prototype.getItem = function (key) {
      return key === 'betslip' ? seen : getItem.call(this, key);
    };
    // The window's own writes reach the real storage and are seen by itself; only what others
    // write stays hidden.
    Storage.prototype.setItem = function (key, value) {
      seen = key === 'betslip' ? value : seen;
      setItem.call(this, key, value);
    };
    addEventListener('storage', stopEvent, true);
    addEventListener(
      'catch-up',
      () => {
        Object.assign(Storage.prototype, { getItem, setItem });
        // Has to go before the event below is sent, or it would swallow that one as well.
        removeEventListener('storage', stopEvent, true);
        dispatchEvent(new StorageEvent('storage', { key: 'betslip' }));
      },
      { once: true },
    );
  });
  return () => window.evaluate(() => void dispatchEvent(new Event('catch-up')));
}

it.each([
  ['the panel of both', PANEL],
  ['the panel of one and the quick bet of the other', QUICK_BET],
])('place one bet when %s are pressed at the same moment, and its pick is gone in both', async (_, otherWay) => {
  const { page, sandbox, matches } = await player();
  await pick(page, matches[0]!);
  await openBetslip(page);
  const other = await page.context().newPage();
  await other.goto('/br/ao vivo/');
  await otherWay.open(other);
  const buttons = [PANEL.button(page), otherWay.button(other)];
  // A trial waits until the button can be pressed, but doesn't press it. The scripted click below
  // waits for nothing, so this must come first.
  await Promise.all(buttons.map((button) => button.click({ trial: true })));
  const catchUp = await readLate(other);
  // Half a second gives both pages time to receive the function before the moment comes.
  const moment = Date.now() + 500;
  const press = (button: Element, time: number): void => {
    // Blocks the page's own thread, so no event or timer can tell it about the other window before
    // the click.
    while (Date.now() < time);
    (button as HTMLElement).click();
  };
  await Promise.all(buttons.map((button) => button.evaluate(press, moment)));
  // Either window may win the race; this fails only when neither shows a placed bet.
  await Promise.any([PANEL.placed(page).waitFor(), otherWay.placed(other).waitFor()]);
  await catchUp();
  for (const window of [page, other]) {
    // A ticket, or the word that nobody knows, which goes with the panel when the other window has placed its last pick.
    const close = window.getByRole('dialog').getByRole('button', { name: 'fechar', exact: true });
    // Asked again and again, so a dialog that opens late is closed as well. It may also vanish
    // between the look and the click, hence the short timeout and the swallowed error.
    const closeAndCount = async (): Promise<number> => {
      if (await close.isVisible()) {
        await close.click({ timeout: 1000 }).catch(() => undefined);
      }
      return window.locator('.odds.is-active').count();
    };
    await expect.poll(closeAndCount, { timeout: 15_000 }).toBe(0);
  }
  // Arrays must agree in length here: exactly one placement, whatever its fields, and one paid
  // stake of 10.
  expect([await placements(sandbox), await paidStakes(sandbox)]).toMatchObject([[{}], [10]]);
});

it('keep the settings that were changed in the other one', async () => {
  const { page, matches } = await player();
  const other = await page.context().newPage();
  await other.goto('/br/ao vivo/');
  await pick(page, matches[0]!);
  await quickStake(other).filter({ hasText: '10.00 BRL' }).waitFor();
  // Both windows open their settings before either changes one, so each holds the old values.
  for (const window of [page, other]) {
    await openBetslip(window);
    await window.getByRole('button', { name: 'configurações' }).click();
  }
  await typeStake(page, '2', page.getByRole('button', { name: 'valor da aposta rápida' }));
  // Changes another setting than the first window did. Were all the old values written back with
  // it, the quick stake would return to 10.00 instead of staying at 2.00.
  await other.getByRole('switch', { name: 'mostrar botões extras' }).click();

  await other.reload();
  // The first pick has outlived the reload, and pressing its active odds removes it before a new
  // one is made.
  await odds(other, matches[0]!).first().and(other.locator('.is-active')).click();
  await pick(other, matches[1]!);
  await quickStake(other).filter({ hasText: '2.00 BRL' }).waitFor();
});

it('tell at once that the session has ended when a bet can no longer be cashed out', async () => {
  const { page, sandbox } = await visitor('/br/ajuda/', { user: 'marina' });
  const bet = (await openBets(page)).find(({ type }) => type === 'single')!;
  await BET_PAGE.open(page, bet);
  // Not sooner: whatever else the app asks about the user would tell, too.
  await page.route(`**/cashout/${bet.uuid}`, async (route) => {
    // Ends the session while the cash-out request is held, so that this request is the first to
    // meet its absence.
    await sandbox.delete('accounts/marina/session');
    await route.continue();
  });
  await take(BET_PAGE.button(page, bet));
  await page.getByText('Opa! Você foi desconectado por algum motivo.').waitFor({ timeout: 15_000 });
});
