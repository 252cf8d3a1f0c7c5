import { inject } from '@angular/core';
import { DeviceTypeService } from '@modules/core/device/device-type.service';
import { KeptResponses } from '@modules/shared/helpers/kept-responses';
import { Match } from '@modules/shared/models/match';
import { BehaviorSubject, catchError, concat, defer, EMPTY, map, Observable, tap } from 'rxjs';
import { CacheStorageService } from './cache-storage.service';
import { MatchesRequests } from './matches-requests';

/** How many milliseconds a list serves all who ask for the same. */
const CACHE_TIMEOUT = 15_000;

/**
 * The lists that screens follow, each under the keys of its channels: "matches_live" for the top list of live matches,
 * else such as "matches_5,matches_10". "matches_1" holds all live matches.
 */
export abstract class MatchesLists extends MatchesRequests {
  /** The matches in a list, and the list itself, change in place; a new list comes only with a new answer. */
  readonly matches = new Map<string, BehaviorSubject<Match[]>>();

  private readonly device = inject(DeviceTypeService);
  private readonly cacheStorage = inject(CacheStorageService);
  private readonly memoGetMatchesHttp = new KeptResponses<string, Match[]>({
    window: CACHE_TIMEOUT,
    keepFailures: true,
  });

  /** Without a key the answer is kept nowhere, and an empty list comes in its place. */
  matchesSubscription(
    sportsGroupsIds: readonly number[] = [],
    isLive = false,
    dateFrom = '',
    dateTo = '',
    channelKey = '',
  ): Observable<Match[]> {
    return this.requestList('', this.setOptions(sportsGroupsIds, isLive, dateFrom, dateTo), channelKey);
  }

  topMatchesSubscription(limit = 0, isLive = false, channelKey = ''): Observable<Match[]> {
    const params = { limit: String(limit), lang: this.language };
    return this.requestList(`top/${isLive ? 'live' : 'pre'}/`, params, channelKey);
  }

  getMatchesValues(channelKey: string): Match[] {
    return this.matches.get(channelKey)?.value ?? [];
  }

  /** The keys of all lists that a channel of the socket belongs to. */
  getMatchesChannels(channel: string): string[] {
    return [...this.matches.keys()].filter((key) => key.split(',').includes(channel));
  }

  protected getList(channelKey: string): BehaviorSubject<Match[]> {
    let list = this.matches.get(channelKey);
    if (!list) {
      list = new BehaviorSubject<Match[]>([]);
      this.matches.set(channelKey, list);
    }
    return list;
  }

  private requestList(path: string, params: Record<string, string>, channelKey: string): Observable<Match[]> {
    const address = `${this.matchesUrl}${path}?${new URLSearchParams(params)}`;
    const request = this.request<Match[]>(path, params);
    const lists$ = this.environment.cache
      ? this.getMatchesFromCacheAndNetwork(address, request)
      : this.memoGetMatchesHttp.get(address, request);
    return lists$.pipe(map((matches) => this.keepList(matches, channelKey)));
  }

  /** First the list of the last time, if there is one, then the current one. */
  private getMatchesFromCacheAndNetwork(address: string, request: Observable<Match[]>): Observable<Match[]> {
    return concat(
      defer(() => this.cacheStorage.search<Match[]>(address)).pipe(catchError(() => EMPTY)),
      request.pipe(tap(() => this.keepAnswer(address))),
    );
  }

  private keepAnswer(address: string): void {
    const headers = { ...this.headers, device: this.device.device };
    this.cacheStorage.cache(address, { headers, credentials: 'include' }).catch(() => undefined);
  }

  private keepList(matches: Match[], channelKey: string): Match[] {
    if (!channelKey) {
      return [];
    }
    this.getList(channelKey).next(matches);
    return matches;
  }
}
