/*
 * Adds up the stakes of the valid single bets and calculates their wins, or spreads a wanted win
 * back over the bets as one equal stake. The bets own the stakes: refresh derives the total from
 * them, while a typed total is announced through totalStakeSingleChanged before the wins are
 * calculated. stakeBets writes a common stake to all bets, then calculateWinnings checks the
 * limits. If the stake is lowered there, the same path runs again from within and the outer run
 * stops.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { VirtualKeyboardInputComponent } from '@modules/virtual-keyboard/virtual-keyboard-input.component';
import { StakeKeyFilterDirective } from '../bets/stake-key-filter.directive';
import { BetslipBet } from '../classes/betslip-bet';
import { BetType } from '../enums/bet-type.enum';
import { BetsReason } from '../enums/bets-reason.enum';
import { TypeSingleService } from '../services/type-single.service';
import { BetslipSummaryBaseComponent } from './betslip-summary-base.component';
import { BetslipSummaryFrameComponent } from './betslip-summary-frame.component';

/** The stakes of all single bets together, and what these may win. A total is shared evenly. */
@Component({
  selector: 'betslip-summary-single',
  imports: [BetslipSummaryFrameComponent, ReactiveFormsModule, StakeKeyFilterDirective, VirtualKeyboardInputComponent],
  templateUrl: './betslip-summary-single.component.html',
  styleUrl: './betslip-summary.scss',
  changeDetection: ChangeDetectionStrategy.Default,
})
export class BetslipSummarySingleComponent extends BetslipSummaryBaseComponent {
  protected readonly service = inject(TypeSingleService);
  protected readonly betType = BetType.Single;

  numberOfValidBets = 0;

  protected refresh(): void {
    const bets = this.getValidBets();
    this.numberOfValidBets = bets.length;
    this.bets.singleNumberOfBets = bets.length;
    // Rounded because binary sums leave noise: 0.1 + 0.2 would otherwise be 0.30000000000000004.
    this.service.setNewTotalStake(this.roundStake(bets.reduce((sum, { stake }) => sum + stake, 0)));
    // When the suggested amount is taken, a complete refresh has already run inside, and the bets
    // read above are out of date.
    if (this.service.totalStake === 0 && this.takeSuggestedStake()) {
      return;
    }
    this.totalStakeControl.setValue(this.decorateCurrency(this.service.totalStake));
    this.service.setTotalStakeToLocalStorage(this.undecorateCurrency(this.service.totalStake));
    this.calculateWinnings(bets);
    this.enableFields();
  }

  protected onKeyupTotalStake(): void {
    const { value } = this.totalStakeControl;
    this.service.setNewTotalStake(Number(value));
    // Announced before the wins are calculated, so that the stakes its listeners set on the bets
    // can count in them.
    this.service.totalStakeSingleChanged.next(this.service.totalStake);
    this.registerUserInputInLocalStorage('type-single', 'totalStake', Number(value));
    this.calculateWinnings(this.getValidBets());
  }

  protected onKeyupPossWinning(): void {
    const win = Number(this.possWinningControl.value);
    this.registerUserInputInLocalStorage('type-single', 'possWinning', win);
    this.stakeBets(this.getStakeForWin(win));
  }

  /** The same on each bet of the betslip: the odds of all count. */
  protected getStakeForWin(win: number): number {
    const stake = this.tax.subtractTax(win);
    const odds = this.bets.getAllBets().map(({ selection }) => Number(selection.rate.decimal));
    const common = this.floorStake(stake / sum(odds)) || 0;
    const threshold = this.betslipSettings.getTaxFromWinThreshold() ?? 0;
    const ratio = 1 - (this.betslipSettings.getTaxFromWin() ?? 0);
    return odds.some((rate) => rate * common > threshold)
      ? this.floorStake(stake / sum(odds.map((rate) => (rate * common > threshold ? rate * ratio : rate)))) || 0
      : common;
  }

  protected getWinWithStake(stake: number): number {
    return sum(
      this.getValidBets().map((bet) => this.service.getPossibleWins({ ...bet, stake }).possWinWithoutExtraTax),
    );
  }

  protected hasMinimumStake(): boolean {
    // Also true without valid bets, in which case the base shows its notice and lowers nothing.
    return this.getValidBets().every(({ stake }) => stake <= this.minimumStake);
  }

  protected setStake(stake: number): void {
    // Here the stake is the amount for one bet, not the total, and is stored as such.
    this.registerUserInputInLocalStorage('type-single', 'stakePerBet', stake);
    this.stakeBets(stake);
    this.totalStakeControl.setValue(this.decorateCurrency(this.service.totalStake));
  }

  private stakeBets(stake: number): void {
    this.bets.setStakes(this.bets.getAllBets(), stake, false);
    this.bets.announce(BetsReason.PossWinning);
    const bets = this.getValidBets();
    // All bets get the stake, but the valid ones make up the total: 5 on four bets, three of them
    // valid, gives 15.
    this.service.setNewTotalStake(this.roundStake(stake * bets.length));
    this.service.resetStakePerBet(stake);
    this.totalStakeControl.setValue(this.decorateCurrency(this.service.totalStake));
    this.calculateWinnings(bets);
  }

  private calculateWinnings(bets: readonly BetslipBet[]): void {
    const wins = bets.map((bet) => this.service.getPossibleWins(bet));
    const grossWins = wins.map(({ possWinWithoutExtraTax }) => possWinWithoutExtraTax);
    const netWins = wins.map(({ possWin }) => possWin);
    const limit = this.getWinningsLimit();
    this.rateBoost.totalStakeUpdate$.next(this.service.totalStake);
    this.service.possWinsWithoutExtraTax = grossWins;
    // Limits are compared with the wins before the extra tax. After a lowering the inner run has
    // published its results, and these older wins must not overwrite them.
    if (this.checkForThresholdsExceeded(grossWins)) {
      return;
    }
    // Net wins of 12 and 30 with a limit of 20 give 12; a lone win of 30 gives 20. Without wins
    // Math.min would return the limit itself, hence the 0.
    this.service.possMinWinnings = netWins.length > 0 ? Math.min(limit, ...netWins) : 0;
    this.service.possMaxWinnings = this.isLimitLowerThanMinimumStake() ? limit : this.getTotalWin(grossWins, netWins);
    this.service.possMaxWinningsChanged.next(this.service.possMaxWinnings);
    this.possWinningControl.setValue(this.decorateCurrency(this.service.possMaxWinnings));
  }

  /** With a limit on winnings the tax on them is taken once, on their sum. */
  private getTotalWin(grossWins: readonly number[], netWins: readonly number[]): number {
    return Number.isFinite(this.getWinningsLimit())
      ? this.tax.adjustExtraTax(sum(grossWins))
      : sum(netWins.map((win) => this.roundStake(win)));
  }

  /** Until the user has typed a stake, the operator's own is ready to be placed. */
  private takeSuggestedStake(): boolean {
    const suggested = this.betslipSettings.getSuggestedBetAmount();
    const bets = this.bets.getActiveBets();
    // Each share must be at least a cent: 10 over four bets gives 2.50, but 0.02 over three floors
    // to 0 and is refused. This also keeps refresh from calling itself with a total that stays 0.
    // An empty betslip fails at some, before the division.
    const canShare = bets.some((bet) => !bet.isSuspendedOrNotVisible) && this.floorStake(suggested / bets.length) > 0;
    if (canShare) {
      // The refresh that follows reads the stakes from the bets, so listeners must have shared the
      // amount by the time this returns.
      this.service.totalStakeSingleChanged.next(suggested);
      this.refresh();
    }
    return canShare;
  }

  private enableFields(): void {
    const hasBonus = this.bets.canShowSingleMultiplierBonus() && this.user.isActivMultiplier();
    // The total also needs an active bet to be shared among; the win field depends on the bonus
    // alone.
    this.enable(this.totalStakeControl, !hasBonus && this.bets.getNumberOfActiveBets() > 0);
    this.enable(this.possWinningControl, !hasBonus);
  }

  private getValidBets(): readonly BetslipBet[] {
    return this.bets.getAllBets().filter((bet) => this.bets.isBetValid(bet));
  }
}

/**
 * Nothing adds up to 0, and the result isn't rounded; that is left to the callers.
 */
function sum(amounts: readonly number[]): number {
  return amounts.reduce((total, amount) => total + amount, 0);
}
