import { Directive, inject, OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl } from '@angular/forms';
import { EError } from '@modules/betslip-errors-list/betslip-error.enum';
import { ErrorsService } from '@modules/betslip-errors-list/errors.service';
import { BonusService } from '@modules/bonus/bonus.service';
import { RateService } from '@modules/core/api/rate/rate.service';
import { RegistrationShortType } from '@modules/shared/enums/registration-short-type.enum';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { auditTime, filter, merge } from 'rxjs';
import { BetType } from '../enums/bet-type.enum';
import { BetsService } from '../services/bets.service';
import { RateBoostService } from '../services/rate-boost.service';
import { TaxService } from '../services/tax.service';
import { TypeService } from '../services/type.service';
import { BetslipBaseComponent } from '../shared/base/betslip-base.component';
import { ErrorsSummaryService } from './errors-summary.service';
import { MaxWinService } from './max-win.service';

/** By so much a stake is lowered until it doesn't win too much. */
const CENT = 0.01;

/**
 * What the summaries of all types do alike: they compute everything anew from the picks and the stake whenever either
 * changes, tell the user of taxes and limits, and lower a stake that would win more than may be won.
 */
@Directive()
export abstract class BetslipSummaryBaseComponent extends BetslipBaseComponent implements OnInit {
  protected readonly bets = inject(BetsService);
  protected readonly rateBoost = inject(RateBoostService);
  protected readonly tax = inject(TaxService);
  private readonly type = inject(TypeService);
  private readonly errors = inject(ErrorsService);
  private readonly maxWin = inject(MaxWinService);
  private readonly errorsSummary = inject(ErrorsSummaryService);
  private readonly rate = inject(RateService);
  private readonly bonus = inject(BonusService);
  protected readonly bonusDividedMultiplier$ = inject(AuthorizationService).bonusDividedMultiplier$;

  protected readonly totalStakeControl = new FormControl<string | number>('0.00', { nonNullable: true });
  protected readonly possWinningControl = new FormControl<string | number>('0.00', { nonNullable: true });

  /** The type's service, which keeps the amounts when the summary goes. */
  protected abstract readonly service: { focused: boolean; readonly totalStake: number };
  protected abstract readonly betType: BetType;

  override ngOnInit(): void {
    super.ngOnInit();
    this.refresh();
    merge(
      this.bets.betsChanged,
      this.rateBoost.rateBoostValue$,
      this.betslipSettings.settingsChanged,
      this.betslipSettings.taxReady$,
      this.user.userLoggedChanged,
      this.user.multiplierChanged,
      this.bonus.activeBonusChanged$,
      this.bonusDividedMultiplier$,
      this.rate.type,
    )
      .pipe(
        auditTime(0),
        filter(() => this.isActive() && !this.service.focused),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe(() => this.refresh());
  }

  /** Or the next summary of the type would be deaf. */
  override ngOnDestroy(): void {
    this.service.focused = false;
    super.ngOnDestroy();
  }

  get rateType() {
    return this.rate.type.value;
  }

  protected onFocus(): void {
    this.service.focused = true;
  }

  /** What has changed while the user typed counts now. */
  protected onBlur(): void {
    this.service.focused = false;
    this.refresh();
  }

  protected isActive(): boolean {
    return this.type.activeType === this.betType;
  }

  protected isLimitLowerThanMinimumStake(): boolean {
    return this.errors.isErrorVisible(this.errors.getError(EError.LimitLowerThanMinimumStake), this.betType);
  }

  /** Everything that follows from the picks and the stake. */
  protected abstract refresh(): void;
  /** The stake with which the type wins so much, to the cent below. */
  protected abstract getStakeForWin(win: number): number;
  /** What the type would win with another stake, before the tax on winnings. */
  protected abstract getWinWithStake(stake: number): number;
  /** Whether no stake can be lowered any more. */
  protected abstract hasMinimumStake(): boolean;
  protected abstract setStake(stake: number): void;

  /** Shows a notice that stands for as long as its reason holds. */
  protected keepNotice(id: EError, isDue: boolean, type?: BetType): void {
    if (isDue !== this.errors.isErrorVisible(this.errors.getError(id), this.betType)) {
      if (isDue) {
        this.errors.showError(id, false, type);
      } else {
        this.errors.hideError(id, false, type);
      }
    }
  }

  protected enable(control: FormControl, isEnabled: boolean): void {
    if (control.enabled !== isEnabled) {
      control[isEnabled ? 'enable' : 'disable']();
    }
  }

  protected showForMoment(id: EError, type?: BetType): void {
    this.errors.showError(id, true, type);
  }

  /**
   * The wins come before the tax on winnings; the limit may count after it. True when the stake was lowered, after which
   * everything was computed anew.
   */
  protected checkForThresholdsExceeded(wins: readonly number[], limitedWins = wins): boolean {
    const highest = Math.max(0, ...wins);
    const threshold = this.betslipSettings.getTaxFromWinThreshold() ?? 0;
    this.keepNotice(EError.WinThresholdExceeded, threshold > 0 && highest > threshold);
    const isTemporary = this.betslipSettings.registrationType === RegistrationShortType.complete;
    const temporaryLimit = this.betslipSettings.getShortRegistrationLimits() ?? 0;
    this.keepNotice(
      EError.TemporaryAccountWinThresholdExceeded,
      isTemporary && temporaryLimit > 0 && highest > temporaryLimit,
    );
    return !this.user.isActivMultiplier() && this.lowerStakeToLimit(limitedWins);
  }

  /** The most that the betslip may win; infinite without a limit. */
  protected getWinningsLimit(): number {
    return this.maxWin.getWinningsLimit() || Infinity;
  }

  /** By default it counts before the tax on winnings, like the wins. */
  protected getCap(): number {
    return this.tax.subtractExtraTax(this.getWinningsLimit());
  }

  private lowerStakeToLimit(wins: readonly number[]): boolean {
    const cap = this.getCap();
    if (wins.reduce((sum, win) => sum + win, 0) <= cap) {
      this.keepNotice(EError.WinnigsLimitExceed, false, this.betType);
      this.keepNotice(EError.LimitLowerThanMinimumStake, false, this.betType);
      return false;
    }
    this.showForMoment(EError.WinnigsLimitExceed, this.betType);
    if (this.hasMinimumStake()) {
      this.keepNotice(EError.LimitLowerThanMinimumStake, true, this.betType);
      return false;
    }
    this.service.focused = false;
    this.setStake(this.getMaximumStake(cap));
    this.errorsSummary.setMaximumStake(this.service.totalStake, this.betType);
    return true;
  }

  private getMaximumStake(cap: number): number {
    let stake = this.getStakeForWin(this.getWinningsLimit());
    while (stake > this.minimumStake && this.getWinWithStake(stake) > cap) {
      stake = this.roundStake(stake - CENT);
    }
    return Math.max(stake, this.minimumStake);
  }
}
