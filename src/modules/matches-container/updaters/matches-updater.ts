import { Injectable } from '@angular/core';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { EMPTY, NEVER, Observable } from 'rxjs';
import { AddMatchFilter } from './add-match-filter.enum';
import { SubscriptionBy } from './subscription-by.enum';

/** Keeps the matches of one list live. */
@Injectable()
export class MatchesUpdater {
  subscriptionBy = SubscriptionBy.league;
  addMatchFilter?: AddMatchFilter;
  addMatchFilterFn?: (match: MatchApi2) => boolean;
  startSource$: Observable<readonly MatchApi2[]> = EMPTY;

  readonly matches$: Observable<readonly MatchApi2[]> = NEVER;
  /** Each match that joined the list after its start. */
  readonly matchArive$: Observable<MatchApi2> = NEVER;
  readonly setupFromSource$: Observable<boolean> = NEVER;

  init(): void {
    // Follows.
  }

  matchHasIndex(_id: string): boolean {
    return false;
  }

  getMatchUpdate(_id: string): Observable<MatchApi2> {
    return NEVER;
  }
}
