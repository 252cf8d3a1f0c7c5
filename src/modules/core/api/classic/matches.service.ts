import { Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { nextTask } from '@modules/shared/helpers/next-task';
import { Market } from '@modules/shared/models/market';
import { Match } from '@modules/shared/models/match';
import { concatMap, defer, Observable, Subject, tap } from 'rxjs';
import { FollowedMarkets } from './followed-markets';
import { isMatchChanged } from './match-changes';
import { MatchesLists } from './matches-lists';
import { MarketsOfGroup, sortMarketsByGroup } from './sort-markets-by-group';
import { ChannelParameter, WebsocketChannel } from './websocket-messages';

export interface ChannelOptions {
  /** Only this market of the match is wanted. */
  readonly marketId?: Market['id'];
  readonly isLive?: boolean;
}

/** The matches of the first-generation offer: lists, single ones with their markets, and what changes in them. */
@Injectable({ providedIn: 'root' })
export class MatchesService extends MatchesLists {
  private readonly followedMarkets = new FollowedMarkets();

  /** Each change of a match that any list holds. */
  readonly matchUpdater = this.followedMatches.matchUpdater;
  /** Each change of the markets of matches whose markets are followed. */
  readonly marketUpdater = this.followedMarkets.marketUpdater;
  readonly betslipMarketUpdater = this.followedMarkets.betslipMarketUpdater;
  /** Of all open matches. */
  readonly markets = this.followedMarkets.markets;
  /** Each match that has been loaded with its markets, as they stand now. */
  readonly loadedMatch$ = new Subject<Match>();

  constructor() {
    super();
    if (!this.environment.api2Enabled) {
      this.followSocket();
    }
  }

  /** The full match. While somebody follows its markets, the records in them stay current. */
  matchSubscription(id: Match['id']): Observable<Match> {
    return defer(() => {
      const askedAt = performance.now();
      return this.requestMatch(id, true).pipe(
        // To read the answer is work enough for one task, if the match has a thousand markets.
        concatMap((match) => nextTask().then(() => match)),
        tap((match) => {
          if (match.markets) {
            const markets = this.followedMarkets.replaceMarkets(match.id, match.markets, askedAt);
            this.followedMatches.renew(match, markets, askedAt);
            this.loadedMatch$.next({ ...match, markets });
          }
        }),
      );
    });
  }

  /** A match that a list holds, at each of its changes; the last one at once. Always a new record. */
  getMatchSubject(id: Match['id']): Observable<Match> {
    return this.followedMatches.getMatchSubject(id);
  }

  /** The lists of the channel's matches, or the markets of one match, follow the socket until `unsubscribeChannel`. */
  subscribeChannel(channel: WebsocketChannel, parameter: ChannelParameter, options: ChannelOptions = {}): void {
    this.wsService.subscribe(channel, parameter);
    this.wsService.getMarkets = () => this.markets.value;
    if (channel === 'markets') {
      this.followedMarkets.follow(parameter, options.marketId);
    }
  }

  unsubscribeChannel(channel: WebsocketChannel, parameter: ChannelParameter, options: ChannelOptions = {}): void {
    this.wsService.unsubscribe(channel, parameter);
    if (channel === 'markets') {
      this.followedMarkets.leave(parameter, options.marketId);
    }
  }

  setBetslipSelectionsIds(ids: Readonly<Record<string, unknown>>): void {
    this.followedMarkets.betslipSelectionsIds = ids;
  }

  isMatchChanged(stored: Match, incoming: Match): boolean {
    return isMatchChanged(stored, incoming);
  }

  sortMarketsByGroup(markets: readonly Market[] | null | undefined, match: Match): MarketsOfGroup[] | undefined {
    return sortMarketsByGroup(markets, match);
  }

  private followSocket(): void {
    const { matchTold, addMarket, updateMarket } = this.wsService;
    const follow = <Event>(events$: Observable<Event>, handle: (event: Event) => unknown) =>
      events$.pipe(takeUntilDestroyed()).subscribe((event) => void handle(event));
    follow(matchTold, (match) => this.followedMatches.tell(match));
    follow(addMarket, (event) => this.followedMarkets.addMarket(event));
    follow(updateMarket, (event) => this.followedMarkets.updateMarket(event));
  }
}
