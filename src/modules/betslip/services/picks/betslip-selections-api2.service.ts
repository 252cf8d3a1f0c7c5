import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { EnvironmentHelper } from '@environments/environment-helper';
import { MarketsGlobalRequester } from '@modules/core/api-repository/markets-global-requester.service';
import { VisibilityService } from '@modules/core/visibility/visibility.service';
import { SocketMatchPartial } from '@modules/core/websocket-client/socket-match-partial';
import { WebsocketRepository } from '@modules/core/websocket-client/websocket-repository.service';
import { followEach } from '@modules/shared/helpers/follow-each';
import { uniqueValue } from '@modules/shared/helpers/pure-utils';
import { isFilled } from '@modules/shared/helpers/value-tests';
import { MarketApi2 } from '@modules/shared/models/market-api2';
import { MarketWithNamesApi2 } from '@modules/shared/models/market-with-names-api2';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { MatchStatsApi2 } from '@modules/shared/models/match-stats-api2';
import { RateApi2 } from '@modules/shared/models/rate-api2';
import { SelectionApi2 } from '@modules/shared/models/selection-api2';
import { Stats } from '@modules/shared/models/stats';
import {
  BehaviorSubject,
  distinctUntilChanged,
  filter,
  firstValueFrom,
  map,
  merge,
  Observable,
  of,
  Subject,
  Subscription,
  switchMap,
} from 'rxjs';
import { BetslipApi2Helpers } from '../../classes/betslip-api2-helpers';
import { BetslipBet } from '../../classes/betslip-bet';
import { BetslipSelection } from '../../classes/betslip-selection';
import { BetsOfferService } from './bets-offer.service';
import { BetsService } from './bets.service';
import { BetslipService } from '../betslip.service';

export interface Api2SelectionToggle {
  readonly selection: SelectionApi2;
  readonly market: MarketApi2;
  readonly match: MatchApi2;
  readonly matchStats: MatchStatsApi2 | null;
  /** The odds that the user has seen, unless they are those of the selection. */
  readonly rate?: RateApi2;
  /** The latest record of the match, if there is a newer one. */
  readonly matchSocket?: Pick<MatchApi2, 'state'>;
  /** The latest record of the market, if there is a newer one. */
  readonly marketSocket?: Pick<MarketApi2, 'state' | 'line'>;
}

/** Selections of the second-generation offer in the betslip: how they come in, and what changes in them. */
@Injectable({ providedIn: 'root' })
export class BetslipSelectionsApi2Service {
  private readonly betslip = inject(BetslipService);
  private readonly bets = inject(BetsService);
  private readonly marketsRequester = inject(MarketsGlobalRequester);
  private readonly offer = inject(WebsocketRepository);
  private readonly refresh$ = inject(BetsOfferService).refresh$;
  private readonly isActive$ = inject(VisibilityService).isAppActive().pipe(distinctUntilChanged());

  /** The last press on each selection whose names are on their way. */
  private readonly waiting = new Map<string, Api2SelectionToggle>();
  private readonly activeSelections$ = new BehaviorSubject<readonly string[]>([]);
  private readonly selectionsUpdate$ = new Subject<void>();
  private readonly changed$ = merge(this.bets.betsChanged, this.selectionsUpdate$).pipe(
    map(() => this.bets.getAllBets()),
  );

  constructor() {
    this.bets.replaced$.pipe(takeUntilDestroyed()).subscribe(() => this.waiting.clear());
    if (inject(EnvironmentHelper).environment.api2Enabled) {
      this.followIds(({ selection }) => String(selection.id)).subscribe(this.activeSelections$);
      this.followOffer();
    }
  }

  /** The ids of the selections in the betslip, at each change of the set. */
  getActiveSelections(): Observable<readonly string[]> {
    return this.activeSelections$;
  }

  /** Something in the bets isn't as the server has last validated it. */
  getSelectionsUpdateSignal(): Observable<void> {
    return merge(this.selectionsUpdate$, this.bets.refreshed$);
  }

  /**
   * Takes the selection in, or out when it is in already, as soon as its names are known.
   * Until then nothing shows of a press, so another one repeats it.
   */
  async toggleSelectionFromApi2(toggle: Api2SelectionToggle): Promise<void> {
    const { selection, market, match, matchSocket, matchStats, rate = selection.rate, marketSocket = market } = toggle;
    this.waiting.set(selection.id, toggle);
    const news = new Map<string, () => void>();
    const following = this.followOfferOf(toggle, news);
    const description = await firstValueFrom(this.marketsRequester.getMarket(market.id, marketSocket.line));
    if (this.waiting.get(selection.id) !== toggle) {
      following.unsubscribe();
      return;
    }
    this.waiting.delete(selection.id);
    const selectionDescription = description.selections.find(({ id }) => id === selection.id);
    this.betslip.addSelection.next(
      new BetslipSelection(
        BetslipApi2Helpers.getNewSelection(selection, selectionDescription, rate),
        BetslipApi2Helpers.getPartialRequiredMatch(match, matchStats, matchSocket),
        BetslipApi2Helpers.getPartialRequiredMarket(market, description, marketSocket),
        true,
      ),
    );
    const { isSuspended, isClosed } = selection.state;
    if (isSuspended || isClosed) {
      this.update(
        (bet) => bet.selection.id === selection.id,
        (bet) => Object.assign(bet, { isClosed, selection: { ...bet.selection, isSuspended } }),
      );
    }
    news.forEach((take) => take());
    // Only now: a channel that somebody follows all the time misses nothing.
    following.unsubscribe();
  }

  /** Collects how the betslip is to take what has changed while the selection isn't there yet, the latest of each kind. */
  private followOfferOf({ match, market }: Api2SelectionToggle, news: Map<string, () => void>): Subscription {
    const league = match.sportsGroups[2];
    return merge(
      this.offer.marketsForMatch(match.id).pipe(
        filter(({ id }) => id === market.id),
        map((now) => news.set('market', () => this.updateMarket(now))),
      ),
      this.offer.matchesInSportsGroups(league ? [league.id] : []).pipe(
        filter(({ id }) => id === match.id),
        map((now) => news.set('match', () => this.updateMatch(now))),
      ),
      // What has changed while the connection was away comes with the answer.
      this.refresh$.pipe(map(() => news.set('all', () => this.bets.refreshBets().subscribe()))),
    ).subscribe();
  }

  private followOffer(): void {
    const matchesIds$ = this.whileActive(({ match }) => String(match.id));
    this.whileActive(({ match }) => match.sportsGroups[2]?.id)
      .pipe(
        followEach((id) => this.offer.matchesInSportsGroups([id])),
        takeUntilDestroyed(),
      )
      .subscribe((match) => this.updateMatch(match));
    matchesIds$
      .pipe(
        followEach((id) => this.offer.marketsForMatch(id)),
        takeUntilDestroyed(),
      )
      .subscribe((market) => this.updateMarket(market));
    this.whileActive(({ market }) => (isFilled(market.line) ? String(market.id) : undefined))
      .pipe(
        followEach((id) => this.followNames(id)),
        takeUntilDestroyed(),
      )
      .subscribe((names) => this.rename(names));
    this.whileActive(({ match }) => (match.isLive ? String(match.id) : undefined))
      .pipe(
        followEach((id) => this.offer.matchStatsForMatch(id)),
        takeUntilDestroyed(),
      )
      .subscribe((stats) => {
        const news = BetslipApi2Helpers.getScoreAndClock(stats);
        for (const bet of this.bets.getAllBets().filter(({ match }) => match.id === stats.matchId)) {
          bet.match = { ...bet.match, stats: new Stats({ ...bet.match.stats, ...news }) };
        }
      });
  }

  /** A market may move to another line under its id, and its names tell the line. */
  private followNames(marketId: string): Observable<MarketWithNamesApi2> {
    return this.changed$.pipe(
      map((bets) => bets.find(({ market }) => market.id === marketId)?.market.line),
      distinctUntilChanged(),
      switchMap((line) => this.marketsRequester.getMarket(marketId, line)),
    );
  }

  private rename({ id: marketId, name, selections }: MarketWithNamesApi2): void {
    const nameOf = ({ selection }: BetslipBet) =>
      selections.find(({ id }) => id === selection.id)?.name ?? selection.name;
    this.update(
      (bet) => bet.market.id === marketId && (bet.market.name !== name || bet.selection.name !== nameOf(bet)),
      (bet) =>
        Object.assign(bet, {
          market: { ...bet.market, name },
          selection: { ...bet.selection, name: nameOf(bet) },
        }),
    );
  }

  private updateMatch({ id, state: { isSuspended, isVisible, isLive, isPre } }: SocketMatchPartial): void {
    this.update(
      (bet) => bet.match.id === id,
      (bet) => (bet.match = { ...bet.match, isSuspended, isVisible, isLive, isPre }),
    );
  }

  private updateMarket(market: MarketApi2): void {
    this.update(
      (bet) => bet.market.id === market.id,
      (bet) => Object.assign(bet, BetslipApi2Helpers.renewMarket(bet, market)),
    );
  }

  private update(isMeant: (bet: BetslipBet) => boolean, change: (bet: BetslipBet) => unknown): void {
    if (this.bets.takeNews((bet) => bet.isApi2 && isMeant(bet), change)) {
      this.selectionsUpdate$.next();
    }
  }

  /** In the background nothing is followed: the bets are refreshed afterwards. */
  private whileActive<Id>(getId: (bet: BetslipBet) => Id | undefined): Observable<readonly Id[]> {
    return this.isActive$.pipe(switchMap((isActive) => (isActive ? this.followIds(getId) : of([]))));
  }

  /** One id of each second-generation bet, at each change of the set. */
  private followIds<Id>(getId: (bet: BetslipBet) => Id | undefined): Observable<readonly Id[]> {
    return this.changed$.pipe(
      map((bets) =>
        bets
          .filter(({ isApi2 }) => isApi2)
          .map(getId)
          .filter((id) => id !== undefined)
          .filter(uniqueValue),
      ),
      distinctUntilChanged(hasSameIds),
    );
  }
}

function hasSameIds<Id>(former: readonly Id[], ids: readonly Id[]): boolean {
  return former.length === ids.length && ids.every((id) => former.includes(id));
}
