import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Market } from '@modules/shared/models/market';
import { catchError, EMPTY, filter, interval, map, mergeMap, Observable } from 'rxjs';
import { MarketsService } from './markets.service';

/** More ids don't fit into an address. */
const LONGEST_REQUEST = 500;

/** What waits for a market, by the market's id. */
export type WaitingEntries<Entry> = ReadonlyMap<Market['id'], Entry>;

/** Loads new markets together: one request for each interval, however many have come. What is left over waits. */
export class MarketsBatch<Entry> {
  private readonly marketsService = inject(MarketsService);
  private readonly waiting = new Map<Market['id'], Entry>();

  constructor(time: number, onLoaded: (markets: readonly Market[], entries: WaitingEntries<Entry>) => void) {
    interval(time)
      .pipe(
        filter(() => this.waiting.size > 0),
        mergeMap(() => this.load()),
        takeUntilDestroyed(),
      )
      .subscribe(([markets, entries]) => onLoaded(markets, entries));
  }

  set(marketId: Market['id'], entry: Entry): void {
    this.waiting.set(marketId, entry);
  }

  /** After a failure its markets wait behind those that have come meanwhile. */
  private load(): Observable<[readonly Market[], WaitingEntries<Entry>]> {
    const entries = new Map([...this.waiting].slice(0, LONGEST_REQUEST));
    entries.forEach((_, id) => this.waiting.delete(id));
    return this.marketsService.getMarketsByIds([...entries.keys()]).pipe(
      map((markets): [readonly Market[], WaitingEntries<Entry>] => [markets, entries]),
      catchError(() => {
        entries.forEach((entry, id) => this.waiting.set(id, this.waiting.get(id) ?? entry));
        return EMPTY;
      }),
    );
  }
}
