/* eslint-disable @typescript-eslint/no-unused-vars, @typescript-eslint/no-empty-function */
import { Injectable } from '@angular/core';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { Observable } from 'rxjs';

/** The way from a match to its neighbours in the league. */
@Injectable({ providedIn: 'root' })
export class MatchDetailsSwiperControl {
  /** Follows the page's match until that stream ends. */
  init(match$: Observable<MatchApi2>): void {}

  /** A gesture that began in one of the excluded elements or on a link changes nothing. */
  navNextMatch(
    matchId: string,
    next: boolean,
    event?: Pick<Event, 'target'>,
    excluded: readonly (Element | undefined)[] = [],
  ): void {}
}
