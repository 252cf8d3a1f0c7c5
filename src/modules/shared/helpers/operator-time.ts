import { keptOnDevice } from '../services/storage/browser-storage';

/** Answers tell whole seconds. */
const SECOND = 1000;
const DELAY = 'operatorDelay';

/**
 * How far the device's clock is behind the operator's, in milliseconds; below 0 when it is ahead. The device keeps it: the
 * first lists of a start are asked for before an answer tells it.
 */
const readDelay = () => Number(keptOnDevice.get(DELAY)) || 0;

/**
 * To be called with the time that an answer of the operator tells, and when it was asked for by the device's clock. An
 * answer may be seconds on its way, or minutes where a phone has slept: what was known stays as far as it can be true.
 */
export function learnOperatorTime(time: number, askedAt: number): void {
  if (!isNaN(time)) {
    const delay = Math.min(Math.max(readDelay(), time - Date.now()), time + SECOND - askedAt);
    keptOnDevice.set(DELAY, String(delay));
  }
}

/** What the operator's clock showed when the device's showed the given time. */
export function toOperatorTime(time: number): number {
  return time + readDelay();
}

/**
 * What time it is for the operator, in milliseconds. People's clocks are wrong by minutes or days, so whatever is compared
 * with the times of matches, bets, bonuses and the like is compared with this.
 */
export function operatorNow(): number {
  return toOperatorTime(Date.now());
}
