import type { Locator, Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { keypad, openBetslip, pick, type Player, player, pressKeys, typeStake } from './betslip';
import type { Match } from './match-list';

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
