import { Injectable } from '@angular/core';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { EMPTY, NEVER, Observable } from 'rxjs';
import { RecordStreams } from '../record-streams';

/** Loads the matches of a list, then follows their changes. */
@Injectable()
export class MatchesApi2Loader {
  private source$: Observable<readonly MatchApi2[]> = EMPTY;

  /** Waits for the first restart. */
  loadMatches(): void {
    // Follows.
  }

  setHttpSource(source$: Observable<readonly MatchApi2[]>): void {
    this.source$ = source$;
  }

  getMatches(): Observable<readonly MatchApi2[]> {
    return NEVER;
  }

  getMatchWsPool(): RecordStreams<MatchApi2> {
    return new RecordStreams();
  }

  /** The last answer; null while it is loaded again. */
  getRawMatchesHttp(): Observable<readonly MatchApi2[] | null> {
    return NEVER;
  }

  getMatchesHttpLoadError(): Observable<void> {
    return NEVER;
  }
}
