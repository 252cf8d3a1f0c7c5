import { inject, Injectable } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { sidesOf } from '@modules/betslip-my-bets/placed-bet/placed-pick.component';
import type { BetslipBet } from '@modules/betslip/classes/betslip-bet';
import { restoreBet } from '@modules/betslip/classes/stored-bets';
import { BetType } from '@modules/betslip/enums/bet-type.enum';
import { NewBetSource } from '@modules/betslip/enums/new-bet-source.enum';
import { BetsOfferService } from '@modules/betslip/services/picks/bets-offer.service';
import { BetsService } from '@modules/betslip/services/picks/bets.service';
import { BetslipService } from '@modules/betslip/services/betslip.service';
import { TypeSystemService } from '@modules/betslip/services/stakes/type-system.service';
import { TypeService } from '@modules/betslip/services/stakes/type.service';
import { combinationsOf, distinctPicks } from '@modules/shared/models/bet-picks';
import type { MyBet, MyBetItem } from '@modules/shared/models/my-bet';
import { map, Observable } from 'rxjs';

const TYPES = { single: BetType.Single, combi: BetType.Combi, system: BetType.System };

/** The picks of a placed bet that are still to be decided. */
export const openPicksOf = (bet: MyBet): readonly MyBetItem[] =>
  distinctPicks(bet).filter(({ status }) => status.label === 'open');

/** Puts a bet that somebody has placed into the user's betslip. */
@Injectable({ providedIn: 'root' })
export class CopyBetService {
  private readonly isApi2 = inject(EnvironmentHelper).environment.api2Enabled;
  private readonly offer = inject(BetsOfferService);
  private readonly bets = inject(BetsService);
  private readonly betslip = inject(BetslipService);
  private readonly type = inject(TypeService);
  private readonly system = inject(TypeSystemService);

  /**
   * Its open picks, with the odds and states of now. The betslip stays as it is until they are there, and when the offer
   * has none of them any more. Gives how many there are.
   */
  copy(bet: MyBet): Observable<number> {
    return this.offer.ask(openPicksOf(bet).map((item) => this.toBetslipBet(item))).pipe(
      map((picks) => {
        if (picks.length > 0) {
          this.take(bet, picks);
        }
        return picks.length;
      }),
    );
  }

  private take(bet: MyBet, picks: readonly BetslipBet[]): void {
    const type = TYPES[bet.type];
    const isSystem = type === BetType.System;
    if (this.isApi2) {
      this.bets.clearActiveBets();
    }
    this.bets.addNewBets(picks, NewBetSource.Shared);
    if (this.isApi2 && !isSystem) {
      this.betslip.takeStake(bet.totalStake.net, true);
    }
    if (this.type.canActivate(type)) {
      this.type.onChangeActiveType(type);
    }
    this.system.selectSystemCheckboxes$.next(isSystem ? combinationsOf(bet) : []);
  }

  /** At the odds of then, so that the betslip tells which of them have changed. */
  private toBetslipBet(item: MyBetItem): BetslipBet {
    const { selection, match, rate, isBanker } = item;
    const [home, away] = sidesOf(match);
    return restoreBet({
      selection: { ...selection, rate },
      market: selection.market,
      match: { ...match, participants: { home, away }, isLive: false, stats: {} },
      stake: 0,
      isBanker,
      isActive: true,
      isApi2: this.isApi2,
      isSuspendedOrNotVisible: false,
    });
  }
}
