import type { MyBetRate } from '@modules/shared/models/my-bet';
import type { RateFormat } from '@modules/shared/models/rate-format';

/** Odds in the user's format; empty where there are none. */
export function formatRate(rate: Partial<Readonly<MyBetRate>> | undefined, type: RateFormat): string {
  const value = rate?.[type];
  const text = typeof value === 'number' ? value.toFixed(2) : (value ?? '');
  return Number(text) === 0 ? '' : text;
}
