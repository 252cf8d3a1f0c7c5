/*
 * Keeps one stake for all picks together and the win that belongs to it, whichever of the two the
 * user types. A typed stake goes to the service through setTotalStake; a typed win is first turned
 * into a stake and then takes the same way. Both end in showStake, which stores and shows the
 * stake and then works out the win. A refresh ends there too, after it has worked out the odds
 * anew. Stake, win and server limit live in TypeCombiService, while the total odds are also kept
 * here for the conversions in both directions.
 */
import { ChangeDetectionStrategy, Component, inject, OnInit } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { EError } from '@modules/betslip-errors-list/betslip-error.enum';
import { BetType } from '@modules/betslip/enums/bet-type.enum';
import { TotalOdds } from '@modules/betslip/models/total-odds';
import { TaxAdjustMode } from '@modules/betslip/services/stakes/tax.service';
import { TypeCombiService } from '@modules/betslip/services/stakes/type-combi.service';
import { RateFormatTransformPipe } from '@modules/shared/pipes/rate-format-transform.pipe';
import { StakePipe } from '@modules/shared/pipes/stake.pipe';
import { distinctUntilChanged, Observable } from 'rxjs';
import { BetslipSummaryBaseComponent } from './betslip-summary-base.component';
import { BetslipSummaryFrameComponent } from './betslip-summary-frame.component';

/** The stake of the combination, its odds, and what it may win. */
@Component({
  selector: 'betslip-summary-combi',
  imports: [BetslipSummaryFrameComponent, RateFormatTransformPipe, StakePipe],
  templateUrl: './betslip-summary-combi.component.html',
  styleUrl: './betslip-summary.scss',
  changeDetection: ChangeDetectionStrategy.Default,
})
export class BetslipSummaryCombiComponent extends BetslipSummaryBaseComponent implements OnInit {
  protected readonly service = inject(TypeCombiService);
  readonly betType = BetType.Combi;

  /**
   * Undefined until the stream behind it gives a first value, like the signal below.
   */
  protected readonly rateBoostValue = toSignal(this.rateBoost.rateBoostValue$);
  protected readonly totalOddsWithoutRateBoost = toSignal(this.rateBoost.totalOddsWithoutRateBoost$);
  totalOdds?: TotalOdds;
  possWinningWithoutMultiplier = 0;

  override ngOnInit(): void {
    super.ngOnInit();
    // ngOnInit runs outside an injection context, so takeUntilDestroyed has to be given the
    // destroyRef.
    this.service.betMaxChanged.pipe(takeUntilDestroyed(this.destroyRef)).subscribe(() => this.onBetMax());
  }

  protected refresh(): void {
    // Has to come before followWantedWin, which turns the wanted win into a stake with these odds;
    // otherwise the stake would lag one change behind.
    this.totalOdds = this.service.calculateTotalOdds(this.bets.getActiveBets());
    this.followWantedWin();
    // Negated rather than written as <= 0, so that NaN counts as no stake too.
    if (!(this.service.totalStake > 0) && this.canSuggestStake()) {
      this.service.setNewTotalStake(this.settings.getSuggestedBetAmount());
    }
    this.showStake();
  }

  /** A refresh sets the stake itself, mostly to what it was. */
  protected getStakeChanges(): Observable<unknown> {
    return this.service.totalStakeCombiChanged.pipe(distinctUntilChanged());
  }

  protected onKeyupTotalStake(): void {
    this.onFocus(this.totalStakeControl);
    const stake = Number(this.totalStakeControl.value);
    this.betslip.registerUserInputInLocalStorage('type-combi', 'totalStake', stake);
    this.setTotalStake(stake);
  }

  protected onKeyupPossWinning(): void {
    this.onFocus(this.possWinningControl);
    const win = Number(this.possWinningControl.value);
    // followWantedWin looks for this same key, so that a later refresh keeps the win and moves the
    // stake.
    this.betslip.registerUserInputInLocalStorage('type-combi', 'possWinning', win);
    this.setTotalStake(this.getStakeForWin(win));
  }

  /**
   * The win is handed over through the service and only the odds as an argument, so setPossWinning
   * must run first. With odds of 3 a win of 45 needs a stake of 15.
   */
  protected getStakeForWin(win: number): number {
    this.service.setPossWinning(win);
    return this.service.calculateTotalStakeFromPossWinning(this.getOdds());
  }

  /**
   * Tries out a stake without setting it: the service's total stays as it is.
   */
  protected getWinWithStake(stake: number): number {
    return this.service.calculatePossWinning(
      this.getWinningOdds(),
      this.tax.adjustTax(stake, TaxAdjustMode.none),
      false,
    );
  }

  /**
   * A stake equal to the minimum counts as well, since it can't be lowered any further.
   */
  protected hasMinimumStake(): boolean {
    return this.service.totalStake <= this.minimumStake;
  }

  protected setStake(stake: number): void {
    this.betslip.registerUserInputInLocalStorage('type-combi', 'totalStake', stake);
    this.setTotalStake(stake);
  }

  /**
   * A limit of 0 or less stands for no limit. With a minimum of 1, a limit of 0.5 is too low,
   * while 50 and -1 are not.
   */
  protected override isServerLimitTooLow(): boolean {
    const { limit } = this.service;
    return this.user.logged && limit > 0 && limit < this.minimumStake;
  }

  protected override lowerStakeToOwnLimits(): boolean {
    const { service, user } = this;
    // The bonus is checked before the server's limit, and the first case that applies ends the
    // method. A stake of 80 with 25 of bonus money becomes 25.
    if (user.isActivMultiplier() && service.totalStake > user.bonusMoney!) {
      this.lowerStake(user.bonusMoney!);
      return true;
    }
    // A limit below the minimum is left out here, because lowering to it would give a stake that
    // can't be placed. With a minimum of 1, a limit of 50 turns 80 into 50, but a limit of 0.5
    // changes nothing.
    if (service.isLimitExceed() && !this.isServerLimitTooLow()) {
      this.lowerStake(service.limit, EError.CombiLimitExceed);
      return true;
    }
    return false;
  }

  private setTotalStake(stake: number): void {
    this.service.setNewTotalStake(stake);
    this.showStake();
  }

  /** Sets the highest stake that the server takes. */
  private onBetMax(): void {
    // A disabled field keeps its stake, as with a multiplying bonus that fixes it.
    if (this.service.limit > 0 && this.totalStakeControl.enabled && !this.service.isLimitLowerThanMinimumStake()) {
      this.setStake(this.service.limit);
    }
  }

  /** Who has typed what to win gets the stake for it, also when odds or picks change. */
  private followWantedWin(): void {
    const { lastChanged, lastValue } = this.user.getLocalChange();
    // Without a stored win this is NaN, which fails the test for more than 0 below.
    const win = Number(lastValue?.possWinning);
    if (lastChanged === 'possWinning' && win > 0 && !this.user.isActivMultiplier()) {
      this.service.setNewTotalStake(this.getStakeForWin(win));
    }
  }

  private showStake(): void {
    this.service.setTotalStakeToLocalStorage();
    this.showAmount(this.totalStakeControl, this.service.totalStake);
    this.calculateWinning();
  }

  private calculateWinning(): void {
    const { service } = this;
    this.announceStake();
    // Worked out again because a typed stake gets here without a refresh.
    this.totalOdds = service.calculateTotalOdds(this.bets.getActiveBets());
    service.totalOdds$.next(this.totalOdds);
    const stakeWithTax = service.calculateTotalStakeWithTax();
    const odds = this.getWinningOdds();
    service.setCalculatedWinning(service.calculatePossWinning(odds, stakeWithTax));
    service.calculateAndSetWinningWithoutExtraTax(odds, stakeWithTax);
    // The win before the extra tax is what gets compared. When the check says true, this pass ends
    // before it publishes a win for the stake it started with.
    if (this.checkForThresholdsExceeded([service.calculatedWinningWithoutExtraTax])) {
      return;
    }
    // When even the lowest stake would win too much, the limit itself is shown as the win, unless
    // the server's stake limit is the one that is too low.
    const isLowest = this.isLimitLowerThanMinimumStake() && !this.isServerLimitTooLow();
    service.setPossWinning(isLowest ? this.getWinningsLimit() : service.calculatedWinning);
    // Uses getOdds instead of getWinningOdds, which is the whole difference to the win above.
    this.possWinningWithoutMultiplier = service.calculatePossWinning(this.getOdds(), stakeWithTax);
    service.possWinningCombiChanged.next(service.possWinning);
    this.showAmount(this.possWinningControl, service.possWinning);
    this.enableFields();
    this.tellFaults();
  }

  /** The keypad says so while the stake is being typed. */
  private tellFaults(): void {
    const { service } = this;
    service.underMinimumStake$.next(!service.focused && service.isUnderMinimumStake());
    service.possibleWinBelowStake$.next(!service.focused && service.isPossibleWinBelowStake());
  }

  private getOdds(): number {
    // 1 leaves a product unchanged while there are no odds yet.
    return this.totalOdds?.decimal ?? 1;
  }

  private getWinningOdds(): number {
    return this.getOdds() * (this.user.displayMultiplier ? this.user.multiplier : 1);
  }

  private enableFields(): void {
    // A multiplying bonus locks both fields, but a divided one leaves them open, and so does a
    // multiplier of 1.
    const hasBonus = this.user.multiplier !== 1 && !this.bonusDividedMultiplier$.value && this.user.displayMultiplier;
    const isEnabled = !hasBonus && !this.isLimitLowerThanMinimumStake();
    this.enable(this.totalStakeControl, isEnabled);
    this.enable(this.possWinningControl, isEnabled);
  }
}
