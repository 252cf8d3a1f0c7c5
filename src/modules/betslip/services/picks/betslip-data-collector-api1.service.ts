/*
 * Rebuilds betslip bets from what the offer answers. Each distinct match is asked for once, and
 * every bet then looks up its match, market and selection by id in the answers. A bet that misses
 * one of the three drops out, so the result may be shorter than the input but keeps its order. The
 * given bets stay as they are; those found come back as new objects.
 */
import { inject, Injectable } from '@angular/core';
import { MatchesService } from '@modules/core/api/classic/matches.service';
import { uniqueValue } from '@modules/shared/helpers/pure-utils';
import { Match } from '@modules/shared/models/match';
import { forkJoin, map, Observable, of } from 'rxjs';
import { BetRecords } from '../../classes/betslip-bet';
import { renewSelection } from '../../classes/renew-selection';
import { unlessGone } from '../../classes/unless-gone';
import { BetsDataCollector } from './bets-data-collector';

/** What the first-generation offer says now of the betslip's bets. */
@Injectable({ providedIn: 'root' })
export class BetslipDataCollectorApi1Service implements BetsDataCollector {
  private readonly matches = inject(MatchesService);

  collectBetsData<Bet extends BetRecords>(bets: readonly Bet[]): Observable<Bet[]> {
    const matchesIds = bets.map(({ match }) => match.id).filter(uniqueValue);
    // An empty forkJoin completes without a value, so without this case the subscriber would never
    // get its empty list.
    return matchesIds.length === 0
      ? of([])
      : forkJoin(matchesIds.map((id) => this.matches.matchSubscription(id).pipe(unlessGone()))).pipe(
          map((matches) => bets.flatMap((bet) => renew(bet, matches))),
        );
  }
}

function renew<Bet extends BetRecords>(bet: Bet, matches: readonly (Match | undefined)[]): Bet[] {
  // Entries can be undefined, hence the optional access before the ids are compared.
  const match = matches.find((found) => found?.id === bet.match.id);
  const market = match?.markets?.find(({ id }) => id === bet.market.id);
  const selection = market?.selections.find(({ id }) => id === bet.selection.id);
  return match && market && selection
    ? [
        {
          ...bet,
          match: { ...match },
          market: { ...market },
          selection: renewSelection(bet.selection, selection),
        },
      ]
    : [];
}
