import { Subject } from 'rxjs';
import { keptOnDevice } from '../services/storage/browser-storage';

/** Answers tell whole seconds. */
const SECOND = 1000;
/** A clock that was set by less changes no list. */
const MINUTE = 60_000;
const DELAY = 'operatorDelay';

/**
 * How far the device's clock is behind the operator's, in milliseconds; below 0 when it is ahead. The device keeps it: the
 * first lists of a start are asked for before an answer tells it.
 */
const readDelay = () => Number(keptOnDevice.get(DELAY)) || 0;

/** Emits when it was another time for the operator than this page took it for: lists by time are outdated. */
export const operatorTimeCorrected$ = new Subject<void>();
/** By which this page reckons. Another one may have learned a new one already. */
let delayOfPage = readDelay();
/** `readPageStart` when the last answer was asked for. */
let knownPageStart = NaN;

/**
 * When the page was opened, by the device's clock of now. It changes when somebody sets the clock, and in some browsers
 * also when the device has slept: only the operator can tell which of them it was.
 */
export function readPageStart(): number {
  return Date.now() - performance.now();
}

/** Whether the operator has to be asked for the time. */
export function isClockInDoubt(): boolean {
  return Math.abs(readPageStart() - knownPageStart) > MINUTE;
}

/**
 * To be called with the time that an answer of the operator tells, and when it was asked for by the device's clock, which
 * may have been set since. An answer may be seconds on its way, or minutes where a phone has slept: what was known stays as
 * far as it can be true.
 */
export function learnOperatorTime(time: number, askedAt: number, pageStart = readPageStart()): void {
  knownPageStart = pageStart;
  if (isNaN(time)) {
    return;
  }
  const delay = Math.min(Math.max(readDelay(), time - Date.now()), time + SECOND - askedAt);
  keptOnDevice.set(DELAY, String(delay));
  if (Math.abs(delay - delayOfPage) > MINUTE) {
    delayOfPage = delay;
    operatorTimeCorrected$.next();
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
