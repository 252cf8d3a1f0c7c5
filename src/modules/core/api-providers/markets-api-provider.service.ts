/*
 * Asks the offer for markets by match or by their own ids, and turns the same JSON into market
 * records, name records or both. Searches by match send one request with the sorted match ids;
 * searches by market id may be split into several that run together. Single markets have an
 * address of their own.
 */
import { inject, Injectable } from '@angular/core';
import { encodePathSegment } from '@modules/shared/helpers/encode-path-segment';
import { MarketApi2 } from '@modules/shared/models/market-api2';
import { MarketWithNamesApi2 } from '@modules/shared/models/market-with-names-api2';
import { MarketJson } from '@modules/shared/models/offer-json';
import { map, Observable } from 'rxjs';
import { concatAnswers } from './concat-answers';
import { chunkIds, joinSorted } from './id-lists';
import { MarketsWithDesc, toMarketsWithDesc } from './markets-with-desc';
import { OfferClient, OfferQuery } from './offer-client';

/** How many characters of market ids one request carries. */
const MARKETS_IDS_BUDGET = 1000;
/** The server's own page holds fewer markets than a big match has. */
const ALL_MARKETS_OF_MATCH = 500;

@Injectable({ providedIn: 'root' })
export class MarketsApiProvider {
  private readonly offer = inject(OfferClient);

  /**
   * Sends no size, so the server's own page limits the answer. A caller who needs the whole of a
   * big match wants `getMarketsForMatch`.
   */
  getMarketsByMatchId(matchId: string): Observable<MarketApi2[]> {
    return this.getMarketsByMatchesIds([matchId]);
  }

  /**
   * Also limited to the server's own page, unlike the variant for several matches, which sends a
   * size.
   */
  getMarketsWithDescByMatchId(matchId: string): Observable<MarketsWithDesc> {
    return this.search({ matches_ids: matchId }).pipe(toMarketsWithDesc());
  }

  /** The markets of several matches, with what they are called. */
  getMarketsWithDescByMatchesIds(matchesIds: readonly string[]): Observable<MarketsWithDesc> {
    return this.search({ matches_ids: joinSorted(matchesIds), size: ALL_MARKETS_OF_MATCH }).pipe(toMarketsWithDesc());
  }

  getMarketsByMatchesIds(matchesIds: readonly string[]): Observable<MarketApi2[]> {
    return this.search({ matches_ids: joinSorted(matchesIds) }).pipe(map(MarketApi2.fromJsonArray));
  }

  getMarketsForMatch(matchId: string): Observable<MarketApi2[]> {
    return this.search({ matches_ids: matchId, size: ALL_MARKETS_OF_MATCH }).pipe(map(MarketApi2.fromJsonArray));
  }

  /**
   * The answer follows the pieces of sorted ids, not the caller's order, so match the markets by
   * id and not by position.
   */
  getMarketsByIds(ids: readonly string[]): Observable<MarketApi2[]> {
    return this.searchByIds(ids).pipe(map(MarketApi2.fromJsonArray));
  }

  /** Also of markets that take no bets now. */
  getMarketsDescByIds(ids: readonly string[]): Observable<MarketWithNamesApi2[]> {
    return this.searchByIds(ids, { hide_unavailable: false }).pipe(map(MarketWithNamesApi2.fromJsonArray));
  }

  getById(id: string): Observable<MarketApi2> {
    return this.requestMarket(id).pipe(map(MarketApi2.fromJson));
  }

  /**
   * Reads the same address as `getById` but keeps the names instead of the market, so calling both
   * asks for the market twice.
   */
  getDescById(id: string): Observable<MarketWithNamesApi2> {
    return this.requestMarket(id).pipe(map(MarketWithNamesApi2.fromJson));
  }

  private search(query: OfferQuery): Observable<MarketJson[]> {
    return this.offer.get('markets/search/', query);
  }

  /**
   * Ids of 11 characters go 91 to a request, so 200 of them need three. One failed request fails
   * the whole answer, and an empty list sends none. `markets_ids` stands after the spread so that
   * the piece wins over anything in `query`.
   */
  private searchByIds(ids: readonly string[], query?: OfferQuery): Observable<MarketJson[]> {
    return concatAnswers(
      chunkIds(ids, MARKETS_IDS_BUDGET).map((chunk) => this.search({ ...query, markets_ids: chunk })),
    );
  }

  private requestMarket(id: string): Observable<MarketJson> {
    return this.offer.get(`markets/${encodePathSegment(id)}`);
  }
}
