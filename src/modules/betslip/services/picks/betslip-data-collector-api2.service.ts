/*
 * Loads matches, markets and statistics side by side and joins them to each bet by id. Bets that
 * lack their match, market or selection in the answers are left out, while missing statistics
 * don't cost a bet its place. On a terminal the markets come from one request each instead of one
 * for all.
 */
import { inject, Injectable } from '@angular/core';
import { MarketsRepository } from '@modules/core/api-repository/markets-repository.service';
import { MatchesRepository } from '@modules/core/api-repository/matches-repository.service';
import { DeviceTypeService } from '@modules/shared/device/device-type.service';
import { Device } from '@modules/shared/enums/device.enum';
import { uniqueValue } from '@modules/shared/helpers/pure-utils';
import { MarketApi2 } from '@modules/shared/models/market-api2';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { MatchStatsApi2 } from '@modules/shared/models/match-stats-api2';
import { catchError, forkJoin, map, Observable, of } from 'rxjs';
import { BetslipApi2Helpers } from '../../classes/betslip-api2-helpers';
import { BetRecords } from '../../classes/betslip-bet';
import { unlessGone } from '../../classes/unless-gone';
import { BetsDataCollector } from './bets-data-collector';

/** What the second-generation offer says now of the betslip's bets. The names of their picks they have already. */
@Injectable({ providedIn: 'root' })
export class BetslipDataCollectorApi2Service implements BetsDataCollector {
  private readonly matches = inject(MatchesRepository);
  private readonly markets = inject(MarketsRepository);
  private readonly deviceType = inject(DeviceTypeService);

  collectBetsData<Bet extends BetRecords>(bets: readonly Bet[]): Observable<Bet[]> {
    // Besides sparing the requests, this keeps a terminal from an empty forkJoin, which would
    // complete without a value.
    if (bets.length === 0) {
      return of([]);
    }
    // Ids are turned into strings before the duplicates go, as the records of this offer carry
    // string ids and renew compares with strict equality.
    const matchesIds = bets.map(({ match }) => String(match.id)).filter(uniqueValue);
    const marketsIds = bets.map(({ market }) => String(market.id)).filter(uniqueValue);
    // The result comes once, when all three have completed. Only the statistics may fail without
    // harm: their error becomes an empty list, whereas an error of the matches fails the whole.
    return forkJoin([
      this.matches.getMatchesByIds(matchesIds),
      this.requestMarkets(marketsIds),
      this.matches.getMatchesStatisticsByMatchesIds(matchesIds, true).pipe(catchError(() => of([]))),
    ]).pipe(map((offer) => bets.flatMap((bet) => renew(bet, ...offer))));
  }

  /** A terminal asks for each market by itself. */
  private requestMarkets(ids: readonly string[]): Observable<readonly MarketApi2[]> {
    // The single requests can yield undefined for a market, and the filter takes these out before
    // the bets are matched.
    return this.deviceType.device === Device.terminal
      ? forkJoin(ids.map((id) => this.markets.getMarketById(id, true).pipe(unlessGone()))).pipe(
          map((markets) => markets.filter((market) => market !== undefined)),
        )
      : this.markets.getMarketsByIds(ids);
  }
}

function renew<Bet extends BetRecords>(
  bet: Bet,
  matches: readonly MatchApi2[],
  markets: readonly MarketApi2[],
  statistics: readonly MatchStatsApi2[],
): Bet[] {
  const match = matches.find(({ id }) => id === String(bet.match.id));
  const market = markets.find(({ id }) => id === String(bet.market.id));
  const selection = market?.selections.find(({ id }) => id === String(bet.selection.id));
  if (!match || !market || !selection) {
    return [];
  }
  // The order of the spreads matters: what renewMarket returns overrides the old values of the
  // bet, and the match written last overrides both.
  return [
    {
      ...bet,
      ...BetslipApi2Helpers.renewMarket(bet, market),
      match: BetslipApi2Helpers.getPartialRequiredMatch(
        match,
        statistics.find(({ matchId }) => matchId === match.id),
      ),
    },
  ];
}
