import { HttpResponse } from '@angular/common/http';
import { encodePathSegment } from '@modules/shared/helpers/encode-path-segment';
import { Match } from '@modules/shared/models/match';
import { map, Observable, of, switchMap } from 'rxjs';
import { BaseApiService } from '../base/base-api.service';
import {
  ResultMarketJson,
  ResultMatch,
  resultMatch,
  ResultMatchJson,
  ResultSelection,
  resultSelections,
  ResultSport,
  resultSport,
  ResultSportJson,
} from './result-records';

const ALL_SPORTS = '0-9999';

/** Asks either generation for results, and gives both answers the same shape. */
export abstract class ResultsRequests extends BaseApiService {
  protected readonly isApi2 = this.environment.api2Enabled;
  private readonly apiUrl = this.isApi2
    ? this.environment.gatewaysUrl.sportsBookResultsCenterApi2
    : this.url + this.resultsCenterUrl;
  private readonly rangeUnit = this.isApi2 ? 'items' : '';

  sportsGroupId: number | string = '';
  matchId: number | string = '';
  /** ISO texts; the second generation has no such filter. */
  matchesDateFrom = '';
  matchesDateTo = '';

  protected requestSports(): Observable<ResultSport[]> {
    const range = `${this.rangeUnit}=${ALL_SPORTS}`;
    return this.isApi2
      ? this.request<ResultSportJson>('sports/', {}, range).pipe(map(({ body }) => (body ?? []).map(resultSport)))
      : this.request<ResultSport>('sports/', {}, range).pipe(map(({ body }) => body ?? []));
  }

  protected requestMatches(isVirtual: boolean): Observable<ResultMatch[]> {
    const matches$ = this.isApi2
      ? this.requestRange<ResultMatchJson>(`matches/${encodePathSegment(this.sportsGroupId)}`).pipe(
          map((matches) => matches.map(resultMatch)),
        )
      : this.requestRange<ResultMatch>(isVirtual ? 'virtual-matches/' : 'matches/', {
          sport_id: this.sportsGroupId,
          date_from: this.matchesDateFrom,
          date_to: this.matchesDateTo,
        });
    return matches$.pipe(
      map((matches) => matches.map((match) => (isVirtual ? { ...match } : (new Match(match) as ResultMatch)))),
    );
  }

  protected requestSelections(isVirtual: boolean): Observable<ResultSelection[]> {
    return this.isApi2
      ? this.requestMarkets().pipe(
          map((markets) => {
            const selections = markets.flatMap(resultSelections);
            this.totalItemsCount = selections.length;
            return selections;
          }),
        )
      : this.requestRange(isVirtual ? 'virtual-selections/' : 'selections/', { match_id: this.matchId });
  }

  /** A range counts markets there, a page selections: so all ranges are needed before pages can be told. */
  private requestMarkets(first = 0): Observable<ResultMarketJson[]> {
    const end = first + this.rangeSize;
    const path = `markets/${encodePathSegment(this.matchId)}`;
    return this.request<ResultMarketJson>(path, {}, `${this.rangeUnit}=${first}-${end - 1}`).pipe(
      switchMap(({ body, headers }) => {
        this.getTotalItemsCount(headers);
        const markets = body ?? [];
        return this.totalItemsCount > end && markets.length > 0
          ? this.requestMarkets(end).pipe(map((others) => [...markets, ...others]))
          : of(markets);
      }),
    );
  }

  private requestRange<Item>(path: string, params: Record<string, string | number> = {}): Observable<Item[]> {
    return this.request<Item>(path, params, this.getRangeValue(this.rangeUnit)).pipe(
      map(({ body, headers }) => {
        const items = body ?? [];
        this.getTotalItemsCount(headers);
        this.totalItemsCount ||= items.length;
        return items;
      }),
    );
  }

  private request<Item>(
    path: string,
    params: Record<string, string | number>,
    range: string,
  ): Observable<HttpResponse<Item[]>> {
    const headers = { ...this.headers, Range: range };
    return this.http.get<Item[]>(this.apiUrl + path, { headers, params, observe: 'response' });
  }
}
