import { Injectable } from '@angular/core';
import { Subject } from 'rxjs';

/** Opens and closes the markets of one view. */
@Injectable()
export class MatchMarketsViewController {
  /** Takes the ids of market groups. */
  readonly toggleExpandMarketGroup$ = new Subject<number | undefined>();
  /** Takes the ids of markets. */
  readonly toggleExpandMarketIds$ = new Subject<string>();
}
