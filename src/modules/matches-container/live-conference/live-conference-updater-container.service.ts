import { Injectable } from '@angular/core';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { MatchStatsApi2 } from '@modules/shared/models/match-stats-api2';
import { ReplaySubject } from 'rxjs';

/** The live conference shares here what it began with, so that other screens need no request of their own. */
@Injectable({ providedIn: 'root' })
export class LiveConferenceUpdaterContainer {
  /** null once the live conference has closed. */
  readonly matches$ = new ReplaySubject<readonly MatchApi2[] | null>(1);
  readonly matchStats$ = new ReplaySubject<readonly MatchStatsApi2[]>(1);
}
