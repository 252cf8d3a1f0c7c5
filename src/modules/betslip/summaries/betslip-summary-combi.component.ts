/*
 * Works out one stake and one win for the whole combination, in either direction. A typed stake
 * leads to the win, and a typed win leads to the stake; both paths end in calculateWinning, which
 * passes the results to the service and the form fields. If a limit is exceeded there, setStake
 * lowers the stake and runs the calculation again from within, so the outer run must stop. The
 * service holds the stake between runs, and the stored last input decides which of the two amounts
 * leads.
 */
import { ChangeDetectionStrategy, Component, inject, OnInit } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ReactiveFormsModule } from '@angular/forms';
import { EError } from '@modules/betslip-errors-list/betslip-error.enum';
import { RateFormatTransformPipe } from '@modules/rate-button/rate-format-transform.pipe';
import { StakePipe } from '@modules/shared/pipes/stake.pipe';
import { VirtualKeyboardInputComponent } from '@modules/virtual-keyboard/virtual-keyboard-input.component';
import { StakeKeyFilterDirective } from '../bets/stake-key-filter.directive';
import { BetType } from '../enums/bet-type.enum';
import { TotalOdds } from '../models/total-odds';
import { TypeCombiService } from '../services/type-combi.service';
import { BetslipSummaryBaseComponent } from './betslip-summary-base.component';
import { BetslipSummaryFrameComponent } from './betslip-summary-frame.component';

/** The stake of the combination, its odds, and what it may win. */
@Component({
  selector: 'betslip-summary-combi',
  imports: [
    BetslipSummaryFrameComponent,
    RateFormatTransformPipe,
    ReactiveFormsModule,
    StakeKeyFilterDirective,
    StakePipe,
    VirtualKeyboardInputComponent,
  ],
  templateUrl: './betslip-summary-combi.component.html',
  styleUrl: './betslip-summary.scss',
  changeDetection: ChangeDetectionStrategy.Default,
})
export class BetslipSummaryCombiComponent extends BetslipSummaryBaseComponent implements OnInit {
  protected readonly service = inject(TypeCombiService);
  protected readonly betType = BetType.Combi;

  protected readonly rateBoostValue = toSignal(this.rateBoost.rateBoostValue$);
  protected readonly totalOddsWithoutRateBoost = toSignal(this.rateBoost.totalOddsWithoutRateBoost$);
  /**
   * Undefined until the first calculation; until then the odds count as 1.
   */
  totalOdds?: TotalOdds;
  possWinningWithoutMultiplier = 0;

  override ngOnInit(): void {
    // The base does its first refresh in here, so stake and odds are there before a request for
    // the highest stake is handled.
    super.ngOnInit();
    this.service.betMaxChanged.pipe(takeUntilDestroyed(this.destroyRef)).subscribe(() => this.onBetMax());
  }

  protected refresh(): void {
    // Has to come before the check for an empty stake, or the suggested amount would step in where
    // a wanted win already gives a stake.
    this.followWantedWin();
    // Written as a negation so that NaN, like 0, also leads to the suggested amount.
    if (!(this.service.totalStake > 0)) {
      this.service.setNewTotalStake(this.betslipSettings.getSuggestedBetAmount());
    }
    this.totalStakeControl.setValue(this.decorateCurrency(this.service.totalStake));
    this.service.setTotalStakeToLocalStorage();
    this.calculateWinning();
  }

  /**
   * The typed text isn't written back in cents here, which would disturb the typing; the field
   * changes only if a limit lowers the stake.
   */
  protected onKeyupTotalStake(): void {
    const stake = Number(this.totalStakeControl.value);
    this.service.onTotalStakeCombiChanged(stake);
    this.registerUserInputInLocalStorage('type-combi', 'totalStake', stake);
    this.calculateWinning();
  }

  protected onKeyupPossWinning(): void {
    const win = Number(this.possWinningControl.value);
    this.registerUserInputInLocalStorage('type-combi', 'possWinning', win);
    // Not setStake: that would register the stake as the last input, and later refreshes would no
    // longer follow the wanted win.
    this.setTotalStake(this.getStakeForWin(win));
  }

  protected getStakeForWin(win: number): number {
    // The service calculates from the win it holds, so this has to be set first. calculateWinning
    // later replaces it with the win that results.
    this.service.setPossWinning(win);
    return this.service.calculateTotalStakeFromPossWinning(this.totalOdds?.decimal ?? 1);
  }

  protected getWinWithStake(stake: number): number {
    return this.service.calculatePossWinning(this.getWinningOdds(), this.tax.adjustTax(stake), false);
  }

  protected hasMinimumStake(): boolean {
    return this.service.totalStake <= this.minimumStake;
  }

  protected setStake(stake: number): void {
    // Makes the stake the last input. Otherwise followWantedWin would raise a lowered stake again
    // at the next refresh.
    this.registerUserInputInLocalStorage('type-combi', 'totalStake', stake);
    this.setTotalStake(stake);
  }

  private setTotalStake(stake: number): void {
    this.service.onTotalStakeCombiChanged(stake);
    this.totalStakeControl.setValue(this.decorateCurrency(this.service.totalStake));
    this.calculateWinning();
  }

  /** Sets the highest stake that the server takes. */
  private onBetMax(): void {
    // A limit of 0 or less is passed over, and a disabled field keeps its stake.
    if (this.service.limit > 0 && this.totalStakeControl.enabled && !this.service.isLimitLowerThanMinimumStake()) {
      this.setStake(this.service.limit);
    }
  }

  /** Who has typed what to win gets the stake for it, also when odds or picks change. */
  private followWantedWin(): void {
    const { lastChanged, lastValue } = this.user.getLocalChange();
    const win = Number(lastValue?.possWinning);
    // The last input is shared by all bet types, so a win typed for single bets is followed here
    // too. Without a stored win the number is NaN, which fails the comparison.
    if (lastChanged === 'possWinning' && win > 0 && !this.user.isActivMultiplier()) {
      // getStakeForWin divides by these odds, so they must belong to the current picks and not to
      // the previous calculation.
      this.totalOdds = this.service.calculateTotalOdds(this.bets.getActiveBets());
      this.service.setNewTotalStake(this.getStakeForWin(win));
    }
  }

  private calculateWinning(): void {
    const { service } = this;
    this.rateBoost.totalStakeUpdate$.next(service.totalStake);
    this.totalOdds = service.calculateTotalOdds(this.bets.getActiveBets());
    service.totalOdds$.next(this.totalOdds);
    const stakeWithTax = service.calculateTotalStakeWithTax();
    const odds = this.getWinningOdds();
    service.setCalculatedWinning(service.calculatePossWinning(odds, stakeWithTax));
    service.calculateAndSetWinningWithoutExtraTax(odds, stakeWithTax);
    if (this.checkServerLimit() || this.checkForThresholdsExceeded([service.calculatedWinningWithoutExtraTax])) {
      // The inner run has already written the lowered amounts. Going on would mix in stakeWithTax
      // and odds that belong to the higher stake.
      return;
    }
    service.setPossWinning(this.isLimitLowerThanMinimumStake() ? this.getWinningsLimit() : service.calculatedWinning);
    this.possWinningWithoutMultiplier = service.calculatePossWinning(this.totalOdds.decimal, stakeWithTax);
    service.possWinningCombiChanged.next(service.possWinning);
    this.possWinningControl.setValue(this.decorateCurrency(service.possWinning));
    this.enableFields();
  }

  private getWinningOdds(): number {
    // With odds of 3 and a multiplier of 2 the win is calculated at 6, or at 3 while the
    // multiplier isn't displayed.
    return (this.totalOdds?.decimal ?? 1) * (this.user.displayMultiplier ? this.user.multiplier : 1);
  }

  /** True when the stake was lowered to what the server takes, after which everything was computed anew. */
  private checkServerLimit(): boolean {
    const { service } = this;
    // With a minimum of 2, a limit of 5 lowers a stake of 8 to 5; a limit of 1 leaves it, since no
    // permitted stake would fit.
    if (service.isLimitExceed() && service.limit >= this.minimumStake) {
      this.showForMoment(EError.CombiLimitExceed);
      service.focused = false;
      this.setStake(service.limit);
      return true;
    }
    return false;
  }

  private enableFields(): void {
    const hasBonus = this.user.multiplier !== 1 && !this.bonusDividedMultiplier$.value && this.user.displayMultiplier;
    const isEnabled = !hasBonus && !this.service.isLimitLowerThanMinimumStake();
    this.enable(this.totalStakeControl, isEnabled);
    this.enable(this.possWinningControl, isEnabled);
  }
}
