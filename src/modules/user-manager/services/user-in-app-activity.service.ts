import { DOCUMENT, inject, Injectable } from '@angular/core';
import {
  distinctUntilChanged,
  exhaustMap,
  filter,
  fromEvent,
  map,
  merge,
  Observable,
  shareReplay,
  skip,
  startWith,
  switchMap,
  takeUntil,
  timer,
} from 'rxjs';

/** Without a click or a scroll for so long, nobody uses the app. */
const IDLE_TIME = 300_000;

/** Tells whether the user is using the app. Each stream begins anew and has its own timers. */
@Injectable({ providedIn: 'root' })
export class UserInAppActivityService {
  private readonly window = inject(DOCUMENT).defaultView!;
  private readonly touches$: Observable<unknown> = merge(
    fromEvent(this.window, 'click'),
    fromEvent(this.window, 'scroll'),
  );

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

  /** Ticks at once and then in each period. It pauses while nobody uses the app, until the next touch. */
  intervalWhileActive(period: number): Observable<number> {
    return this.touches$.pipe(
      // The start stands in for the first touch.
      skip(1),
      startWith(undefined),
      exhaustMap(() => timer(0, period).pipe(takeUntil(this.isUserInAppInactive$))),
    );
  }
}
