import { distinctUntilChanged, filter, map, Observable, pairwise, timestamp } from 'rxjs';

/** In milliseconds: after a longer stay in the background, phones have often dropped their connections without a word. */
const LONG_ABSENCE = 5000;

/** Takes whether the app is active, and tells of each return from a long time in the background. */
export function returnsAfterLongAbsence(isActive$: Observable<boolean>): Observable<void> {
  return isActive$.pipe(
    distinctUntilChanged(),
    timestamp(),
    pairwise(),
    filter(([left, returned]) => returned.value && returned.timestamp - left.timestamp >= LONG_ABSENCE),
    map(() => undefined),
  );
}
