import type { Locator, Page } from 'playwright-core';
import { expect } from 'vitest';
import type { Booking } from '../sandbox/user/purse';
import { visitor, Visitor } from './visitor';

export const CASH = '/op/classic/_api/v1/cash';

export interface Kiosk extends Visitor {
  /** The customer's money, as the header shows it. */
  readonly money: Locator;
  /** Puts a note in, again and again while the machine hands it back. */
  insert(value: number): Promise<void>;
  /** What the operator has booked on the machine's account, the latest first, as "deposit 50". */
  bookings(): Promise<string[]>;
}

/** Somebody before a kiosk that has just signed itself in. */
export async function kiosk(path = '/br/ao vivo'): Promise<Kiosk> {
  const visit = await visitor(path, { edition: 'terminal', size: '1080x1920' });
  const { page, sandbox } = visit;
  const money = page.locator('button.user-balance');
  await money.waitFor();
  return {
    ...visit,
    money,
    insert: (value) =>
      expect.poll(() => page.evaluate((note) => window.scriptedTerminal!.insert(note), value), wait).toBe(true),
    bookings: async () => {
      const bookings = await sandbox.get<readonly Booking[]>('accounts/santa-aurora-1/bookings');
      return bookings.map(({ kind, amount }) => `${kind} ${amount}`);
    },
  };
}

/** Stakes 20 BRL on what was picked; the machine has to hold them first. */
export async function bet({ page, money, insert }: Kiosk): Promise<void> {
  await insert(20);
  await expect.poll(() => money.innerText(), wait).toContain('20.00');
  await page.getByRole('button', { name: '20.00 BRL', exact: true }).click();
  await page.getByRole('button', { name: 'fazer aposta' }).click();
}

/** Types on the app's own keyboard, and closes it. */
export async function type(page: Page, field: string, keys: Iterable<string>): Promise<void> {
  await page.getByRole('textbox', { name: field, exact: true }).click();
  const keyboard = page.getByRole('region', { name: 'teclado' });
  for (const key of keys) {
    await keyboard.getByRole('button', { name: key, exact: true }).click();
  }
  await keyboard.getByRole('button', { name: 'OK' }).click();
}

/** Two seconds of a withdrawal belong to the acceptor alone. */
export const wait = { timeout: 20_000 };
