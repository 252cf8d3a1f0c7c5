/*
 * Ties each kind of live data to its channel name, its socket and its record type. A subscription
 * runs from multiplexShared, which shares the channel on the server, through an operator of
 * buildOnce, which shares the record among the listeners. The operators keep their last message
 * between calls, so they belong to the service and not to a single subscription.
 */
import { Injectable, inject } from '@angular/core';
import { filterDefined } from '@modules/shared/helpers/stream-operators';
import { MarketApi2 } from '@modules/shared/models/market-api2';
import { MatchSocket } from '@modules/shared/models/match-socket';
import { MatchStatsApi2 } from '@modules/shared/models/match-stats-api2';
import { MarketJson, MatchJson, MatchStatisticsJson, SportsGroupJson } from '@modules/shared/models/offer-json';
import { recordsFromJson, requireKeys } from '@modules/shared/models/records-from-json';
import { SportsGroupWithCountApi2 } from '@modules/shared/models/sports-group-with-count-api2';
import { Observable, OperatorFunction, map } from 'rxjs';
import { MatchStatsWebsocketClient } from './match-stats-websocket-client.service';
import { SocketMarketPartial } from './socket-market-partial';
import { SocketMatchPartial } from './socket-match-partial';
import { WebsocketClient } from './websocket-client.service';

/** The channels of the offer's two sockets, and the record that each message becomes. */
@Injectable({ providedIn: 'root' })
export class WebsocketChannels {
  /**
   * Injecting a client builds its socket, and also opens it where api2Enabled is set and the app
   * isn't "authorization-bar".
   */
  private readonly offer = inject(WebsocketClient).getSocket();
  private readonly statistics = inject(MatchStatsWebsocketClient).getSocket();

  /**
   * An operator made anew in each method call would have its own memory, and two listeners of one
   * channel would get two records.
   */
  private readonly toMatch = buildOnce(MatchSocket.fromJson);
  private readonly toMatchPartial = buildOnce(SocketMatchPartial.fromJson);
  private readonly toMarket = buildOnce(MarketApi2.fromJson);
  private readonly toMarketPartial = buildOnce(SocketMarketPartial.fromJson);
  private readonly toSportsGroup = buildOnce(sportsGroupFromJson);
  private readonly toStatistics = buildOnce(MatchStatsApi2.fromJson);

  matchesChannel(sportsGroupId: number): Observable<MatchSocket> {
    return this.offer.multiplexShared<MatchJson>('matches', sportsGroupId).pipe(this.toMatch);
  }

  matchesPartialChannel(sportsGroupId: number): Observable<SocketMatchPartial> {
    // Has the same key as matchesChannel, such as "matches_33" for group 33, so listeners of both
    // kinds share one subscription on the server.
    return this.offer.multiplexShared<MatchJson>('matches', sportsGroupId).pipe(this.toMatchPartial);
  }

  marketsChannel(matchId: string): Observable<MarketApi2> {
    return this.offer.multiplexShared<MarketJson>('markets', matchId).pipe(this.toMarket);
  }

  marketsPartialChannel(matchId: string): Observable<SocketMarketPartial> {
    return this.offer.multiplexShared<MarketJson>('markets', matchId).pipe(this.toMarketPartial);
  }

  /** Without a parent: the disciplines. */
  sportsGroupChannel(parentId: number | null): Observable<SportsGroupWithCountApi2> {
    // With null the key is "sports-groups_null", and the filter sent is {"parent_id":null}.
    return this.offer.multiplexShared<SportsGroupJson>('sports-groups', parentId).pipe(this.toSportsGroup);
  }

  /** The messages as they came. */
  userChannel(sessionId: string): Observable<unknown> {
    return this.offer.multiplexShared('user', sessionId);
  }

  matchesStatsChannel(matchId: string): Observable<MatchStatsApi2> {
    // Following this channel also sets isFollowed$ of the statistics socket, from which
    // WebsocketClient concludes that a live match is on show.
    return this.statistics.multiplexShared<MatchStatisticsJson>('match-statistics', matchId).pipe(this.toStatistics);
  }
}

/** Its channel is told by name alone, so anything may come with it. */
function sportsGroupFromJson(json: SportsGroupJson): SportsGroupWithCountApi2 {
  requireKeys(json, 'sports_group_id');
  return SportsGroupWithCountApi2.fromJson(json);
}

/** One record for each message, which all its listeners share. A malformed message is logged once and skipped. */
function buildOnce<Json, Model>(fromJson: (json: Json) => Model): OperatorFunction<Json, Model> {
  // Remembering one message is enough, since it reaches all its listeners before the next one is
  // read. That holds across channels too: a match of groups 1 and 33 becomes one record for both.
  let last: Json | undefined;
  let record: Model | undefined;
  return (source) =>
    source.pipe(
      map((json) => {
        // Compares identity, not content: the same text received twice is parsed into two objects
        // and gives two records.
        if (json !== last) {
          // Set before the conversion, so a message that yields no record isn't converted and
          // logged again for the next listener. The record is then undefined, and filterDefined
          // drops it.
          last = json;
          [record] = recordsFromJson([json], fromJson);
        }
        return record;
      }),
      filterDefined(),
    );
}
