/*
 * Brings the betslip's bets up to date from the classic match service and opens or closes the
 * channels that report changes to them. collectBetsData loads the matches and rebuilds the bets
 * from them, while follow and leave are a pair to be called with the same bet, so that what was
 * subscribed is also released. The service holds no bets itself.
 */
import { inject, Injectable, Injector } from '@angular/core';
import { MatchesService } from '@modules/core/api/classic/matches.service';
import { uniqueValue } from '@modules/shared/helpers/pure-utils';
import { Match } from '@modules/shared/models/match';
import { forkJoin, map, Observable, of, Subject } from 'rxjs';
import { BetRecords, BetslipBet } from '../../classes/betslip-bet';
import { renewSelection } from '../../classes/renew-selection';
import { unlessGone } from '../../classes/unless-gone';
import { BetsDataCollector } from './bets-data-collector';
import { BetslipSelectionsApi1Service } from './betslip-selections-api1.service';

/** The betslip's bets in the first-generation offer, which is told which records are to be followed for them. */
@Injectable({ providedIn: 'root' })
export class ClassicBetsService implements BetsDataCollector {
  private readonly matches = inject(MatchesService);
  private readonly injector = inject(Injector);

  /** Something in the bets isn't as the server has last validated it. */
  get selectionsUpdate$(): Subject<void> {
    // Resolved at the time of access, so that creating this service does not create the other one.
    return this.injector.get(BetslipSelectionsApi1Service).selectionsUpdate$;
  }

  collectBetsData<Bet extends BetRecords>(bets: readonly Bet[]): Observable<Bet[]> {
    const matchesIds = bets.map(({ match }) => match.id).filter(uniqueValue);
    // Bets on the same match share one lookup. Without bets the empty list is emitted explicitly,
    // as forkJoin would complete without a value and leave the caller waiting.
    return matchesIds.length === 0
      ? of([])
      : forkJoin(matchesIds.map((id) => this.matches.matchSubscription(id).pipe(unlessGone()))).pipe(
          map((matches) => bets.flatMap((bet) => renew(bet, matches))),
        );
  }

  /** The ids of all selections in the betslip. */
  setSelectionsIds(ids: Readonly<Record<string, unknown>>): void {
    this.matches.setBetslipSelectionsIds(ids);
  }

  follow({ market, match }: BetslipBet): void {
    this.matches.subscribeChannel('markets', Number(match.id), { marketId: market.id });
    // The first sports group decides the channel. A match without groups is followed through its
    // market alone.
    const [sport] = match.sportsGroups;
    if (sport) {
      this.matches.subscribeChannel('matches', sport.id, { isLive: match.isLive });
    }
  }

  leave({ market, match }: BetslipBet): void {
    this.matches.unsubscribeChannel('markets', Number(match.id), { marketId: market.id });
    const [sport] = match.sportsGroups;
    if (sport) {
      this.matches.unsubscribeChannel('matches', sport.id);
    }
  }
}

/**
 * Gives a list of one or none, so that flatMap drops a bet whose match, market or selection is no
 * longer there. With bets on matches 5, 5 and 8, and 8 undefined, the first two remain.
 */
function renew<Bet extends BetRecords>(bet: Bet, matches: readonly (Match | undefined)[]): Bet[] {
  const match = matches.find((found) => found?.id === bet.match.id);
  const market = match?.markets?.find(({ id }) => id === bet.market.id);
  const selection = market?.selections.find(({ id }) => id === bet.selection.id);
  // The bet's own fields survive, while match and market become shallow copies: two bets on one
  // match can have their top-level fields changed separately, but nested objects are still shared.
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
