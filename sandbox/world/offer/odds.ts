import { RateJson } from '@modules/shared/models/offer-json';

/** From each of these odds on, the next ones lie so far apart. */
const steps: readonly (readonly [number, number])[] = [
  [1, 0.01],
  [2, 0.05],
  [4, 0.1],
  [8, 0.25],
  [12, 0.5],
  [20, 1],
  [51, 10],
  [101, 50],
  [501, 250],
];

export const longestOdds = 1501;

/** The odds for a chance, with the operator's margin taken off. */
export function oddsFor(chance: number, margin: number): number {
  const fair = 1 / (chance * (1 + margin));
  if (fair >= longestOdds) {
    return longestOdds;
  }
  let [from, step] = steps[0] as readonly [number, number];
  for (const next of steps) {
    if (next[0] > fair) {
      break;
    }
    [from, step] = next;
  }
  const odds = from + Math.floor((fair - from) / step + 1e-9) * step;
  return Math.max(1.01, Math.round(odds * 100) / 100);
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
