import { DestroyRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TopDisplayAction } from '@modules/core/api/terminal/top-display/top-display-action';
import { TopDisplayService } from '@modules/core/api/terminal/top-display/top-display.service';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { statscoreErrorEvent } from '@modules/shared/widgets/statscore-widgets';
import { MatchVisuStreamHelper } from '@modules/visualizations/match-visu-stream-helper.service';
import {
  combineLatest,
  distinctUntilChanged,
  EMPTY,
  fromEvent,
  MonoTypeOperatorFunction,
  Observable,
  Subject,
  switchMap,
  take,
  tap,
  timer,
} from 'rxjs';

/** In which the page that was left has closed what it had shown, in milliseconds. */
const PAUSE = 100;

/** Has the second screen show the match whose page is open, for as long as it is. */
@Injectable()
export class MatchDetailsTerminalController {
  private readonly topDisplay = inject(TopDisplayService);
  private readonly visualisations = inject(MatchVisuStreamHelper);
  private readonly match$ = new Subject<MatchApi2>();

  constructor() {
    const match$ = this.match$.pipe(distinctUntilChanged((a, b) => a.id === b.id && a.state.isLive === b.state.isLive));
    // A second screen that begins anew has to be told once more.
    combineLatest([match$, this.topDisplay.getMainDisplayInitialized()])
      .pipe(
        switchMap(([match]) => timer(PAUSE).pipe(switchMap(() => (this.show(match) ? this.failureOf(match) : EMPTY)))),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.topDisplay.closeVisualizationOnTopDisplay());
    inject(DestroyRef).onDestroy(() => this.topDisplay.sendAction(TopDisplayAction.VIDEO));
  }

  /** Takes note of each match that passes. */
  setVisuOnTopDisplay(): MonoTypeOperatorFunction<MatchApi2> {
    return tap((match) => this.match$.next(match));
  }

  /** Whether there is something to show of it. */
  private show(match: MatchApi2): boolean {
    if (this.visualisations.hasMatchStatscoreVisuOrScoreFrame(match)) {
      const shown = MatchApi2.toApi1PartialVisualizations(match, null);
      this.topDisplay.sendAction(TopDisplayAction.MATCH, { match: shown });
      return true;
    }
    if (this.topDisplay.isInitialized) {
      this.topDisplay.closeVisualizationOnTopDisplay();
    }
    return false;
  }

  private failureOf({ id }: MatchApi2): Observable<unknown> {
    return fromEvent(window, statscoreErrorEvent(id)).pipe(take(1));
  }
}
