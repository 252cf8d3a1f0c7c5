import { map, Observable, startWith, timer } from 'rxjs';

/** In milliseconds: whoever doubts that a press has done anything presses there once more within this time. */
const LATE_PRESS_TIME = 1500;

/** Whether a press may still come that was meant for what has led to the screen. It takes no money for that. */
export function isJustOpened(): Observable<boolean> {
  return timer(LATE_PRESS_TIME).pipe(
    map(() => false),
    startWith(true),
  );
}
