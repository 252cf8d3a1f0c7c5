/*
 * Turns questions about matches, their markets, statistics and TV streams into requests, and the
 * JSON into records. Long lists of match ids are sorted, cut into pieces and requested together,
 * and the answers are joined in the order of the pieces. Matches and packages then pass through
 * the builder, except for the calendar, whose records are made straight from the JSON. The methods
 * with the fix for pre-matches reorder the list after it is built. The one thing the class itself
 * keeps is the answers about TV streams, for a short time.
 */
import { HttpClient } from '@angular/common/http';
import { DOCUMENT, inject, Injectable } from '@angular/core';
import { encodePathSegment } from '@modules/shared/helpers/encode-path-segment';
import { KeptResponses } from '@modules/shared/helpers/kept-responses';
import { MarketApi2 } from '@modules/shared/models/market-api2';
import { MarketWithNamesApi2 } from '@modules/shared/models/market-with-names-api2';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { MatchStatsApi2 } from '@modules/shared/models/match-stats-api2';
import { MatchTvStreamApi2 } from '@modules/shared/models/match-tv-stream-api2';
import { MatchesPage } from '@modules/shared/models/matches-page';
import {
  MarketJson,
  MatchesPackageJson,
  MatchJson,
  MatchStatisticsJson,
  TvStreamJson,
} from '@modules/shared/models/offer-json';
import { catchError, defer, map, Observable, of, switchMap, throwError } from 'rxjs';
import { ApiConfig } from './api-config';
import { concatAnswers } from './concat-answers';
import { FullPackageApi2 } from './full-package-api2';
import { chunkIds, joinSorted, sortIds } from './id-lists';
import { MarketsWithDesc, toMarketsWithDesc } from './markets-with-desc';
import { MatchesBuilder } from './matches-builder.service';
import { MatchesQuery, prepareParams } from './matches-query';
import { OfferClient, OfferQuery, queryParams } from './offer-client';
import { fixPreBgMatches } from './pre-match-order';
import { playableStream } from './tv-stream';

/** How many characters of match ids one request carries: the operator refuses long addresses. */
const MATCHES_IDS_BUDGET = 4000;

/** In milliseconds. Streams begin with their matches, and their addresses expire. */
const TV_STREAM_WINDOW = 5000;

@Injectable({ providedIn: 'root' })
export class MatchesApiProvider {
  /**
   * Used directly where the offer client's plain answer isn't enough: the calendar reads a
   * response header, and TV streams need a header and credentials of their own.
   */
  private readonly http = inject(HttpClient);
  private readonly apiConfig = inject(ApiConfig);
  private readonly offer = inject(OfferClient);
  private readonly builder = inject(MatchesBuilder);
  private readonly hostName = inject(DOCUMENT).location.hostname;
  private readonly tvStreams = new KeptResponses<string, MatchTvStreamApi2>({ window: TV_STREAM_WINDOW });

  getMatches(query: MatchesQuery): Observable<MatchApi2[]> {
    return this.requestMatches(query).pipe(switchMap((list) => this.builder.buildMatches(list)));
  }

  /**
   * Puts all sports groups of the query into one request, where `getMatchesPreWithBgFix` sends one
   * for each group.
   */
  getMatchesPreWithBgFixSingleCall(query: MatchesQuery): Observable<MatchApi2[]> {
    return this.getMatches(query).pipe(map(fixPreBgMatches));
  }

  /** Asks for each sports group by itself. */
  getMatchesPreWithBgFix(query: MatchesQuery): Observable<MatchApi2[]> {
    // Without a list of groups the query goes out once as it is. An empty list is different: it
    // makes no requests and so gives no matches.
    const requests = query.sportsGroupsIds
      ? sortIds(query.sportsGroupsIds).map((id) => this.requestMatches({ ...query, sportsGroupsIds: [Number(id)] }))
      : [this.requestMatches(query)];
    return this.buildInPreMatchOrder(requests);
  }

  /** A league whose request fails has no matches, unless all of them fail. */
  getMatchesPreForLeaguesWithBgFix(leaguesIds: readonly number[], limit?: number): Observable<MatchApi2[]> {
    // The count of failures has to start at zero for each subscription. Without `defer`, a second
    // subscriber would go on from the first one's count, and a single failure could then fail the
    // whole list.
    return defer(() => {
      let failures = 0;
      const requests = sortIds(leaguesIds).map((id) =>
        this.offer.get<MatchJson[]>('matches/by_date/', { competition_id: id, limit }).pipe(
          catchError((error: unknown) => {
            // With three leagues the first two failures become empty lists and the third is thrown
            // on, which fails the joined answer. With one league the first failure is thrown at
            // once.
            failures++;
            return failures < leaguesIds.length ? of<MatchJson[]>([]) : throwError(() => error);
          }),
        ),
      );
      return this.buildInPreMatchOrder(requests);
    });
  }

  getMatch(id: string): Observable<MatchApi2> {
    return this.offer.get<MatchJson>(matchPath(id)).pipe(switchMap((match) => this.builder.buildMatch(match)));
  }

  getMatchStatistics(matchId: string): Observable<MatchStatsApi2> {
    return this.offer.get<MatchStatisticsJson>(`${matchPath(matchId)}/statistics`).pipe(map(MatchStatsApi2.fromJson));
  }

  /**
   * The answer follows the sorted ids, and matches may be absent from it, so don't pair it with
   * `matchesIds` by position.
   */
  getMatchesStatistics(matchesIds: readonly string[]): Observable<MatchStatsApi2[]> {
    return this.requestOfMatches<MatchStatisticsJson>('statistics', matchesIds).pipe(map(MatchStatsApi2.fromJsonArray));
  }

  getMarketsForMatch(matchId: string): Observable<MarketApi2[]> {
    return this.requestMarkets(matchId).pipe(map(MarketApi2.fromJsonArray));
  }

  getMarketsWithDescForMatch(matchId: string): Observable<MarketsWithDesc> {
    return this.requestMarkets(matchId).pipe(toMarketsWithDesc());
  }

  /**
   * Reads "primary-markets", while `getPrimaryMarkets` reads "primary-column-markets": the two are
   * separate resources and not interchangeable.
   */
  getPrimaryMarketsForTop(matchesIds: readonly string[]): Observable<MarketApi2[]> {
    return this.requestOfMatches<MarketJson>('primary-markets', matchesIds).pipe(map(MarketApi2.fromJsonArray));
  }

  getPrimaryMarketsWithDescForTop(matchesIds: readonly string[]): Observable<MarketsWithDesc> {
    return this.requestOfMatches<MarketJson>('primary-markets', matchesIds).pipe(toMarketsWithDesc());
  }

  getPrimaryMarkets(matchesIds: readonly string[]): Observable<MarketApi2[]> {
    return this.requestOfMatches<MarketJson>('primary-column-markets', matchesIds).pipe(map(MarketApi2.fromJsonArray));
  }

  getPrimaryMarketsWithDesc(matchesIds: readonly string[]): Observable<MarketsWithDesc> {
    return this.requestOfMatches<MarketJson>('primary-column-markets', matchesIds).pipe(toMarketsWithDesc());
  }

  /**
   * Undefined when the answer has no market for the match.
   */
  getPrimaryMarketForTop(matchId: string): Observable<MarketApi2 | undefined> {
    return this.getPrimaryMarketsForTop([matchId]).pipe(map(([market]) => market));
  }

  /**
   * Both lists are made from the same JSON in the same order, so their first entries belong
   * together. Both are undefined when the answer is empty.
   */
  getPrimaryMarketWithDescForTop(
    matchId: string,
  ): Observable<readonly [MarketApi2 | undefined, MarketWithNamesApi2 | undefined]> {
    return this.getPrimaryMarketsWithDescForTop([matchId]).pipe(
      map(([[market], [description]]) => [market, description]),
    );
  }

  getConferenceView(query: MatchesQuery = {}): Observable<FullPackageApi2> {
    return this.getPackage('conference-view', prepareParams(query));
  }

  /**
   * The two undefined values stand after the spread and so overwrite a choice between live and
   * pre-match that the caller's query carries.
   */
  getTopLiveMatchesPackage(query: MatchesQuery): Observable<FullPackageApi2> {
    return this.getConferenceView({ ...query, isLive: undefined, isPre: undefined });
  }

  getConferenceViewFiltered(sportsGroupsIds: readonly number[]): Observable<FullPackageApi2> {
    return this.getPackage('conference-view', { sports_groups_ids: joinSorted(sportsGroupsIds) });
  }

  /**
   * One query for each group, in the order of the ids as text: the groups 9 and 10 are packed as
   * 10, 9. `getPrematchesViewFiltered` keeps the caller's order instead.
   */
  getPrematchesView(sportsGroupsIds: readonly number[]): Observable<FullPackageApi2> {
    return this.getCompetitionViews(sortIds(sportsGroupsIds).map((id) => ({ sports_groups_ids: id })));
  }

  getPrematchesViewFiltered(
    sportsGroupsIds: readonly number[],
    dateFrom?: Date | null,
    dateTo?: Date | null,
    hasTv = false,
  ): Observable<FullPackageApi2> {
    return this.getCompetitionViews(
      sportsGroupsIds.map((id) => prepareParams({ sportsGroupsIds: [id], dateFrom, dateTo, hasTv })),
    );
  }

  getSoonPre(): Observable<FullPackageApi2> {
    return this.getPackage('soon');
  }

  /** The dates are days as the offer writes them. */
  getCalendarMatches(
    dateFrom: string,
    dateTo: string,
    sportsGroupsIds: readonly number[],
    limit: number,
    offset: number,
  ): Observable<MatchesPage> {
    // No groups, and a limit or offset of 0 or less, become undefined instead of being passed on
    // as values.
    const params = queryParams({
      date_from: dateFrom,
      date_to: dateTo,
      sports_groups_ids: sportsGroupsIds.join(',') || undefined,
      limit: limit > 0 ? limit : undefined,
      offset: offset > 0 ? offset : undefined,
    });
    // The whole response is needed, because the body holds one page and the total stands in a
    // header.
    return this.http
      .get<MatchJson[]>(`${this.apiConfig.apiBaseUrl}matches/calendar/pagination/`, { params, observe: 'response' })
      .pipe(
        map(({ headers, body }) => {
          // The total is what follows the last slash: "items 0-19/240" gives 240. Without it the
          // caller gets an error, since a page with an unknown total can't be paged through.
          const total = headers.get('content-range')?.split('/').at(-1);
          if (!total) {
            throw new Error('The calendar does not tell how many matches there are.');
          }
          return new MatchesPage(Number(total), MatchApi2.fromJsonArray(body));
        }),
      );
  }

  getMatchTvStream(matchId: string, country: string, signedIn = false): Observable<MatchTvStreamApi2> {
    const resource = signedIn ? 'tv-streams' : 'public-tv-streams';
    const address = `${this.apiConfig.apiBaseUrl}matches/${resource}/${encodePathSegment(matchId)}`;
    const request = this.http.get<TvStreamJson[]>(address, {
      headers: { 'x-real-ip-country': country },
      withCredentials: true,
    });
    // The key has to hold the country, which travels in a header and not in the address. The
    // address itself tells apart the matches and the signed-in from the public resource. The
    // request is sent when it is subscribed to, so an unused one costs nothing.
    return this.tvStreams.get(
      `${country} ${address}`,
      request.pipe(map((streams) => playableStream(MatchTvStreamApi2.fromJson(streams), this.hostName))),
    );
  }

  /**
   * An empty list of match ids counts as no list: the query is sent once without pieces, whereas
   * `requestOfMatches` sends nothing for it. With ids, `matches_ids` comes last so that each
   * request carries its own piece, whatever the prepared parameters hold.
   */
  private requestMatches(query: MatchesQuery): Observable<MatchJson[]> {
    const request = (params = prepareParams(query)) => this.offer.get<MatchJson[]>('matches/', params);
    return query.matchesIds?.length
      ? concatAnswers(
          chunkIds(query.matchesIds, MATCHES_IDS_BUDGET).map((ids) =>
            request({ ...prepareParams(query), matches_ids: ids }),
          ),
        )
      : request();
  }

  /**
   * The answers are joined before they are ordered, so that the order runs across all requests and
   * not within each one.
   */
  private buildInPreMatchOrder(requests: readonly Observable<MatchJson[]>[]): Observable<MatchApi2[]> {
    return concatAnswers(requests).pipe(
      switchMap((list) => this.builder.buildMatches(list)),
      map(fixPreBgMatches),
    );
  }

  private requestMarkets(matchId: string): Observable<MarketJson[]> {
    return this.offer.get(`${matchPath(matchId)}/markets`);
  }

  /**
   * With ids of 11 characters a request carries 364, so 800 matches take three requests. They run
   * together, and if one fails, the whole answer fails.
   */
  private requestOfMatches<Json>(resource: string, matchesIds: readonly string[]): Observable<Json[]> {
    return concatAnswers(
      chunkIds(matchesIds, MATCHES_IDS_BUDGET).map((ids) =>
        this.offer.get<Json[]>(`matches/${resource}/`, { matches_ids: ids }),
      ),
    );
  }

  private getPackage(view: string, query?: OfferQuery): Observable<FullPackageApi2> {
    return this.offer
      .get<MatchesPackageJson>(`matches/${view}/`, query)
      .pipe(switchMap((json) => this.builder.buildPackage(json)));
  }

  /** One package of all answers, in the order of the queries. */
  private getCompetitionViews(queries: readonly OfferQuery[]): Observable<FullPackageApi2> {
    // Each package is wrapped in a list of one because `concatAnswers` flattens lists. The
    // packages then arrive in the order of the queries, and their matches and markets are merged
    // before the builder runs once over everything.
    return concatAnswers(
      queries.map((query) =>
        this.offer.get<MatchesPackageJson>('matches/competition-view/', query).pipe(map((json) => [json])),
      ),
    ).pipe(
      switchMap((answers) =>
        this.builder.buildPackage({
          matches: answers.flatMap(({ matches }) => matches),
          primary_column_markets: answers.flatMap(({ primary_column_markets }) => primary_column_markets),
        }),
      ),
    );
  }
}

/**
 * Has no slash at the end, so callers can append "/markets" or "/statistics".
 */
function matchPath(id: string): string {
  return `matches/${encodePathSegment(id)}`;
}
