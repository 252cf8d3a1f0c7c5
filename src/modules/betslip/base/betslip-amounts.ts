import { roundStake } from '@modules/shared/helpers/round-stake';
import { isNumeric } from '@modules/shared/helpers/value-tests';

/** 0 for what isn't a number, such as an emptied stake field. */
export function toAmount(value: unknown): number {
  return isNumeric(value) ? Number(value) : 0;
}

/** More than binary numbers can miss a calculated amount by, and less than anybody can pay. */
const NOISE = 0.000001;

/** The cent below. Whole cents stay, also those that binary numbers keep just below: 4.35 is 4.35. */
export function floorStake(amount: number): number {
  return Math.floor((amount + NOISE) * 100) / 100;
}

/** What each of so many equal parts gets, to the cent below. */
export function shareEvenly(total: number, parts: number): number {
  return parts > 0 ? floorStake(total / parts) : 0;
}

/** Whether a calculated amount is above another one: 40.00000000000001 isn't above 40. */
export function isAbove(amount: number, other: number): boolean {
  return amount - other > NOISE;
}

/** An amount as it stands in its field: "12.30". */
export function decorateCurrency(amount: number): string {
  return roundStake(amount).toFixed(2);
}
