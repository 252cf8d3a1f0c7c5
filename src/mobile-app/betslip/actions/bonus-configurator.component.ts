/*
 * Decides which parts of the bonus panel are shown and passes its two switches on to the services.
 * It keeps no state of its own: the getters read the bonus, bets, type, user and validation
 * services anew at each check, while the boost figures and the rate format arrive as streams
 * turned into signals. Both switches look first at whether the bets have a fixed stake. If so, an
 * error is shown in place of the switch being turned on.
 */
import { DecimalPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { EError } from '@modules/betslip-errors-list/betslip-error.enum';
import { ErrorsService } from '@modules/betslip-errors-list/errors.service';
import { BetType } from '@modules/betslip/enums/bet-type.enum';
import { TotalOdds } from '@modules/betslip/models/total-odds';
import { BetsService } from '@modules/betslip/services/picks/bets.service';
import { RateBoostService } from '@modules/betslip/services/stakes/rate-boost.service';
import { TypeService } from '@modules/betslip/services/stakes/type.service';
import { UserService } from '@modules/betslip/services/user.service';
import { ValidationService } from '@modules/betslip/services/placement/validation.service';
import { BonusService } from '@modules/bonus/bonus.service';
import { RateService } from '@modules/core/api/rate/rate.service';
import { RateFormatTransformPipe } from '@modules/shared/pipes/rate-format-transform.pipe';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { UserQueries } from '@modules/shared/user/user-queries';
import { BetslipSwitchDirective } from '../betslip-switch.directive';

/** Whether the user bets with their bonus, and by what else the odds of a combination rise. */
@Component({
  selector: 'bonus-configurator',
  imports: [BetslipSwitchDirective, DecimalPipe, RateFormatTransformPipe, ZvkIconComponent],
  templateUrl: './bonus-configurator.component.html',
  styleUrl: './bonus-configurator.component.scss',
  // The services that it reads change in place.
  changeDetection: ChangeDetectionStrategy.Default,
})
export class BonusConfiguratorComponent {
  protected readonly bonus = inject(BonusService);
  protected readonly bets = inject(BetsService);
  private readonly type = inject(TypeService);
  private readonly user = inject(UserService);
  private readonly validation = inject(ValidationService);
  private readonly rateBoost = inject(RateBoostService);
  private readonly errors = inject(ErrorsService);
  private readonly userQueries = inject(UserQueries);

  /** Of the combination, with its boost. */
  readonly totalOdds = input<TotalOdds>();

  /**
   * This signal and those below up to the rate format are undefined until their stream first
   * emits, so a reader has to cope with undefined.
   */
  protected readonly isLoggedIn = toSignal(this.userQueries.isLoggedIn);
  protected readonly displayMultiplier = toSignal(this.userQueries.displayMultiplier$);
  protected readonly rateBoostValue = toSignal(this.rateBoost.rateBoostValue$);
  protected readonly totalOddsWithoutRateBoost = toSignal(this.rateBoost.totalOddsWithoutRateBoost$);
  protected readonly nextBoostTresholdDifference = toSignal(this.rateBoost.nextBoostTresholdDifference$);
  protected readonly nextRateBoostValuePercent = toSignal(this.rateBoost.nextRateBoostValuePercent$);
  /**
   * With requireSync the signal has a value from the start and its type excludes undefined. It
   * throws on creation if the stream doesn't emit at once on subscription.
   */
  protected readonly rateType = toSignal(inject(RateService).type, { requireSync: true });

  get isCombi(): boolean {
    return this.type.activeType === BetType.Combi;
  }

  /** Where a bonus can't pay, a notice asks the user to switch it off. */
  get isBonusToggleVisible(): boolean {
    // Without a bonus the rest doesn't matter. With one, an active multiplier keeps the toggle in
    // view even for a bet type that the bonus can't pay for, so that it can still be switched off.
    return this.bonus.isExists && (this.bets.canBonusPayFor(this.type.activeType) || this.user.isActivMultiplier());
  }

  get isPromotionToggleVisible(): boolean {
    // Bonus and promotion exclude each other here: as soon as the bonus is active this toggle
    // goes, even for a combination that would qualify.
    return !this.bonus.isActive && this.isCombi && this.validation.isRateBoostAndLowerTaxAvailable;
  }

  get isBoostInfoVisible(): boolean {
    // A fixed stake hides the boost info for both kinds. Otherwise it shows for a combination, or
    // when validation counts the betslip as a single.
    return !this.bets.hasFixedStake && (this.isCombi || this.validation.isSingle);
  }

  protected toggle(): void {
    if (this.bets.hasFixedStake) {
      this.errors.showError(EError.FixedStakeBonus, true);
      // The explicit false asks for the bonus to be off whatever the switch showed before; the
      // call without an argument leaves the new state to the service.
      this.bonus.toggle(false);
    } else {
      this.bonus.toggle();
    }
  }

  protected togglePromotion(): void {
    if (this.bets.hasFixedStake) {
      // Unlike the bonus above, the promotion is left as it is; the user just gets the error.
      this.errors.showError(EError.FixedStakeLowerTax);
    } else {
      this.bonus.togglePromotion();
    }
  }
}
