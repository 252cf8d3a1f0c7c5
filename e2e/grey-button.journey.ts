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
  await page.reload();
  await pick(page, ...matches);
  return { ...visit, matches };
}

/** Whether people can see it to its end, and not only scroll to it. */
const isInSight = (text: Locator) =>
  text.evaluate((element) => {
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
  await sandbox.patch(`selections/${matches.at(-1)!.markets[0]!.selections[0]!.selection_id}`, { status: 'suspended' });
  await expect.poll(() => place(page).isEnabled()).toBe(false);
  await expect.poll(() => isInSight(page.getByText(SUSPENDED))).toBe(true);
});

it('leaves the list to whoever types the stake of a pick or scrolls, and shows the suspended one then', async () => {
  const { page, sandbox, matches } = await chooser({ user: 'marina', size: '360x640' });
  const setFirst = (status: string) =>
    sandbox.patch(`selections/${matches[0]!.markets[0]!.selections[0]!.selection_id}`, { status });
  const suspended = page.getByText(SUSPENDED);
  await openBetslip(page);
  await page.getByRole('button', { name: 'Simples' }).click();
  const typed = page.locator('.betslip bet-row').nth(4);
  await pressKeys(page, typed.getByRole('button', { name: 'valor da aposta' }), '7');
  await setFirst('suspended');
  await suspended.waitFor();
  const [row, keys] = await Promise.all([typed.boundingBox(), keypad(page).boundingBox()]);
  expect(row!.y).toBeLessThan(keys!.y);
  await keypad(page).getByRole('button', { name: 'fechar' }).click();
  await expect.poll(() => isInSight(suspended)).toBe(true);

  await setFirst('active');
  await suspended.waitFor({ state: 'detached' });
  const session = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...heights: readonly number[]) =>
    session.send('Input.dispatchTouchEvent', { type, touchPoints: heights.map((y) => ({ x: 100, y })) });
  await touch('touchStart', 390);
  for (const height of [350, 250, 150, 110]) {
    await touch('touchMove', height);
  }
  await expect.poll(() => isInSight(page.locator('.betslip bet-row').first())).toBe(false);
  await setFirst('suspended');
  await suspended.waitFor();
  expect(await isInSight(suspended)).toBe(false);
  await touch('touchEnd');
  await expect.poll(() => isInSight(suspended)).toBe(true);
});

it('shows it on a kiosk, too, where a new pick comes into sight', async () => {
  const { page, sandbox, matches } = await chooser({ edition: 'terminal', size: '1080x1920' }, 4);
  const last = page.locator('.betslip bet-row').last();
  await expect.poll(() => isInSight(last)).toBe(true);
  await place(page).getByText('insira dinheiro').waitFor();
  await expect.poll(() => page.evaluate(() => window.scriptedTerminal!.insert(50)), { timeout: 20_000 }).toBe(true);
  await expect.poll(() => place(page).isEnabled(), { timeout: 20_000 }).toBe(true);

  await page.getByRole('button', { name: '20.00 BRL', exact: true }).click();
  await sandbox.patch(`selections/${matches[0]!.markets[0]!.selections[0]!.selection_id}`, { status: 'suspended' });
  await expect.poll(() => place(page).isEnabled()).toBe(false);
  await expect.poll(() => isInSight(page.getByText(SUSPENDED))).toBe(true);

  // The stake of another pick can still be set.
  await page.getByRole('button', { name: 'Simples' }).click();
  await last.getByRole('button', { name: 'valor da aposta' }).click();
  await page.getByRole('button', { name: '50.00 BRL', exact: true }).click();
  await page.getByRole('button', { name: 'definir aposta' }).click();
  await last.getByRole('button', { name: 'valor da aposta 50.00' }).waitFor();
});

/** Presses the button in the first picture in which it can be pressed, and gives the sum that stands beside it there. */
const pressOnceOpen = (page: Page) =>
  page.evaluate(async () => {
    const find = () => document.querySelector<HTMLButtonElement>('betslip-place-bet-button .btn--main')!;
    while (find().disabled) {
      await new Promise(requestAnimationFrame);
    }
    const sum = [...document.querySelectorAll('.betslip-place [name=totalStake], .keypad__display')].at(-1)!;
    const shown = parseFloat(sum.textContent);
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
    if (!('user' in options)) {
      await expect.poll(() => page.evaluate(() => window.scriptedTerminal!.insert(50)), { timeout: 20_000 }).toBe(true);
    }
    await openBetslip(page);
    await page.getByRole('button', { name: 'Simples' }).click();
    await expect.poll(() => place(page).isEnabled(), { timeout: 20_000 }).toBe(true);
    await setState(sandbox, matches[0]!, 'suspended');
    await page.locator('.betslip-place').getByText('2 apostas').waitFor();
    const pressed = pressOnceOpen(page);
    await setState(sandbox, matches[0]!, 'open');
    const shown = await pressed;
    await expect.poll(() => placements(sandbox, offer)).toHaveLength(1);
    const [{ body }] = (await placements(sandbox, offer)) as [Awaited<ReturnType<typeof placements>>[number]];
    expect(body.bets.reduce((sum, { total_stake: stake }) => sum + stake, 0)).toBeCloseTo(shown);
  },
);

it('says that a combination costs more, and that a system has to be chosen', async () => {
  const { page } = await chooser({ user: 'marina', size: '360x640' }, 4);
  await openBetslip(page);
  await typeStake(page, '0.5');
  expect(await place(page).isEnabled()).toBe(false);
  await page.getByText('O valor mínimo de aposta permitido é de 1.00 BRL').waitFor();

  await page.getByRole('button', { name: 'Sistema' }).click();
  await page.getByText('Escolha pelo menos um sistema.').waitFor();
  const system = page.getByRole('checkbox', { name: '1/4' });
  await expect.poll(() => isInSight(system)).toBe(true);
});

it.each(['360x640', '1280x800'] as const)('leaves a pick in sight below a notice and a question: %s', async (size) => {
  const { page, sandbox, matches } = await player({ user: 'marina', size });
  const [picked] = await pick(page, matches[0]!);
  await openBetslip(page);
  await sandbox.patch(`selections/${picked!.selection_id}`, { decimal: 7.7 });
  await page.getByText('Escolha o que fazer quando as odds mudam').waitFor();
  await page.getByRole('button', { name: 'Combinada' }).click();
  await page.getByText('Este tipo de bilhete precisa de mais apostas').waitFor();
  await expect.poll(() => isInSight(page.locator('.betslip .bet-row'))).toBe(true);
});
