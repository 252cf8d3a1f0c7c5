/*
 * Deals with the button that places a bet while something keeps it disabled, and with the list of
 * picks that has to reveal the reason. `chooser` fills a betslip until it no longer fits,
 * `setState` suspends or reopens a pick, and `isInSight` tells whether the explanation can really
 * be seen. The tests differ in what holds the list back: a stake being typed, a finger or wheel
 * that has just moved it, or a press on the grey button itself. Phones, wide windows and kiosks
 * take turns.
 */
import type { Locator, Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { keypad, openBetslip, pick, placements, type Player, player, pressKeys, typeStake } from './betslip';
import { type Match, selection } from './match-list';
import { FIRST_GENERATION, SECOND_GENERATION } from './offers';

const SUSPENDED = 'A seleção está suspensa no momento.';
const place = (page: Page) => page.getByRole('button', { name: 'fazer aposta' });

/** Somebody with so many picks that the betslip shows only a few of them. */
async function chooser(options: Parameters<typeof player>[0], count = 6): Promise<Player> {
  const visit = await player(options);
  const { page, sandbox } = visit;
  await sandbox.post('world', { live: count });
  const matches = (await sandbox.get<Match[]>('matches')).filter(({ state }) => state.is_live);
  // `player` has opened the page already, so it is loaded again to show the new matches. The
  // matches returned below replace those of `player`, and their order is that of the picks.
  await page.reload();
  await pick(page, ...matches);
  return { ...visit, matches };
}

/** Whether people can see it to its end, and not only scroll to it. */
const isInSight = (text: Locator) =>
  text.evaluate((element) => {
    // Looks at a point 5 pixels in from the left and 5 above the lower edge. An element at y 600
    // with a height of 60 is checked at 655. In a window 640 high nothing is found there, and
    // `contains(null)` is false. The same goes for an element that something else covers.
    const { x, y, height } = element.getBoundingClientRect();
    return element.contains(document.elementFromPoint(x + 5, y + height - 5));
  });

/** Changes the state of a match's first odds. */
const setState = (sandbox: Player['sandbox'], match: Match, status: 'open' | 'suspended') =>
  sandbox.patch(`selections/${selection(match).selection_id}`, { status });

it('shows the pick that keeps a betslip from being placed, on a phone', async () => {
  const { page, sandbox, matches } = await chooser({ user: 'marina', size: '360x640' });
  await openBetslip(page);
  await expect.poll(() => place(page).isEnabled()).toBe(true);
  await setState(sandbox, matches.at(-1)!, 'suspended');
  await expect.poll(() => place(page).isEnabled()).toBe(false);
  await expect.poll(() => isInSight(page.getByText(SUSPENDED))).toBe(true);
});

it('leaves the list to whoever types the stake of a pick, and shows the suspended one then', async () => {
  const { page, sandbox, matches } = await chooser({ user: 'marina', size: '360x640' });
  const suspended = page.getByText(SUSPENDED);
  await openBetslip(page);
  await page.getByRole('button', { name: 'Simples' }).click();
  // The fifth of six picks, while the one suspended below is the first. Jumping to that one would
  // carry the row being typed in away.
  const typed = page.locator('.betslip bet-row').nth(4);
  await pressKeys(page, typed.getByRole('button', { name: 'valor da aposta' }), '7');
  await setState(sandbox, matches[0]!, 'suspended');
  await suspended.waitFor();
  const [row, keys] = await Promise.all([typed.boundingBox(), keypad(page).boundingBox()]);
  // The row still has to begin above the keypad, although the suspended pick is known by now.
  // Closing the keypad is what lets the list move.
  expect(row!.y).toBeLessThan(keys!.y);
  await keypad(page).getByRole('button', { name: 'fechar' }).click();
  await expect.poll(() => isInSight(suspended)).toBe(true);
});

/** Moves what stands at this place up, by a finger or by a wheel. */
async function scroll(page: Page, x: number, y: number, distance: number): Promise<void> {
  if (page.viewportSize()!.width > 1000) {
    await page.mouse.move(x, y);
    await page.mouse.wheel(0, distance);
    return;
  }
  // The touchscreen of Playwright can only tap, so the drag is sent through the browser's
  // debugging protocol. It moves in steps of 20 pixels, so 240 makes twelve moves, and a remainder
  // below 20 is dropped. The end of a touch carries no points.
  const session = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...heights: readonly number[]) =>
    session.send('Input.dispatchTouchEvent', { type, touchPoints: heights.map((height) => ({ x, y: height })) });
  await touch('touchStart', y);
  for (let moved = 20; moved <= distance; moved += 20) {
    await touch('touchMove', y - moved);
  }
  await touch('touchEnd');
}

it.each(['360x640', '1280x800'] as const)(
  'leaves the list where somebody reads it until they press the grey button: %s',
  async (size) => {
    const { page, sandbox, matches } = await chooser({ user: 'marina', size }, 12);
    await openBetslip(page);
    await expect.poll(() => place(page).isEnabled()).toBe(true);
    const rows = page.locator('.betslip bet-row');
    await rows.first().scrollIntoViewIfNeeded();
    const { x, y } = (await rows.first().boundingBox())!;
    await scroll(page, x + 100, y + 180, 240);
    const read = rows.nth(4);
    const findPlace = async () => Math.round((await read.boundingBox())!.y);
    await expect.poll(() => isInSight(rows.first())).toBe(false);
    // The finger has left the list in full swing.
    let found = NaN;
    // The old value on the left is read before the assignment on the right replaces it. `NaN`
    // equals nothing, so at least two readings are needed: with 412, 380 and 380 the third one
    // ends the wait. The interval gives the list time to move between them.
    await expect.poll(async () => found === (found = await findPlace()), { interval: 300 }).toBe(true);
    const suspended = page.getByText(SUSPENDED);
    await setState(sandbox, matches[0]!, 'suspended');
    await suspended.waitFor();
    // For so long the list waits for each finger that has left it.
    await page.waitForTimeout(1500);
    // Rests on `found` having been taken when the list stood still. The same rounded position
    // means that the suspended pick has not pulled the list away from its reader.
    expect(await findPlace()).toBe(found);
    // The button is disabled, and a normal click would wait for it to be enabled. `force` presses
    // it regardless.
    await place(page).click({ force: true });
    await expect.poll(() => isInSight(suspended)).toBe(true);
  },
);

it('shows it also to whoever presses the grey button while the list still runs on from their finger', async () => {
  const { page, sandbox, matches } = await chooser({ user: 'marina', size: '360x640' }, 8);
  await openBetslip(page);
  await expect.poll(() => place(page).isEnabled()).toBe(true);
  const list = page.locator('.betslip-scroll-content');
  const { x, y, height } = (await list.boundingBox())!;
  // Begins 20 pixels above the lower edge of the list, so that the finger has room to move up.
  const scrollBy = (distance: number) => scroll(page, x + 100, y + height - 20, distance);
  await scrollBy(200);
  await setState(sandbox, matches[0]!, 'suspended');
  const suspended = page.getByText(SUSPENDED);
  await suspended.waitFor();
  // Measured before the last drag, so that nothing but the tap itself comes after it.
  const button = (await place(page).boundingBox())!;
  await scrollBy(60);
  // An iPhone stops a list only for a finger that comes down on it.
  await list.evaluate((element) => {
    const runOn = () => requestAnimationFrame(() => (element.scrollTop -= 10));
    document.addEventListener('pointerdown', runOn, { once: true });
  });
  // A tap at coordinates is sent at once, whereas a click on the locator would first wait for the
  // button to be still and enabled.
  await page.touchscreen.tap(button.x + 20, button.y + 20);
  await expect.poll(() => isInSight(suspended)).toBe(true);
});

it('shows it on a kiosk, too, where a new pick comes into sight', async () => {
  const { page, sandbox, matches } = await chooser({ edition: 'terminal', size: '1080x1920' }, 4);
  const last = page.locator('.betslip bet-row').last();
  // The newest pick has to come into sight without any step of the test that opens or scrolls the
  // betslip.
  await expect.poll(() => isInSight(last)).toBe(true);
  await place(page).getByText('insira dinheiro').waitFor();
  // Tried again until the terminal answers true, for up to 20 seconds, and not repeated after
  // that.
  await expect.poll(() => page.evaluate(() => window.scriptedTerminal!.insert(50)), { timeout: 20_000 }).toBe(true);
  await expect.poll(() => place(page).isEnabled(), { timeout: 20_000 }).toBe(true);

  await page.getByRole('button', { name: '20.00 BRL', exact: true }).click();
  await setState(sandbox, matches[0]!, 'suspended');
  await expect.poll(() => place(page).isEnabled()).toBe(false);
  await expect.poll(() => isInSight(page.getByText(SUSPENDED))).toBe(true);

  // The stake of another pick can still be set.
  await page.getByRole('button', { name: 'Simples' }).click();
  await last.getByRole('button', { name: 'valor da aposta' }).click();
  await page.getByRole('button', { name: '50.00 BRL', exact: true }).click();
  await page.getByRole('button', { name: 'definir aposta' }).click();
  // The stake is part of the button's name, so finding it proves that the amount has reached this
  // very pick, while another is still suspended.
  await last.getByRole('button', { name: 'valor da aposta 50.00' }).waitFor();
});

/** Presses the button in the first picture in which it can be pressed, and gives the sum that stands beside it there. */
const pressOnceOpen = (page: Page) =>
  page.evaluate(async () => {
    const find = () => document.querySelector<HTMLButtonElement>('betslip-place-bet-button .btn--main')!;
    // Looks once per frame, and queries the button anew each time in case it has been replaced.
    while (find().disabled) {
      await new Promise(requestAnimationFrame);
    }
    // Either a total or the display of a keypad may be there. The last one in document order is
    // taken.
    const sum = [...document.querySelectorAll('.betslip-place [name=totalStake], .keypad__display')].at(-1)!;
    const shown = parseFloat(sum.textContent);
    // Reading the sum and pressing happen without a pause between them, so the page cannot redraw
    // in the meantime. Both events are sent because a real press brings a `pointerdown` before its
    // click.
    find().dispatchEvent(new PointerEvent('pointerdown', { bubbles: true }));
    find().dispatchEvent(new MouseEvent('click', { bubbles: true, detail: 1 }));
    return shown;
  });

it.each([
  ['a phone', { user: 'marina', size: '360x640' }, SECOND_GENERATION],
  ['a phone, first generation', { user: 'marina', size: '360x640', edition: 'classic' }, FIRST_GENERATION],
  ['a kiosk', { edition: 'terminal', size: '1080x1920' }, SECOND_GENERATION],
] as const)(
  'books the sum beside the button as soon as a suspended pick is back: %s',
  async (_name, options, offer) => {
    const { page, sandbox, matches } = await chooser(options, 3);
    // The other cases play with the account of a signed-in user. The kiosk has none and needs
    // money inserted first.
    if (!('user' in options)) {
      await expect.poll(() => page.evaluate(() => window.scriptedTerminal!.insert(50)), { timeout: 20_000 }).toBe(true);
    }
    await openBetslip(page);
    await page.getByRole('button', { name: 'Simples' }).click();
    await expect.poll(() => place(page).isEnabled(), { timeout: 20_000 }).toBe(true);
    await setState(sandbox, matches[0]!, 'suspended');
    // Two of three bets are left, so the page has taken the suspension into account before the
    // watch for the button begins.
    await page.locator('.betslip-place').getByText('2 apostas').waitFor();
    // Not awaited here, since the button it watches may open only through the next step.
    const pressed = pressOnceOpen(page);
    await setState(sandbox, matches[0]!, 'open');
    const shown = await pressed;
    await expect.poll(() => placements(sandbox, offer)).toHaveLength(1);
    const [{ body }] = (await placements(sandbox, offer)) as [Awaited<ReturnType<typeof placements>>[number]];
    // Adds up the stakes of all bets in the one request. If the page showed the sum of two picks
    // but booked three, the totals would differ. The comparison leaves room for rounding in
    // decimal fractions.
    expect(body.bets.reduce((sum, { total_stake: stake }) => sum + stake, 0)).toBeCloseTo(shown);
  },
);

it('says that a combination costs more, and that a system has to be chosen', async () => {
  const { page } = await chooser({ user: 'marina', size: '360x640' }, 4);
  await openBetslip(page);
  // A stake of 0.5 is below the minimum of 1.00, so the button stays disabled and the reason has
  // to be named.
  await typeStake(page, '0.5');
  expect(await place(page).isEnabled()).toBe(false);
  await page.getByText('O valor mínimo de aposta permitido é de 1.00 BRL').waitFor();

  await page.getByRole('button', { name: 'Sistema' }).click();
  await page.getByText('Escolha pelo menos um sistema.').waitFor();
  const system = page.getByRole('checkbox', { name: '1/4' });
  // With four picks the choice of systems must be in sight, as the button depends on one being
  // ticked.
  await expect.poll(() => isInSight(system)).toBe(true);
});

it.each(['360x640', '1280x800'] as const)('leaves a pick in sight below a notice and a question: %s', async (size) => {
  const { page, sandbox, matches } = await player({ user: 'marina', size });
  const [picked] = await pick(page, matches[0]!);
  await openBetslip(page);
  // Changed odds bring up the question, and a combination with a single pick brings up the notice.
  // Both take room from the list, in which the one pick still has to be visible down to its lower
  // edge.
  await sandbox.patch(`selections/${picked!.selection_id}`, { decimal: 7.7 });
  await page.getByText('Escolha o que fazer quando as odds mudam').waitFor();
  await page.getByRole('button', { name: 'Combinada' }).click();
  await page.getByText('Este tipo de bilhete precisa de mais apostas').waitFor();
  await expect.poll(() => isInSight(page.locator('.betslip .bet-row'))).toBe(true);
});
