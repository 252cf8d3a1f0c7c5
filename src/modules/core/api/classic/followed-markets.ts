import { RecentChanges } from '@modules/shared/helpers/recent-changes';
import { Market } from '@modules/shared/models/market';
import { Match } from '@modules/shared/models/match';
import { BehaviorSubject, Subject } from 'rxjs';
import { MarketsBatch, WaitingEntries } from './markets-batch';
import { updateMarket } from './match-changes';
import { AddMarketEvent, ChannelParameter, UpdateMarketEvent } from './websocket-messages';

const ADD_MARKET_INTERVAL_TIME = 3000;

export interface MarketUpdate {
  readonly action: 'add' | 'update';
  readonly visibilityChanged: boolean;
  readonly market: Market;
}

/** Keeps the markets of open matches, and those of the betslip, as the socket tells. Each change makes a new record. */
export class FollowedMarkets {
  readonly markets = new BehaviorSubject<readonly Market[]>([]);
  readonly marketUpdater = new Subject<MarketUpdate>();
  /** The same of markets with a selection in the betslip. */
  readonly betslipMarketUpdater = new Subject<MarketUpdate>();
  /** Its keys are the ids of the betslip's selections. */
  betslipSelectionsIds: Readonly<Record<string, unknown>> = {};

  /** One entry for each subscription. */
  private readonly marketsByMatchId: ChannelParameter[] = [];
  private readonly marketsByMarketId: Market['id'][] = [];
  private readonly news = new RecentChanges<Market>();
  private readonly addMarketsMap = new MarketsBatch<Market>(ADD_MARKET_INTERVAL_TIME, (markets, entries) =>
    this.completeMarkets(markets, entries),
  );

  /** From now on all markets of the match are followed, or only the one that is named. */
  follow(matchId: ChannelParameter, marketId?: Market['id']): void {
    if (marketId) {
      this.marketsByMarketId.push(marketId);
    } else {
      this.marketsByMatchId.push(matchId);
    }
  }

  /** Markets that nobody follows any more leave the list. */
  leave(matchId: ChannelParameter, marketId?: Market['id']): void {
    if (marketId) {
      removeOne(this.marketsByMarketId, marketId);
    } else {
      removeOne(this.marketsByMatchId, matchId);
    }
    const ofMatch = this.markets.value.filter((market) => market.matchId === matchId);
    if (!this.isMatchFollowed(matchId) && !ofMatch.some(({ id }) => this.marketsByMarketId.includes(id))) {
      this.replaceMarkets(matchId, []);
    }
  }

  /**
   * The markets of other open matches stay. What the socket has told since `askedAt` holds over the answer to a request
   * that left then: what has opened meanwhile stays. Gives the markets as they stand now.
   */
  replaceMarkets(matchId: Match['id'], markets: readonly Market[], askedAt = Infinity): Market[] {
    const news = this.news.since(askedAt);
    const current = markets.map((market) => {
      const told = news.get(String(market.id));
      return told ? updateMarket(market, told) : market;
    });
    const answered = new Set(markets.map(({ id }) => id));
    const opened = this.markets.value.filter(
      (market) => market.matchId === matchId && !answered.has(market.id) && news.get(String(market.id))?.isVisible,
    );
    const ofMatch = [...current, ...opened];
    this.markets.next([...this.markets.value.filter((market) => market.matchId !== matchId), ...ofMatch]);
    return ofMatch;
  }

  /** The betslip learns of the first change at once, and of the whole record with its names when that is loaded. */
  addMarket({ incoming }: AddMarketEvent): void {
    this.news.add(String(incoming.id), incoming);
    this.tellBetslip(incoming, true);
    if (
      this.isMatchFollowed(incoming.matchId) ||
      (incoming.isVisible && this.marketsByMarketId.includes(incoming.id))
    ) {
      this.markets.next([...this.markets.value, incoming]);
      this.addMarketsMap.set(incoming.id, incoming);
    }
  }

  updateMarket({ incoming, index }: UpdateMarketEvent): void {
    this.news.add(String(incoming.id), incoming);
    const former = this.markets.value[index];
    if (!former) {
      return;
    }
    const visibilityChanged = former.isVisible !== incoming.isVisible;
    const market = { ...updateMarket(former, incoming), matchId: incoming.matchId };
    this.markets.next(this.markets.value.with(index, market));
    this.tellBetslip(market, visibilityChanged);
    if (this.isMatchFollowed(market.matchId)) {
      this.marketUpdater.next({ action: 'update', visibilityChanged, market });
    }
  }

  private tellBetslip(market: Market, visibilityChanged: boolean): void {
    if (market.selections.some(({ id }) => Object.hasOwn(this.betslipSelectionsIds, id))) {
      this.betslipMarketUpdater.next({ action: 'update', visibilityChanged, market });
    }
  }

  private completeMarkets(loaded: readonly Market[], entries: WaitingEntries<Market>): void {
    for (const answer of loaded) {
      const index = this.markets.value.findIndex(({ id }) => id === answer.id);
      const told = this.markets.value[index];
      if (told) {
        // It may have changed since the answer left.
        const market = updateMarket(answer, told);
        this.markets.next(this.markets.value.with(index, market));
        this.tellBetslip(market, false);
        if (this.isMatchFollowed(entries.get(market.id)?.matchId)) {
          this.marketUpdater.next({ action: 'add', visibilityChanged: true, market });
        }
      }
    }
  }

  private isMatchFollowed(matchId: ChannelParameter | undefined): boolean {
    return matchId !== undefined && this.marketsByMatchId.includes(matchId);
  }
}

function removeOne<T>(list: T[], entry: T): void {
  const index = list.indexOf(entry);
  if (index >= 0) {
    list.splice(index, 1);
  }
}
