import { RateJson } from '@modules/shared/models/offer-json';

/**
 * The odds that the operator writes. Below 10 all have two decimals and none ends in 0, from there on they are whole:
 * so a column of them looks even, though a number carries no zeros at its end.
 */
const ladder: readonly number[] = [
  ...hundredths(101, 199, '123456789'),
  ...hundredths(200, 399, '258'),
  ...hundredths(400, 999, '5'),
  ...Array.from({ length: 31 }, (_, index) => 10 + index),
  ...[43, 46, 51, 56, 61, 67, 71, 81, 91, 101, 126, 151, 176, 201, 251, 301, 351, 401, 501, 751, 1001, 1251, 1501],
];

function hundredths(from: number, to: number, lastDigits: string): number[] {
  return Array.from({ length: to - from + 1 }, (_, index) => from + index)
    .filter((value) => lastDigits.includes(String(value % 10)))
    .map((value) => value / 100);
}

/** The odds for a chance, with the operator's margin taken off. */
export function oddsFor(chance: number, margin: number, longest: number): number {
  const fair = Math.min(longest, 1 / (chance * (1 + margin)));
  let low = 0;
  for (let high = ladder.length - 1; low < high;) {
    const middle = Math.ceil((low + high) / 2);
    if ((ladder[middle] as number) <= fair) {
      low = middle;
    } else {
      high = middle - 1;
    }
  }
  return ladder[low] as number;
}

/** The next higher odds, or the next lower ones. */
export function nextOdds(decimal: number, isHigher: boolean): number {
  const next = isHigher ? ladder.find((odds) => odds > decimal) : ladder.findLast((odds) => odds < decimal);
  return next ?? decimal;
}

const rates = new Map<number, RateJson>();

/** The three ways to write one odd. */
export function rateOf(decimal: number): RateJson {
  let rate = rates.get(decimal);
  if (!rate) {
    rate = { decimal, fractional: fractional(decimal), american: american(decimal) };
    rates.set(decimal, rate);
  }
  return rate;
}

function fractional(decimal: number): string {
  const gain = Math.round((decimal - 1) * 100);
  const divisor = greatestDivisor(gain, 100);
  return `${gain / divisor}/${100 / divisor}`;
}

function greatestDivisor(a: number, b: number): number {
  return b === 0 ? Math.max(a, 1) : greatestDivisor(b, a % b);
}

function american(decimal: number): string {
  return decimal >= 2 ? `+${Math.round((decimal - 1) * 100)}` : `-${Math.round(100 / (decimal - 1))}`;
}
