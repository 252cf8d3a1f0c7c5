import { DOCUMENT, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ScenicViewService } from '@modules/main-site-container/scenic-view.service';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { UserQueries } from '@modules/shared/user/user-queries';
import {
  combineLatest,
  concat,
  filter,
  fromEvent,
  map,
  merge,
  Observable,
  of,
  share,
  Subject,
  switchMap,
  take,
  takeUntil,
  timer,
} from 'rxjs';
import { FastBetWidgetState } from './fast-bet-widget-state';

interface Press {
  readonly rateButtonId: number;
  readonly date: number;
}

interface PressDuration {
  readonly rateButtonId: number;
  readonly durationMiliseconds: number;
}

/**
 * Times the presses on odds buttons: a short one picks the selection, a long one opens the button's fast-bet widget.
 * All buttons share the streams and tell their own events by `rateButtonId`.
 */
@Injectable({ providedIn: 'root' })
export class FastBetWidgetControlService {
  /** A shorter press picks the selection; one held so long opens the widget. */
  readonly fastBetInitializedTiming = 150;
  /** A release sooner than this after the press began closes the widget, which then takes as long to close. */
  readonly fastBetCssAnimationTiming = 500;

  /** A widget is open or closing: no press picks a selection meanwhile. */
  isFastBetInitialized = false;

  readonly rateClickDown$ = new Subject<number>();
  readonly rateClickUp$ = new Subject<number>();
  readonly fastBetClose$ = new Subject<number>();

  private readonly user = inject(UserQueries);
  private readonly scenicView = inject(ScenicViewService);
  private readonly navigation = inject(NavigationService);
  private readonly document = inject(DOCUMENT);

  private readonly standardPress$ = combineLatest([
    this.rateClickDown$.pipe(map(toPress)),
    this.rateClickUp$.pipe(map(toPress)),
  ]).pipe(
    map(([start, end]) => toDuration(start, end)),
    filter((press) => this.isStandard(press)),
    share(),
  );
  private readonly states$ = new Subject<FastBetWidgetState>();

  constructor() {
    const opened$ = this.rateClickDown$.pipe(
      filter(() => this.isAllowed()),
      switchMap((id) => this.open(id)),
      share(),
    );
    const releasedSoon$ = opened$.pipe(
      filter(() => !this.scenicView.isFullScreen),
      switchMap((state) => this.closeOnEarlyRelease(state)),
    );
    const closedOnRequest$ = this.fastBetClose$.pipe(switchMap((id) => this.close(id)));

    merge(opened$, releasedSoon$, closedOnRequest$)
      .pipe(takeUntilDestroyed())
      .subscribe((state) => this.publish(state));
  }

  /** Emits for each press of the button that picks its selection. */
  standardRateClickForId(rateButtonId: number): Observable<void> {
    return this.standardPress$.pipe(
      filter((press) => press.rateButtonId === rateButtonId),
      map(() => undefined),
    );
  }

  fastBetStateForId(rateButtonId: number): Observable<FastBetWidgetState> {
    return this.states$.pipe(filter((state) => state.rateButtonId === rateButtonId));
  }

  /** A press start always pairs with an earlier end: its negative duration never counts. */
  private isStandard({ durationMiliseconds }: PressDuration): boolean {
    return (
      !this.scenicView.isFullScreen &&
      !this.isFastBetInitialized &&
      durationMiliseconds > 0 &&
      durationMiliseconds < this.fastBetInitializedTiming
    );
  }

  /** Only a signed-in user can open a widget. */
  private isAllowed(): boolean {
    const isLoggedIn = !!this.user.isLoggedIn.value;
    if (!isLoggedIn && this.scenicView.isFullScreen) {
      void this.navigation.navigateToLogin();
    }
    return isLoggedIn;
  }

  private open(rateButtonId: number): Observable<FastBetWidgetState> {
    const state = FastBetWidgetState.createStateInitialized(rateButtonId);
    return this.scenicView.isFullScreen
      ? of(state)
      : timer(this.fastBetInitializedTiming).pipe(
          map(() => state),
          takeUntil(this.rateClickUp$),
        );
  }

  private closeOnEarlyRelease({ rateButtonId, initializedMoment }: FastBetWidgetState): Observable<FastBetWidgetState> {
    return fromEvent(this.document, 'mouseup').pipe(
      take(1),
      filter(() => Date.now() - initializedMoment! < this.fastBetCssAnimationTiming),
      switchMap(() => this.close(rateButtonId)),
    );
  }

  private close(rateButtonId: number): Observable<FastBetWidgetState> {
    return concat(
      of(FastBetWidgetState.createStateBeforeDismissed(rateButtonId)),
      timer(this.fastBetCssAnimationTiming).pipe(map(() => FastBetWidgetState.createStateDismissed(rateButtonId))),
    );
  }

  private publish(state: FastBetWidgetState): void {
    if (!state.willHide) {
      this.isFastBetInitialized = state.isInitialized;
    }
    this.states$.next(state);
  }
}

function toPress(rateButtonId: number): Press {
  return { rateButtonId, date: Date.now() };
}

function toDuration(start: Press, end: Press): PressDuration {
  return { rateButtonId: start.rateButtonId, durationMiliseconds: end.date - start.date };
}
