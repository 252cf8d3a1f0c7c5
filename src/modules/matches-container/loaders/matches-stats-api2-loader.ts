import { Injectable } from '@angular/core';
import { MatchStatsApi2 } from '@modules/shared/models/match-stats-api2';
import { NEVER, Observable } from 'rxjs';
import { RecordStreams } from '../record-streams';

/** Loads the statistics of the live matches that a list takes up, then follows their changes. */
@Injectable()
export class MatchesStatsApi2Loader {
  /** Waits for the first restart. */
  loadMatchStats(): void {
    // Follows.
  }

  getMatchesStats(): Observable<readonly MatchStatsApi2[]> {
    return NEVER;
  }

  getMatchStatsWsPool(): RecordStreams<MatchStatsApi2> {
    return new RecordStreams();
  }

  getMatchStatsFromWsPool(_matchId: string): Observable<MatchStatsApi2 | null> {
    return NEVER;
  }
}
