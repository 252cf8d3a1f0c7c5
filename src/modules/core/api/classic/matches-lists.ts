import { inject, Injector } from '@angular/core';
import { DeviceTypeService } from '@modules/shared/device/device-type.service';
import { KeptResponses } from '@modules/shared/helpers/kept-responses';
import { Match } from '@modules/shared/models/match';
import {
  asyncScheduler,
  catchError,
  concat,
  defer,
  EMPTY,
  filter,
  finalize,
  ignoreElements,
  map,
  merge,
  Observable,
  tap,
  throttleTime,
} from 'rxjs';
import { CacheStorageService } from './cache-storage.service';
import { FollowedList } from './followed-list';
import { FollowedMatches } from './followed-matches';
import { MatchesRequests } from './matches-requests';
import { ChannelParameter } from './websocket-messages';
import { WebsocketService } from './websocket.service';

/** Between two changes of a list that somebody looks at. */
const CHANGE_INTERVAL = 250;

export interface MatchesAnswer {
  readonly matches: readonly Match[];
  /** When the request left, on the clock of `performance.now()`. */
  readonly askedAt: number;
}

export interface ListChannels {
  /** The sports groups whose channels are open for the list, or "live" for the most important live matches. */
  readonly groups: readonly ChannelParameter[];
  /** Whether a match that begins joins the list; without it none does. */
  readonly admits?: (match: Match) => boolean;
}

/** The lists that screens follow. Each is its owner's alone; the records in them are the same for all. */
export abstract class MatchesLists extends MatchesRequests {
  private readonly injector = inject(Injector);
  protected readonly followedMatches = new FollowedMatches(
    (id) => this.getMatchById(id),
    (id) => this.wsService.isSubscribed('markets', id),
  );

  private readonly device = inject(DeviceTypeService);
  private readonly cacheStorage = inject(CacheStorageService);
  /** One request for all who ask at the same time. */
  private readonly requests = new KeptResponses<string, MatchesAnswer>({ window: 0 });
  /** Those that live as long as the app, by the keys of their channels. */
  private readonly keptLists = new Map<string, FollowedList>();

  /** It connects as soon as it exists, and a visitor of the second generation has no use for it. */
  get wsService(): WebsocketService {
    return this.injector.get(WebsocketService);
  }

  /**
   * The list after each answer, and whenever the socket tells of a match that joins, leaves or looks different in a
   * list. Its channels are open while somebody follows it.
   */
  followList(answers$: Observable<MatchesAnswer>, { groups, admits = () => false }: ListChannels): Observable<Match[]> {
    return defer(() => {
      const list = this.followedMatches.open({ channels: groups.map((group) => `matches_${group}`), admits });
      groups.forEach((group) => this.wsService.subscribe('matches', group));
      let isAnswered = false;
      const answered$ = answers$.pipe(
        tap(({ matches, askedAt }) => {
          isAnswered = true;
          this.followedMatches.replace(list, matches, askedAt);
        }),
        ignoreElements(),
      );
      return merge(
        list.changed$.pipe(
          filter(() => isAnswered),
          throttleTime(CHANGE_INTERVAL, asyncScheduler, { leading: true, trailing: true }),
          map(() => this.followedMatches.matchesOf(list)),
        ),
        answered$,
      ).pipe(
        finalize(() => {
          groups.forEach((group) => this.wsService.unsubscribe('matches', group));
          this.followedMatches.close(list);
        }),
      );
    });
  }

  /** For a list that lives as long as the app. Its key names its channels, such as "matches_1". */
  matchesSubscription(
    sportsGroupsIds: readonly number[],
    isLive: boolean,
    dateFrom: string,
    dateTo: string,
    channelKey: string,
  ): Observable<Match[]> {
    const params = this.setOptions(sportsGroupsIds, isLive, dateFrom, dateTo);
    const address = `${this.matchesUrl}?${new URLSearchParams(params)}`;
    const request = defer(() => {
      const askedAt = performance.now();
      return this.request<Match[]>('', params).pipe(map((matches): MatchesAnswer => ({ matches, askedAt })));
    });
    const answers$ = this.environment.cache
      ? this.getMatchesFromCacheAndNetwork(address, request)
      : this.requests.get(address, request);
    return answers$.pipe(map((answer) => this.keepList(answer, channelKey)));
  }

  /** First the list of the last time, if there is one, then the current one. */
  private getMatchesFromCacheAndNetwork(
    address: string,
    request: Observable<MatchesAnswer>,
  ): Observable<MatchesAnswer> {
    const askedAt = performance.now();
    return concat(
      defer(() => this.cacheStorage.search<Match[]>(address)).pipe(
        map((matches) => ({ matches, askedAt })),
        catchError(() => EMPTY),
      ),
      request.pipe(tap(() => this.keepAnswer(address))),
    );
  }

  private keepAnswer(address: string): void {
    const headers = { ...this.headers, device: this.device.device };
    this.cacheStorage.cache(address, { headers, credentials: 'include' }).catch(() => undefined);
  }

  private keepList({ matches, askedAt }: MatchesAnswer, channelKey: string): Match[] {
    const list =
      this.keptLists.get(channelKey) ??
      this.followedMatches.open({ channels: channelKey.split(','), admits: () => true });
    this.keptLists.set(channelKey, list);
    this.followedMatches.replace(list, matches, askedAt);
    return this.followedMatches.matchesOf(list);
  }
}
