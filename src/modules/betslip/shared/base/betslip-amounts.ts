import { roundStake } from '@modules/shared/helpers/round-stake';

/** Whether a value, or a text from its beginning to its end, is a finite number. */
export function isNumeric(value: unknown): boolean {
  return value !== null && value !== undefined && !isNaN(parseFloat(String(value))) && isFinite(Number(value));
}

/** The cent below. What binary numbers keep just below a cent loses it: 4.35 is 4.34. */
export function floorStake(amount: number): number {
  return Math.floor(amount * 100) / 100;
}

/** The amount of a stake field with two decimals, without the currency behind it. */
export function undecorateCurrency(value: number | string, currency: string): string {
  return roundStake(parseFloat(String(value).replace(` ${currency}`, ''))).toFixed(2);
}
