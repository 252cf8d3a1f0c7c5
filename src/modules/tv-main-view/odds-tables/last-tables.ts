import { Injectable } from '@angular/core';
import { MarketsByMatch } from '@modules/matches-container/selectors/markets-by-match';
import { TvMainTab } from '../tv-main-tab.enum';
import { OddsBlock } from './odds-block';

export interface OddsTable {
  readonly blocks: readonly OddsBlock[];
  readonly markets: MarketsByMatch;
}

/** What each turn of a screen ended with: should the network fail just as it comes again, there is still something to see. */
@Injectable()
export class LastTables {
  readonly byTab = new Map<TvMainTab, OddsTable>();
}
