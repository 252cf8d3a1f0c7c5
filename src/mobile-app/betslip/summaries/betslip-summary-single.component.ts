/*
 * Spreads a total or a wanted win over single bets and shows the sums that come out. The stakes
 * live on the bets themselves, so each path first changes the bets and then calls showStakes,
 * which reads them back, stores the total and works out the wins. Because shares are cut to whole
 * cents, the total shown can be a little less than the one typed: 10 on three bets gives 3.33 each
 * and 9.99 in all.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { decorateCurrency, floorStake, isAbove } from '@modules/betslip/base/betslip-amounts';
import { BetslipBet } from '@modules/betslip/classes/betslip-bet';
import { BetType } from '@modules/betslip/enums/bet-type.enum';
import { BetsReason } from '@modules/betslip/enums/bets-reason.enum';
import { TypeSingleService } from '@modules/betslip/services/stakes/type-single.service';
import { roundStake } from '@modules/shared/helpers/round-stake';
import { Observable } from 'rxjs';
import { BetslipSummaryBaseComponent, sum } from './betslip-summary-base.component';
import { BetslipSummaryFrameComponent } from './betslip-summary-frame.component';

/** The stakes of all single bets together, and what these may win. A total is shared evenly. */
@Component({
  selector: 'betslip-summary-single',
  imports: [BetslipSummaryFrameComponent],
  templateUrl: './betslip-summary-single.component.html',
  styleUrl: './betslip-summary.scss',
  changeDetection: ChangeDetectionStrategy.Default,
})
export class BetslipSummarySingleComponent extends BetslipSummaryBaseComponent {
  protected readonly service = inject(TypeSingleService);
  readonly betType = BetType.Single;

  numberOfValidBets = 0;

  protected refresh(): void {
    // Must run before hasBonusStake is asked, as the answer decides on the suggestion and on
    // whether the fields are open.
    this.service.followBonusStake();
    const hasBonusStake = this.service.hasBonusStake();
    if (!hasBonusStake && this.bets.getNumberOfValidBets() === 0 && this.canSuggestStake()) {
      this.fillIn(this.settings.getSuggestedBetAmount());
    }
    this.showStakes();
    const canType = !hasBonusStake && this.bets.getNumberOfActiveBets() > 0;
    this.enable(this.totalStakeControl, canType);
    this.enable(this.possWinningControl, canType);
  }

  protected getStakeChanges(): Observable<unknown> {
    return this.service.totalStakeSingleChanged;
  }

  protected onKeyupTotalStake(): void {
    this.onFocus(this.totalStakeControl);
    const total = Number(this.totalStakeControl.value);
    // Only announces the total and writes no stake. showStakes reads the bets right afterwards, so
    // the sharing has to be done by the listeners during this call.
    this.service.totalStakeSingleChanged.next(total);
    this.betslip.registerUserInputInLocalStorage('type-single', 'totalStake', total);
    this.showStakes();
  }

  protected onKeyupPossWinning(): void {
    this.onFocus(this.possWinningControl);
    const win = Number(this.possWinningControl.value);
    this.betslip.registerUserInputInLocalStorage('type-single', 'possWinning', win);
    this.stakeBets(this.getStakeForWin(win));
  }

  /** The same on each bet of the betslip: the odds of all count. */
  protected getStakeForWin(win: number): number {
    // Every bet gets the same stake, so the stake is the win divided by the sum of the odds: 100
    // with odds of 2, 3 and 4 gives 100 / 9, cut to 11.11. A result of NaN becomes 0.
    const stake = this.tax.subtractTax(win);
    const odds = this.bets.getAllBets().map(({ selection }) => Number(selection.rate.decimal));
    const common = floorStake(stake / sum(odds)) || 0;
    const threshold = this.settings.getTaxFromWinThreshold() ?? 0;
    const ratio = 1 - (this.settings.getTaxFromWin() ?? 0);
    // Bets whose win at the common stake is above the threshold count with their odds after tax.
    // With a threshold of 500, a tax of 0.1 and 1800 to win, odds of 2, 3 and 4 first give 200
    // each. The wins of 600 and 800 are taxed, so the sum becomes 2 + 2.7 + 3.6 = 8.3 and the
    // stake 216.86.
    return odds.some((rate) => isAbove(rate * common, threshold))
      ? floorStake(stake / sum(odds.map((rate) => (isAbove(rate * common, threshold) ? rate * ratio : rate)))) || 0
      : common;
  }

  protected getWinWithStake(stake: number): number {
    // Copies carry the trial stake, so the real bets keep theirs.
    const bets = this.getOpenBets().map((bet) => ({ ...bet, stake }));
    return sum(bets.map((bet) => this.service.getPossibleWins(bet).possWinWithoutExtraTax));
  }

  /**
   * Also true without a valid bet, since every() holds for an empty list.
   */
  protected hasMinimumStake(): boolean {
    return this.getValidBets().every(({ stake }) => stake <= this.minimumStake);
  }

  /**
   * The stake is that of each bet here, not the total.
   */
  protected setStake(stake: number): void {
    this.betslip.registerUserInputInLocalStorage('type-single', 'stakePerBet', stake);
    this.stakeBets(stake);
  }

  private stakeBets(stake: number): void {
    // The stakes are written before the announcement, so that listeners already find the new ones.
    this.bets.setStakes(this.bets.getAllBets(), stake, false);
    this.service.resetStakePerBet(stake);
    this.bets.announce(BetsReason.PossWinning);
    this.showStakes();
  }

  /** What the bets can't take isn't shown as their stake. */
  private fillIn(total: number): void {
    // Without active bets this is a division by 0, but then there are no open bets either and
    // nothing is announced. When each open bet has its share already, there is no announcement
    // either, which keeps a refresh from setting off another one.
    const share = floorStake(total / this.bets.getNumberOfActiveBets());
    if (share > 0 && this.getOpenBets().some(({ stake }) => stake !== share)) {
      this.service.totalStakeSingleChanged.next(total);
    }
  }

  private showStakes(): void {
    const bets = this.getValidBets();
    const total = this.service.getStakesTogether();
    this.numberOfValidBets = bets.length;
    this.bets.singleNumberOfBets = bets.length;
    this.service.setNewTotalStake(total);
    // Also with a bonus that is no stake for single bets.
    this.service.totalStake = total;
    this.service.setTotalStakeToLocalStorage(decorateCurrency(total));
    this.showAmount(this.totalStakeControl, total);
    this.calculateWinnings(bets);
  }

  private calculateWinnings(bets: readonly BetslipBet[]): void {
    const wins = bets.map((bet) => this.service.getPossibleWins(bet));
    const grossWins = wins.map(({ possWinWithoutExtraTax }) => possWinWithoutExtraTax);
    const netWins = wins.map(({ possWin }) => possWin);
    const limit = this.getWinningsLimit();
    this.announceStake();
    this.service.possWinsWithoutExtraTax = grossWins;
    if (this.checkForThresholdsExceeded(grossWins)) {
      return;
    }
    // The limit is among the candidates, so the least win never exceeds it. Without bets it would
    // be the result itself, hence the 0.
    this.service.possMinWinnings = netWins.length > 0 ? Math.min(limit, ...netWins) : 0;
    this.service.possMaxWinnings = this.isLimitLowerThanMinimumStake() ? limit : this.getTotalWin(grossWins, netWins);
    this.service.possMaxWinningsChanged.next(this.service.possMaxWinnings);
    this.showAmount(this.possWinningControl, this.service.possMaxWinnings);
  }

  /** With a limit on winnings the tax on them is taken once, on their sum. */
  private getTotalWin(grossWins: readonly number[], netWins: readonly number[]): number {
    // Otherwise each win is taxed on its own and rounded before adding, so the sum matches the
    // rounded single amounts.
    return Number.isFinite(this.getWinningsLimit()) && !this.user.isActivMultiplier()
      ? this.tax.adjustExtraTax(sum(grossWins))
      : sum(netWins.map((win) => roundStake(win)));
  }

  private getOpenBets(): readonly BetslipBet[] {
    // Asks nothing about the stake, unlike getValidBets, so that bets still waiting for one can be
    // filled in.
    return this.bets.getActiveBets().filter((bet) => !bet.isSuspendedOrNotVisible);
  }

  private getValidBets(): readonly BetslipBet[] {
    return this.bets.getAllBets().filter((bet) => this.bets.isBetValid(bet));
  }
}
