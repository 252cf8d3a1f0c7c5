import { Injectable } from '@angular/core';
import { BehaviorSubject, Observable, of } from 'rxjs';

/** The one place that knows the provider of bets on single players. */
@Injectable({ providedIn: 'root' })
export class PlayerBetsService {
  /** Whether the match page shows the player bets in place of its markets. */
  readonly isMatchPlayerBetsActive$ = new BehaviorSubject(false);
  /** Whether the league or match of the last check has player bets. */
  readonly isPlayerBetsWidgetAvailable$ = new BehaviorSubject(false);

  /** The ids of the matches in the provider's schedule. */
  getPlayerBetsEvents(): Observable<readonly string[]> {
    return of([]);
  }

  setPlayerBetsActive(active: boolean): void {
    this.isMatchPlayerBetsActive$.next(active);
  }

  checkIsPlayerBetAvailableForSingleLeague(_leaguesIds?: readonly number[]): void {
    this.isPlayerBetsWidgetAvailable$.next(false);
  }
}
