import { roundStake } from '@modules/shared/helpers/round-stake';

/** Whether a value, or a text from its beginning to its end, is a finite number. */
export function isNumeric(value: unknown): boolean {
  return value !== null && value !== undefined && !isNaN(parseFloat(String(value))) && isFinite(Number(value));
}

/** More than binary numbers can miss a calculated amount by, and less than anybody can pay. */
const NOISE = 0.000001;

/** The cent below. Whole cents stay, also those that binary numbers keep just below: 4.35 is 4.35. */
export function floorStake(amount: number): number {
  return Math.floor((amount + NOISE) * 100) / 100;
}

/** Whether a calculated amount is above another one: 40.00000000000001 isn't above 40. */
export function isAbove(amount: number, other: number): boolean {
  return amount - other > NOISE;
}

/** The amount of a stake field with two decimals, without the currency behind it. */
export function undecorateCurrency(value: number | string, currency: string): string {
  return roundStake(parseFloat(String(value).replace(` ${currency}`, ''))).toFixed(2);
}
