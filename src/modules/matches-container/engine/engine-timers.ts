import { collect } from '@modules/shared/helpers/collect';
import { auditTime, MonoTypeOperatorFunction, throttleTime } from 'rxjs';

/** Ids of matches that the socket knows and a list lacks. */
export const collectMissingMatches = () => collect<string>(1000);

/** Ids of matches that have just joined a list. */
export const collectArrivedMatches = () => collect<string>(250);

/** Records that a loader has just taken up. */
export const collectLoaded = <T>() => collect<T>(10);

export const LIST_PACE = 250;

/** One list in this time: the first of a burst at once, and always the last. */
export function throttleList<T>(): MonoTypeOperatorFunction<T> {
  return throttleTime(LIST_PACE, undefined, { leading: true, trailing: true });
}

/** A loader's list, 10 ms after the first of its changes. */
export function settleLoaded<T>(): MonoTypeOperatorFunction<T> {
  return auditTime(10);
}
