import { Injectable } from '@angular/core';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { BehaviorSubject, filter, MonoTypeOperatorFunction, Observable, tap } from 'rxjs';

/** Which match the page is about, and whether the page shows what can be watched of it. */
@Injectable({ providedIn: 'root' })
export class MatchDetailsTvController {
  /** Stays when the page closes. */
  private readonly match$ = new BehaviorSubject<MatchApi2 | null>(null);
  private readonly showTvTwitchOnDetails$ = new BehaviorSubject(false);

  getMatchChanged(): Observable<MatchApi2> {
    return this.match$.pipe(filter((match) => match !== null));
  }

  /** Takes note of each match that passes. */
  setMatchChanged(): MonoTypeOperatorFunction<MatchApi2> {
    return tap((match) => {
      this.match$.next(match);
      this.showTvTwitchOnDetails$.next(match.state.isPre);
    });
  }

  getShowTvTwitchOnDetails(): Observable<boolean> {
    return this.showTvTwitchOnDetails$;
  }

  toggleOnShowTv(): void {
    this.showTvTwitchOnDetails$.next(true);
  }

  toggleOffShowTv(): void {
    this.showTvTwitchOnDetails$.next(false);
  }
}
