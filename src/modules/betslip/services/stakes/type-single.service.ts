import { Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { roundStake } from '@modules/shared/helpers/round-stake';
import { filter, Subject } from 'rxjs';
import { floorStake, shareEvenly, toAmount } from '../../base/betslip-amounts';
import { BetslipBet, SelectionId } from '../../classes/betslip-bet';
import { toTotalOdds } from '../../classes/to-total-odds';
import { BetsReason } from '../../enums/bets-reason.enum';
import { NewBetSource } from '../../enums/new-bet-source.enum';
import { StakeField, StoredStake } from '../../models/betslip-storage-data';
import { TotalOdds } from '../../models/total-odds';
import { BetsChangedEvent } from '../picks/bets-list';
import { TypeCalculator } from './type-calculator';

export interface PossibleWin {
  readonly possWin: number;
  readonly possWinWithoutExtraTax: number;
}

/** Each active bet by itself, with a stake of its own. */
@Injectable({ providedIn: 'root' })
export class TypeSingleService extends TypeCalculator<'type-single'> {
  protected readonly key = 'type-single';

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

  constructor() {
    super();
    this.totalStakeSingleChanged.subscribe((total) => this.onTotalStakeSingleChanged(total));
    this.stakePerBetChanged.subscribe((stake) => this.onStakePerBetChanged(stake));
    this.bets.betsChanged.pipe(filter(changesShares), takeUntilDestroyed()).subscribe(() => this.recalculateStakes());
  }

  /** Spreads a total over the active bets. Those that take no bets now have their share, but don't get it. */
  onTotalStakeSingleChanged(newTotal: StoredStake): void {
    const total = toAmount(newTotal);
    this.bets.setStakes(this.getOpenBets(), shareEvenly(total, this.bets.getNumberOfActiveBets()), false);
    this.resetStakePerBet();
    this.checkBonus(total);
  }

  onStakePerBetChanged(stake: StoredStake): void {
    this.stakePerBet = toAmount(stake);
    this.bets.setStakes(this.bets.getAllBets(), this.stakePerBet);
    this.setStakePetBetToLocalStorage(this.stakePerBet);
  }

  /** Other bets share what the user has typed last: a total, or a win. */
  recalculateStakes(): void {
    const { lastChanged, lastValue } = this.user.getLocalChange();
    if (lastChanged === 'totalStake') {
      const total = toAmount(lastValue?.totalStake) || this.totalStake;
      this.updateBetsWithNewStake(shareEvenly(total, this.bets.getNumberOfActiveBets()));
    } else if (lastChanged === 'possWinning') {
      this.updateBetsWithNewStake(this.getStakeForWin(lastValue?.possWinning));
    }
  }

  updateBetsWithNewStake(stake: number): void {
    this.bets.setStakes(this.getOpenBets(), stake);
  }

  copyTotalStake(total: StoredStake): void {
    this.onTotalStakeSingleChanged(total);
  }

  /** Stakes the bets so that together they win so much. */
  copyPossWinning(win: StoredStake): void {
    this.onTotalStakeSingleChanged(floorStake(this.getStakeForWin(win) * this.bets.getNumberOfValidBets()));
  }

  setNewTotalStake(total: number): void {
    this.totalStake = this.user.isActivMultiplier() ? this.user.bonusMoney! : total;
    this.checkBonus(total);
  }

  /** What the bets cost together that a press would place. */
  getStakesTogether(): number {
    const bets = this.bets.getAllBets().filter((bet) => this.bets.isBetValid(bet));
    return roundStake(bets.reduce((sum, { stake }) => sum + stake, 0));
  }

  setTotalStakeToLocalStorage(totalStake: StoredStake): void {
    this.store({ totalStake });
  }

  setStakePetBetToLocalStorage(stakePerBet: number): void {
    this.store({ stakePerBet });
  }

  /** With a value: to the stake that all bets share, if they do. */
  resetStakePerBet(stake = 0): void {
    this.stakePerBet = stake === 0 ? 0 : this.getCommonStake();
    this.resetStakePerBetChanged.next(this.stakePerBet);
    this.setStakePetBetToLocalStorage(this.stakePerBet);
  }

  onBetMax(): void {
    this.setStakesToLimits(this.bets.getAllBets());
  }

  onBetMaxSingle(matchId: SelectionId): void {
    this.setStakesToLimits(this.bets.getAllBets().filter(({ match }) => String(match.id) === String(matchId)));
  }

  /** Whether a bonus that multiplies pays for the only active bet. */
  hasBonusStake(): boolean {
    return this.bets.canShowSingleMultiplierBonus() && this.user.isActivMultiplier();
  }

  /** Such a bonus is staked whole. Once it has gone, nobody stakes as much of their own money. */
  followBonusStake(): void {
    const paid = this.hasBonusStake() ? this.bets.getActiveBets()[0] : undefined;
    for (const bet of this.bets.getAllBets()) {
      if (bet !== paid && bet.ownStake !== undefined) {
        this.stakeWhole(bet, bet.ownStake);
      }
    }
    const money = this.user.bonusMoney!;
    if (paid && (paid.ownStake === undefined || paid.stake !== money)) {
      this.stakeWhole(paid, money, paid.ownStake ?? paid.stake);
    }
  }

  getLastChangeIn(): StakeField | null {
    return this.user.getLocalChange().lastChanged ?? null;
  }

  getPossibleWins({ stake, selection }: BetslipBet): PossibleWin {
    const multiplier = this.bets.canShowSingleMultiplierBonus() ? this.user.multiplier : 1;
    const win = this.tax.adjustTax(stake) * this.bets.getOdds(selection) * multiplier;
    return { possWin: this.tax.adjustExtraTax(win), possWinWithoutExtraTax: win };
  }

  calculateTotalOdds(bets: readonly BetslipBet[], multiplier = 1): TotalOdds {
    return toTotalOdds(this.multiplyOdds(bets) * multiplier);
  }

  /** To the cent: what is shared out may lose one. */
  private stakeWhole(bet: BetslipBet, stake: number, ownStake?: number): void {
    bet.ownStake = ownStake;
    this.bets.updateBet(bet, 'stake', stake);
    this.resetStakePerBet();
    this.setNewTotalStake(stake);
  }

  private getOpenBets(): readonly BetslipBet[] {
    return this.bets.getActiveBets().filter(this.isOpen);
  }

  /** The same on each bet. All odds count, also those of bets that aren't placed. */
  private getStakeForWin(win: StoredStake | undefined): number {
    const stake = this.tax.subtractTax(this.tax.subtractExtraTax(Math.max(toAmount(win), 0)));
    return shareEvenly(stake, this.bets.getSumOdds());
  }

  private getCommonStake(): number {
    const [first, ...others] = this.bets.getAllBets();
    return first && others.every(({ stake }) => stake === first.stake) ? first.stake : 0;
  }

  private setStakesToLimits(bets: readonly BetslipBet[]): void {
    for (const bet of bets) {
      if (bet.limit && bet.limit > 0) {
        this.bets.updateBet(bet, 'stake', bet.limit);
      }
    }
    this.resetStakePerBet();
    this.betMaxChanged.next();
  }
}

/** Restored bets come one by one, and have the stakes that they had: once all are back, they are enough to share again. */
function changesShares({ reason, newBetSource }: BetsChangedEvent): boolean {
  return reason === BetsReason.AddBet
    ? newBetSource !== NewBetSource.LocalStorage
    : [BetsReason.RemoveBet, BetsReason.Toggle, BetsReason.LocalStorage].includes(reason);
}
