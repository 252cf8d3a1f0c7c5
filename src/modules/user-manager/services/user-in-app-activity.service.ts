import { DOCUMENT, inject, Injectable } from '@angular/core';
import {
  distinctUntilChanged,
  filter,
  fromEvent,
  map,
  merge,
  Observable,
  shareReplay,
  startWith,
  switchMap,
  timer,
} from 'rxjs';

/** Without a click or a scroll for so long, nobody uses the app. */
const IDLE_TIME = 300_000;

/** Tells whether the user is using the app. Each stream begins anew and has its own timers. */
@Injectable({ providedIn: 'root' })
export class UserInAppActivityService {
  private readonly window = inject(DOCUMENT).defaultView!;
  /** Every click and scroll. */
  readonly touches$: Observable<unknown> = merge(fromEvent(this.window, 'click'), fromEvent(this.window, 'scroll'));

  get isUserInAppActive$(): Observable<boolean> {
    return this.isUserInAppActive().pipe(filter(Boolean));
  }

  get isUserInAppInactive$(): Observable<boolean> {
    return this.isUserInAppActive().pipe(filter((active) => !active));
  }

  /** Silent until the first touch, or until there was none for the whole time. */
  isUserInAppActive(): Observable<boolean> {
    const idle$ = this.touches$.pipe(
      startWith(undefined),
      switchMap(() => timer(IDLE_TIME)),
    );
    return merge(this.touches$.pipe(map(() => true)), idle$.pipe(map(() => false))).pipe(
      distinctUntilChanged(),
      shareReplay({ bufferSize: 1, refCount: true }),
    );
  }
}
