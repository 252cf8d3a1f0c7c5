import { Injectable } from '@angular/core';
import { debounceTime, map, merge, Observable, Subject, take, takeUntil, timer } from 'rxjs';

/** A list is complete when no odds button has been drawn for so long. */
const QUIET_TIME = 100;
/** A list without odds is complete after so long. */
const LIMIT = 2000;

/** Hears of each odds button that has been drawn. Each list provides its own for the buttons inside it. */
@Injectable({ providedIn: 'root' })
export class MatchesListRenderService {
  private readonly rendered$ = new Subject<number>();

  renderRateButton(rateButtonId: number): void {
    this.rendered$.next(rateButtonId);
  }

  /** Emits once, when the odds buttons have been drawn. */
  onRenderRateButtonLast(): Observable<void> {
    return merge(this.rendered$.pipe(debounceTime(QUIET_TIME)), timer(LIMIT).pipe(takeUntil(this.rendered$))).pipe(
      take(1),
      map(() => undefined),
    );
  }
}
