/* eslint-disable @typescript-eslint/class-literal-property-style, @typescript-eslint/no-empty-function */
import { Injectable } from '@angular/core';
import { Subject } from 'rxjs';
import { BetslipBet, SelectionId } from '../classes/betslip-bet';
import { StakeField, StoredStake } from '../models/betslip-storage-data';
import { TotalOdds } from '../models/total-odds';
import { BetslipBaseClass } from '../shared/base/betslip-base-class';

export interface PossibleWin {
  readonly possWin: number;
  readonly possWinWithoutExtraTax: number;
}

/** Each active bet by itself, with a stake of its own. */
@Injectable({ providedIn: 'root' })
export class TypeSingleService extends BetslipBaseClass {
  totalStake = 0;
  /** The stake that all bets share; 0 when they share none. */
  stakePerBet = 0;
  possWinning = 0;
  possMaxWinnings = 0;
  possMinWinnings = 0;
  possWinsWithoutExtraTax: readonly number[] = [];
  /** The summary's total stake is being typed. */
  focused = false;

  readonly totalStakeSingleChanged = new Subject<StoredStake>();
  readonly stakePerBetChanged = new Subject<StoredStake>();
  readonly resetStakePerBetChanged = new Subject<number>();
  readonly betMaxChanged = new Subject<void>();
  readonly possMaxWinningsChanged = new Subject<number>();

  get minimalSingleRate(): number {
    return 0;
  }

  onTotalStakeSingleChanged(_total: StoredStake): void {}

  onStakePerBetChanged(_stake: StoredStake): void {}

  recalculateStakes(): void {}

  updateBetsWithNewStake(_stake: number): void {}

  copyTotalStake(_total: StoredStake): void {}

  copyPossWinning(_win: StoredStake): void {}

  setNewTotalStake(total: number): void {
    this.totalStake = total;
  }

  setTotalStakeToLocalStorage(_total: StoredStake): void {}

  setStakePetBetToLocalStorage(_stake: number): void {}

  /** With a value: to the stake that all bets share, if they do. */
  resetStakePerBet(_stake = 0): void {}

  onBetMax(): void {}

  onBetMaxSingle(_matchId: SelectionId): void {}

  getLastChangeIn(): StakeField | null {
    return null;
  }

  getPossibleWins(_bet: BetslipBet): PossibleWin {
    return { possWin: 0, possWinWithoutExtraTax: 0 };
  }

  calculateTotalOdds(_bets: readonly BetslipBet[], _multiplier = 1): TotalOdds {
    return { decimal: 1, fractional: '0/1', american: '1' };
  }
}
