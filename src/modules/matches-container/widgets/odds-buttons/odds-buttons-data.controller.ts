import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { BetslipSelectionsApi2Service } from '@modules/betslip/services/picks/betslip-selections-api2.service';
import { filterDefined } from '@modules/shared/helpers/stream-operators';
import { MarketApi2 } from '@modules/shared/models/market-api2';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { PrimaryColumn } from '@modules/shared/models/primary-column';
import { RateApi2 } from '@modules/shared/models/rate-api2';
import { SelectionApi2 } from '@modules/shared/models/selection-api2';
import {
  auditTime,
  BehaviorSubject,
  combineLatest,
  distinctUntilChanged,
  map,
  merge,
  Observable,
  of,
  scan,
  startWith,
  switchMap,
  take,
  takeUntil,
  tap,
} from 'rxjs';
import { OddsButtonsType } from '../../engine/odds-buttons-type.enum';
import { MatchesDataSelectors } from '../../selectors/matches-data-selectors';
import { OddsButtonsSettings } from './odds-buttons-settings';
import { endRateChange, RateMemory, rememberRates } from './rate-memory';
import { SelectionsStates, updateSelectionsStates } from './selections-states';

/** Changes of selections that come together are drawn together. */
const STATES_DELAY = 10;

const NO_STATES: SelectionsStates = new Map();

/** Chooses the market of one row of odds buttons and follows it. */
@Injectable()
export class OddsButtonsDataController {
  private readonly selectors = inject(MatchesDataSelectors);
  private readonly betslip = inject(BetslipSelectionsApi2Service);

  private readonly settings$ = new BehaviorSubject<OddsButtonsSettings>({});
  private readonly primaryColumnConfig$ = new BehaviorSubject<PrimaryColumn | undefined>(undefined);
  private readonly primaryMarkets$ = new BehaviorSubject<readonly MarketApi2[] | undefined>(undefined);
  private readonly matchSocket$ = new BehaviorSubject<MatchApi2 | undefined>(undefined);
  private readonly selectedMarket$ = new BehaviorSubject<MarketApi2 | undefined>(undefined);
  /** The latest record of the shown market. */
  private readonly marketSocket$ = new BehaviorSubject<MarketApi2 | undefined>(undefined);
  private readonly rateChanges$ = new BehaviorSubject<RateMemory>(new Map());
  /** Again when its line, its selections or their visibility are others; odds and states have streams of their own. */
  private readonly marketLayout$ = this.marketSocket$.pipe(filterDefined(), distinctUntilChanged(hasSameLayout));

  constructor() {
    this.getSelectedMarket()
      .pipe(
        switchMap((market) => {
          const latest$ = this.selectors.getMarketSocket(market);
          // The record of a list may be a moment older: it would count as a change.
          return merge(latest$, of(market).pipe(takeUntil(latest$)));
        }),
        takeUntilDestroyed(),
      )
      .subscribe((market) => {
        this.updateRates((rates) => rememberRates(rates, market.selections));
        this.marketSocket$.next(market);
      });
  }

  setPrimaryMarkets(markets: readonly MarketApi2[] | undefined): void {
    if (markets) {
      this.primaryMarkets$.next(markets);
    }
  }

  setSelectedMarket(market: MarketApi2 | undefined): void {
    if (market) {
      this.selectedMarket$.next(market);
    }
  }

  setSettings(settings: OddsButtonsSettings | undefined): void {
    if (settings) {
      this.settings$.next(settings);
    }
  }

  setMatchSocket(match: MatchApi2 | undefined): void {
    this.matchSocket$.next(match);
  }

  setPrimaryColumnConfig(column: PrimaryColumn | undefined): void {
    this.primaryColumnConfig$.next(column);
  }

  /** The button's mark has been seen. */
  rateChangedAnimationEnd(selectionId: string): void {
    this.updateRates((rates) => endRateChange(rates, selectionId));
  }

  /** The market to show. By the time it comes, its odds are known to the other streams. */
  getMarket(): Observable<MarketApi2 | undefined> {
    return this.settings$.pipe(
      switchMap(({ type, selectFirstMarket }) =>
        type === OddsButtonsType.market
          ? this.marketLayout$
          : (selectFirstMarket ? this.getFirstMarket() : this.getMarketOfColumn()).pipe(
              tap((market) => this.selectedMarket$.next(market)),
              switchMap((market) => (market ? this.marketLayout$ : of(undefined))),
              // The list needs a moment to leave a closed market out, and gives no list without its last one.
              map((market) => (market?.state.isVisible ? market : undefined)),
            ),
      ),
    );
  }

  /** Passes another market, not another record of the same one. */
  getSelectedMarket(): Observable<MarketApi2> {
    return this.selectedMarket$.pipe(
      filterDefined(),
      distinctUntilChanged((a, b) => a.id === b.id),
    );
  }

  getPrimaryMarketsSortedByPosition(): Observable<readonly MarketApi2[]> {
    return this.primaryMarkets$.pipe(
      filterDefined(),
      map((markets) => [...markets].sort((a, b) => a.position - b.position)),
    );
  }

  /** Whether the match or the shown market takes no bets now. */
  getIsSuspended(): Observable<boolean> {
    return combineLatest([this.matchSocket$.pipe(filterDefined()), this.marketSocket$]).pipe(
      map(([match, market]) => match.state.isSuspended || !!market?.state.isSuspended),
      distinctUntilChanged(),
    );
  }

  getSelectionsStates(): Observable<SelectionsStates> {
    return this.marketSocket$.pipe(
      filterDefined(),
      scan((states, { selections }) => updateSelectionsStates(states, selections), NO_STATES),
      distinctUntilChanged(),
      auditTime(STATES_DELAY),
      startWith(NO_STATES),
    );
  }

  getSelectionRateChanges(): Observable<RateMemory> {
    return this.rateChanges$;
  }

  /** Those of the shown market's selections that the betslip holds, when they change. */
  getActiveSelections(): Observable<readonly string[]> {
    return combineLatest([this.betslip.getActiveSelections(), this.marketLayout$]).pipe(
      map(([ids, { selections }]) => ids.filter((activeId) => selections.some(({ id }) => id === activeId))),
      distinctUntilChanged((a, b) => a.length === b.length && a.every((id) => b.includes(id))),
    );
  }

  /** Nothing while the column is not known. */
  getPrimaryColumnConfigForMarket(): Observable<PrimaryColumn | undefined> {
    return this.getSelectedMarket().pipe(
      switchMap(({ primaryColumn }) =>
        primaryColumn
          ? this.selectors.getPrimaryColumnConfigOnce(primaryColumn).pipe(startWith(undefined))
          : [undefined],
      ),
    );
  }

  /** Puts the selection into the betslip, or takes it out. */
  toggleSelection(selection: SelectionApi2, rate: RateApi2, match: MatchApi2): void {
    const market = this.selectedMarket$.value;
    const marketSocket = this.marketSocket$.value;
    const matchSocket = this.matchSocket$.value;
    if (market && marketSocket && matchSocket) {
      this.selectors
        .getMatchStatsSocketIfExist(match)
        .pipe(take(1))
        .subscribe((matchStats) => {
          const records = { selection, rate, market, match, matchSocket, marketSocket, matchStats };
          void this.betslip.toggleSelectionFromApi2(records);
        });
    }
  }

  private getFirstMarket(): Observable<MarketApi2 | undefined> {
    return this.getPrimaryMarketsSortedByPosition().pipe(map(([first]) => first));
  }

  private getMarketOfColumn(): Observable<MarketApi2 | undefined> {
    return combineLatest([
      this.getPrimaryMarketsSortedByPosition(),
      this.primaryColumnConfig$.pipe(filterDefined()),
    ]).pipe(map(([markets, { id }]) => markets.find(({ primaryColumn }) => primaryColumn === id)));
  }

  private updateRates(update: (rates: RateMemory) => RateMemory): void {
    const rates = update(this.rateChanges$.value);
    if (rates !== this.rateChanges$.value) {
      this.rateChanges$.next(rates);
    }
  }
}

function hasSameLayout(a: MarketApi2, b: MarketApi2): boolean {
  return (
    a.id === b.id &&
    a.line === b.line &&
    a.state.isVisible === b.state.isVisible &&
    a.selections.length === b.selections.length &&
    a.selections.every(({ id, order }, index) => id === b.selections[index]!.id && order === b.selections[index]!.order)
  );
}
