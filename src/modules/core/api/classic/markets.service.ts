import { Injectable } from '@angular/core';
import { encodePathSegment } from '@modules/shared/helpers/encode-path-segment';
import { KeptResponses } from '@modules/shared/helpers/kept-responses';
import { Market } from '@modules/shared/models/market';
import { catchError, defer, finalize, firstValueFrom, map, Observable, of, tap } from 'rxjs';
import { BaseApiService } from '../base/base-api.service';

type MarketId = Market['id'];

/** How many milliseconds the answer for a list of ids serves all who ask for the same. */
const LIST_CACHE_TIME = 10_000;
/** So long a market that came with any list needs no new request. */
const FRESH_TIME = 5000;

/** The markets of the first-generation offer by their ids. */
@Injectable({ providedIn: 'root' })
export class MarketsService extends BaseApiService {
  private readonly marketsUrl = `${this.url}${this.offerUrl}markets/`;
  private readonly marketsCachedContainer = new Map<MarketId, { readonly market: Market; readonly updateAt: number }>();
  private readonly memoGetMarketsByIds = new KeptResponses<string, Market[]>({
    window: LIST_CACHE_TIME,
    keepFailures: true,
  });

  /** Those that were asked for one by one. */
  readonly markets: Market[] = [];
  private readonly pendingMarketsIds = new Set<MarketId>();

  /** First the markets that had to be loaded. */
  getMarketsByIds(ids: readonly MarketId[]): Observable<Market[]> {
    return defer(() => {
      this.forgetOldMarkets();
      const stored = ids.flatMap((id) => this.marketsCachedContainer.get(id)?.market ?? []);
      const missing = ids.filter((id) => !this.marketsCachedContainer.has(id)).join();
      return (missing ? this.loadMarkets(missing) : of([])).pipe(map((loaded) => [...loaded, ...stored]));
    });
  }

  /** Null while somebody else is waiting for the same market. */
  async getMarketById(id: MarketId): Promise<Market | null> {
    const known = this.markets.find((market) => market.id === id);
    if (known || this.pendingMarketsIds.has(id)) {
      return known ?? null;
    }
    this.pendingMarketsIds.add(id);
    return firstValueFrom(
      this.request<Market>(encodePathSegment(id)).pipe(
        tap((market) => this.addMarket(market)),
        catchError((error: unknown) => this.handlerErrorRx(error)),
        finalize(() => this.pendingMarketsIds.delete(id)),
      ),
    );
  }

  addMarket(market: Market): void {
    if (!this.markets.some(({ id }) => id === market.id)) {
      this.markets.push(market);
    }
  }

  private loadMarkets(ids: string): Observable<Market[]> {
    return this.memoGetMarketsByIds.get(ids, this.request<Market[]>('', { markets_list_ids: ids })).pipe(
      tap((markets) => {
        const updateAt = Date.now();
        markets.forEach((market) => this.marketsCachedContainer.set(market.id, { market, updateAt }));
      }),
    );
  }

  private forgetOldMarkets(): void {
    for (const [id, { updateAt }] of this.marketsCachedContainer) {
      if (updateAt <= Date.now() - FRESH_TIME) {
        this.marketsCachedContainer.delete(id);
      }
    }
  }

  private request<Answer>(path: string, params: Record<string, string> = {}): Observable<Answer> {
    return this.http.get<Answer>(this.marketsUrl + path, { headers: this.headers, params, withCredentials: true });
  }
}
