import { inject, Injectable } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { MarketsGlobalRequester } from '@modules/matches-container/engine/markets-global-requester.service';
import { MarketApi2 } from '@modules/shared/models/market-api2';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { MatchStatsApi2 } from '@modules/shared/models/match-stats-api2';
import { RateApi2 } from '@modules/shared/models/rate-api2';
import { SelectionApi2 } from '@modules/shared/models/selection-api2';
import { BehaviorSubject, distinctUntilChanged, filter, firstValueFrom, map, Observable } from 'rxjs';
import { BetslipApi2Helpers } from '../classes/betslip-api2-helpers';
import { BetslipSelection } from '../classes/betslip-selection';
import { BetsReason } from '../enums/bets-reason.enum';
import { BetsService } from './bets.service';
import { BetslipService } from './betslip.service';

export interface Api2SelectionToggle {
  readonly selection: SelectionApi2;
  /** The odds that the user has seen. */
  readonly rate: RateApi2;
  readonly market: MarketApi2;
  readonly match: MatchApi2;
  /** The latest record of the match. */
  readonly matchSocket: Pick<MatchApi2, 'state'>;
  /** The latest record of the market. */
  readonly marketSocket: Pick<MarketApi2, 'state' | 'line'>;
  readonly matchStats: MatchStatsApi2 | null;
}

/** Selections of the second-generation offer in the betslip. */
@Injectable({ providedIn: 'root' })
export class BetslipSelectionsApi2Service {
  private readonly betslip = inject(BetslipService);
  private readonly marketsRequester = inject(MarketsGlobalRequester);

  /** The last press on each selection whose names are on their way. */
  private readonly waiting = new Map<string, Api2SelectionToggle>();
  private readonly activeSelections$ = new BehaviorSubject<readonly string[]>([]);

  constructor() {
    if (inject(EnvironmentHelper).environment.api2Enabled) {
      inject(BetsService)
        .betsChanged.pipe(
          filter(({ reason }) => reason !== BetsReason.Update),
          map(({ bets }) => bets.filter(({ isApi2 }) => isApi2).map(({ selection }) => String(selection.id))),
          distinctUntilChanged(hasSameIds),
        )
        .subscribe(this.activeSelections$);
    }
  }

  /** The ids of the selections in the betslip, at each change of the set. */
  getActiveSelections(): Observable<readonly string[]> {
    return this.activeSelections$;
  }

  /**
   * Takes the selection in, or out when it is in already, as soon as its names are known.
   * Until then nothing shows of a press, so another one repeats it.
   */
  async toggleSelectionFromApi2(toggle: Api2SelectionToggle): Promise<void> {
    const { selection, rate, market, match, matchSocket, marketSocket, matchStats } = toggle;
    this.waiting.set(selection.id, toggle);
    const description = await firstValueFrom(this.marketsRequester.getMarket(market.id, marketSocket.line));
    if (this.waiting.get(selection.id) !== toggle) {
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
  }
}

function hasSameIds(former: readonly string[], ids: readonly string[]): boolean {
  return former.length === ids.length && ids.every((id) => former.includes(id));
}
