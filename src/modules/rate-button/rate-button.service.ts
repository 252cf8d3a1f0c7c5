import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { BetsService } from '@modules/betslip/services/picks/bets.service';
import { MatchesService } from '@modules/core/api/classic/matches.service';
import { RateService } from '@modules/core/api/rate/rate.service';
import { Market } from '@modules/shared/models/market';
import { Match } from '@modules/shared/models/match';
import { Selection } from '@modules/shared/models/selection';
import {
  combineLatest,
  defer,
  distinctUntilChanged,
  filter,
  finalize,
  map,
  merge,
  Observable,
  of,
  ReplaySubject,
  scan,
  share,
  startWith,
  Subject,
  takeUntil,
  timer,
} from 'rxjs';
import { createRateButtonData, ShownMarket } from './create-rate-button-data';
import { RateButtonData } from './rate-button-data';

type Change = (shown: ShownMarket) => ShownMarket;

/** The live state of every first-generation selection that is on screen: one for all buttons that show it. */
@Injectable({ providedIn: 'root' })
export class RateButtonService {
  private readonly bets = inject(BetsService);
  private readonly matches = inject(MatchesService);
  private readonly rateType$ = inject(RateService).type;

  private readonly markets = new Map<Market['id'], Observable<ShownMarket>>();
  private readonly states = new Map<Selection['id'], Observable<RateButtonData>>();
  /** What is told of each market on screen. Thousands of others may change meanwhile. */
  private readonly news = new Map<Market['id'], Subject<Market>>();

  constructor() {
    this.matches.marketUpdater
      .pipe(takeUntilDestroyed())
      .subscribe(({ market }) => this.news.get(market.id)?.next(market));
  }

  /**
   * How the selection stands, at once and at each change, and what a press on it hands to the betslip. The records are
   * those of the list that shows it: where the offer has told more since, that counts.
   */
  getRateButtonSubject(match: Match, market: Market, selection: Selection): Observable<RateButtonData> {
    return whileShown(this.states, selection.id, () =>
      combineLatest([
        whileShown(this.markets, market.id, () => this.followMarket({ match, market })),
        this.isInBetslip(selection.id),
        this.rateType$,
      ]).pipe(
        scan(
          (state: RateButtonData | undefined, [shown, isActive, rateType]) =>
            createRateButtonData(shown, state?.betslipSelection?.selection ?? selection, { isActive, rateType }, state),
          undefined,
        ),
        map((state) => state!),
      ),
    );
  }

  private followMarket(listed: ShownMarket): Observable<ShownMarket> {
    const { loadedMatch$, markets, wsService } = this.matches;
    const { id } = listed.market;
    const isItsMatch = (match: Match) => match.id === listed.match.id;
    const find = (list: readonly Market[] = []) => list.find((market) => market.id === id);
    const renew =
      (match: Match, list?: readonly Market[]): Change =>
      ({ market }) => ({ match, market: find(list) ?? market });
    const ownNews$ = new Subject<Market>();
    this.news.set(id, ownNews$);

    const first = { ...listed, market: find(markets.value) ?? listed.market };
    const latest$ = merge<Change[]>(
      this.matches.getMatchSubject(listed.match.id).pipe(map((match) => renew(match, match.primaryMarkets))),
      loadedMatch$.pipe(
        filter(isItsMatch),
        map((match) => renew(match, match.markets)),
      ),
      wsService.matchTold.pipe(filter(isItsMatch), map(renewState)),
      ownNews$.pipe(map((market) => ({ match }) => ({ match, market }))),
    ).pipe(
      scan((shown, change) => change(shown), first),
      distinctUntilChanged(),
    );
    // What is known already isn't news: the first record would only make it look like a change.
    return merge(latest$, of(first).pipe(takeUntil(latest$))).pipe(finalize(() => this.news.delete(id)));
  }

  private isInBetslip(id: Selection['id']): Observable<boolean> {
    return this.bets.betsChanged.pipe(
      startWith(undefined),
      map(() => Object.hasOwn(this.bets.selectionsIds, id)),
      distinctUntilChanged(),
    );
  }
}

/** The socket doesn't tell all of a match. */
function renewState({ isLive, isPre, isSuspended, isVisible }: Match): Change {
  return (shown) => {
    const { match } = shown;
    const isSame = match.isSuspended === isSuspended && match.isVisible === isVisible && match.isLive === isLive;
    return isSame ? shown : { ...shown, match: { ...match, isLive, isPre, isSuspended, isVisible } };
  };
}

/** One stream for all who follow the same. It outlasts a turn, in which a list may let go of it and take it up again. */
function whileShown<Id, State>(
  streams: Map<Id, Observable<State>>,
  id: Id,
  create: () => Observable<State>,
): Observable<State> {
  return defer(() => {
    const shared$ =
      streams.get(id) ??
      create().pipe(
        finalize(() => streams.delete(id)),
        share({ connector: () => new ReplaySubject(1), resetOnRefCountZero: () => timer(0) }),
      );
    streams.set(id, shared$);
    return shared$;
  });
}
