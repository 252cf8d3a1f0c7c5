import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MatchesService } from '@modules/core/api/classic/matches.service';
import { Market } from '@modules/shared/models/market';
import { Match } from '@modules/shared/models/match';
import { Selection } from '@modules/shared/models/selection';
import { Subject } from 'rxjs';
import { BetslipBet } from '../../classes/betslip-bet';
import { renewSelection } from '../../classes/renew-selection';
import { BetsService } from './bets.service';

/** Selections of the first-generation offer in the betslip follow what the socket tells of them. */
@Injectable({ providedIn: 'root' })
export class BetslipSelectionsApi1Service {
  private readonly bets = inject(BetsService);
  private readonly matches = inject(MatchesService);

  /** Something in the bets isn't as the server has last validated it. */
  readonly selectionsUpdate$ = new Subject<void>();

  constructor() {
    const { matchUpdater, betslipMarketUpdater } = this.matches;
    matchUpdater.pipe(takeUntilDestroyed()).subscribe(({ match }) => this.updateMatch(match));
    betslipMarketUpdater.pipe(takeUntilDestroyed()).subscribe(({ market }) => this.updateMarket(market));
  }

  private updateMatch(match: Match): void {
    this.update(
      (bet) => bet.match.id === match.id,
      (bet) => {
        bet.match = { ...bet.match, ...match };
        const market = match.primaryMarkets?.find(({ id }) => id === bet.market.id);
        if (market) {
          renewMarket(bet, market);
        }
      },
    );
  }

  private updateMarket(market: Market): void {
    this.update(
      (bet) => bet.market.id === market.id,
      (bet) => renewMarket(bet, market),
    );
  }

  private update(isMeant: (bet: BetslipBet) => boolean, change: (bet: BetslipBet) => void): void {
    if (this.bets.takeNews(isMeant, change)) {
      this.selectionsUpdate$.next();
    }
  }
}

/** The socket tells of states and odds before the names are loaded. */
function renewMarket(bet: BetslipBet, market: Market): void {
  const now: Selection | undefined = market.selections.find(({ id }) => id === bet.selection.id);
  bet.market = { ...market, name: market.name || bet.market.name };
  if (now) {
    const { rate } = bet.selection;
    bet.selection = renewSelection(bet.selection, now);
    // A market of the lists is told of twice: what the first time has marked, the second leaves so.
    if (bet.selection.rate.decimal === rate.decimal) {
      bet.selection.rate = rate;
    }
  }
}
