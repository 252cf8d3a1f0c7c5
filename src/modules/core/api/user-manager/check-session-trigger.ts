import { asyncScheduler, Observable, Subject, throttleTime } from 'rxjs';

/** However many requests are refused: so much time lies between two session checks. */
const CHECK_INTERVAL = 5000;

const refusals$ = new Subject<void>();

/** Reports that a server took the user for signed out. */
export function triggerCheckSession(): void {
  refusals$.next();
}

/** Says when the session has to be checked: at the first refusal, and once more after all that follow it. */
export function onCheckSession(): Observable<void> {
  return refusals$.pipe(throttleTime(CHECK_INTERVAL, asyncScheduler, { leading: true, trailing: true }));
}
