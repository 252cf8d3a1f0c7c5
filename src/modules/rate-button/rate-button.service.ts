import { inject, Injectable } from '@angular/core';
import { BetslipService } from '@modules/betslip/services/betslip.service';
import { MatchesService } from '@modules/core/api/classic/matches.service';
import { RateService } from '@modules/core/api/rate/rate.service';
import { Market } from '@modules/shared/models/market';
import { Match } from '@modules/shared/models/match';
import { Selection } from '@modules/shared/models/selection';
import { defer, distinctUntilChanged, finalize, map, merge, Observable, scan, shareReplay, startWith } from 'rxjs';
import { RateButtonData } from './rate-button-data';

/** A change of the state; one that doesn't concern the selection gives the same record back. */
type Change = (state: RateButtonData) => RateButtonData;

/** The live state of every first-generation selection that is on screen: one for all buttons that show it. */
@Injectable({ providedIn: 'root' })
export class RateButtonService {
  private readonly betslip = inject(BetslipService);
  private readonly matches = inject(MatchesService);
  private readonly rateService = inject(RateService);

  private readonly states = new Map<Selection['id'], Observable<RateButtonData>>();

  /** While somebody shows the selection, all others get the same state: it follows the records of the first of them. */
  getRateButtonSubject(match: Match, market: Market, selection: Selection): Observable<RateButtonData> {
    return defer(() => this.states.get(selection.id) ?? this.share(match, market, selection));
  }

  private share(match: Match, market: Market, selection: Selection): Observable<RateButtonData> {
    const state$ = this.follow(match, market, selection).pipe(
      finalize(() => this.states.delete(selection.id)),
      shareReplay({ bufferSize: 1, refCount: true }),
    );
    this.states.set(selection.id, state$);
    return state$;
  }

  private follow(match: Match, market: Market, selection: Selection): Observable<RateButtonData> {
    const first = this.createState(match, market, selection);
    return merge(
      this.followRateType(),
      this.followBetslip(),
      this.followMatch(match, market, selection),
      this.followMarkets(),
    ).pipe(
      scan((state, change) => change(state), first),
      startWith(first),
      distinctUntilChanged(),
    );
  }

  private createState(match: Match, market: Market, selection: Selection): RateButtonData {
    return {
      isActive: this.betslip.getBets().some((bet) => bet.selection.id === selection.id),
      ...stateOf(selection, match, market),
      name: selection.name,
      selectionId: selection.id,
      rateType: this.rateService.type.value,
      betslipSelection: null,
    };
  }

  private followRateType(): Observable<Change> {
    return this.rateService.type.pipe(map((rateType) => (state) => ({ ...state, rateType })));
  }

  private followBetslip(): Observable<Change> {
    return this.betslip.changeSelection.pipe(
      map((ids) => (state) => {
        const isActive = Object.hasOwn(ids ?? {}, state.selectionId);
        return isActive === state.isActive ? state : { ...state, isActive };
      }),
    );
  }

  /** The records themselves take the news too: a press hands them to the betslip. */
  private followMatch({ id }: Match, market: Market, selection: Selection): Observable<Change> {
    return this.matches.getMatchSubject(id).pipe(
      map((match) => (state) => {
        const newMarket = match.primaryMarkets?.find((other) => other.id === market.id);
        Object.assign(market, newMarket);
        const newSelection = newMarket?.selections?.find((other) => other.id === selection.id);
        if (!newSelection?.rate) {
          return state;
        }
        Object.assign(selection, newSelection);
        return {
          ...state,
          ...stateOf(selection, match, market),
          name: selection.name,
          selectionId: selection.id,
        };
      }),
    );
  }

  private followMarkets(): Observable<Change> {
    return this.matches.marketUpdater.pipe(
      map(({ market }) => (state) => {
        const selection = market.selections?.find(({ id }) => id === state.selectionId);
        return selection ? { ...state, ...stateOf(selection, market) } : state;
      }),
    );
  }
}

function stateOf(selection: Selection, ...parents: readonly (Match | Market | undefined)[]) {
  const { rate } = selection;
  return {
    isSuspended: [selection, ...parents].some((record) => !!record?.isSuspended),
    isIncreased: rate?.isIncreased,
    isDecreased: rate?.isDecreased,
    rate,
  };
}
