import { Injectable } from '@angular/core';
import { MatchStatsApi2 } from '@modules/shared/models/match-stats-api2';
import { EMPTY, NEVER, Observable } from 'rxjs';

/** Keeps the statistics of a list's matches live. */
@Injectable()
export class MatchStatsUpdater {
  startSource$: Observable<readonly MatchStatsApi2[]> = EMPTY;

  readonly matchStats$: Observable<readonly MatchStatsApi2[]> = NEVER;
  readonly setupFromSource$: Observable<boolean> = NEVER;

  init(): void {
    // Follows.
  }

  getMatchStatsUpdate(_matchId: string): Observable<MatchStatsApi2> {
    return NEVER;
  }
}
