import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Market } from '@modules/shared/models/market';
import { catchError, EMPTY, filter, interval, map, mergeMap, Observable } from 'rxjs';
import { MarketsService } from './markets.service';

/** What waits for a market, by the market's id. */
export type WaitingEntries<Entry> = ReadonlyMap<Market['id'], Entry>;

/** Loads new markets together: one request for each interval, however many have come. */
export class MarketsBatch<Entry> {
  private readonly marketsService = inject(MarketsService);
  private waiting = new Map<Market['id'], Entry>();

  constructor(time: number, onLoaded: (markets: readonly Market[], entries: WaitingEntries<Entry>) => void) {
    interval(time)
      .pipe(
        filter(() => this.waiting.size > 0),
        mergeMap(() => this.load()),
        takeUntilDestroyed(),
      )
      .subscribe(([markets, entries]) => onLoaded(markets, entries));
  }

  get(marketId: Market['id']): Entry | undefined {
    return this.waiting.get(marketId);
  }

  set(marketId: Market['id'], entry: Entry): void {
    this.waiting.set(marketId, entry);
  }

  /** What comes meanwhile waits for the next time, and so do all when the request fails. */
  private load(): Observable<[readonly Market[], WaitingEntries<Entry>]> {
    const entries = this.waiting;
    this.waiting = new Map();
    return this.marketsService.getMarketsByIds([...entries.keys()]).pipe(
      map((markets): [readonly Market[], WaitingEntries<Entry>] => [markets, entries]),
      catchError(() => {
        this.waiting = new Map([...entries, ...this.waiting]);
        return EMPTY;
      }),
    );
  }
}
