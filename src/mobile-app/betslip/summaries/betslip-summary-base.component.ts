import { DestroyRef, Directive, inject, OnDestroy, OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl } from '@angular/forms';
import { EError } from '@modules/betslip-errors-list/betslip-error.enum';
import { ErrorsService } from '@modules/betslip-errors-list/errors.service';
import { BetslipSettingsService } from '@modules/betslip-settings/betslip-settings.service';
import { decorateCurrency, isAbove } from '@modules/betslip/base/betslip-amounts';
import { BetType } from '@modules/betslip/enums/bet-type.enum';
import { BetsService } from '@modules/betslip/services/picks/bets.service';
import { BetslipService } from '@modules/betslip/services/betslip.service';
import { ErrorsSummaryService } from '@modules/betslip/services/stakes/errors-summary.service';
import { RateBoostService } from '@modules/betslip/services/stakes/rate-boost.service';
import { TaxService } from '@modules/betslip/services/stakes/tax.service';
import { TypeService } from '@modules/betslip/services/stakes/type.service';
import { UserService } from '@modules/betslip/services/user.service';
import { BonusService } from '@modules/bonus/bonus.service';
import { RateService } from '@modules/core/api/rate/rate.service';
import { RegistrationShortType } from '@modules/shared/enums/registration-short-type.enum';
import { roundStake } from '@modules/shared/helpers/round-stake';
import { UserQueries } from '@modules/shared/user/user-queries';
import { VirtualKeyboardService } from '@modules/virtual-keyboard/virtual-keyboard.service';
import { auditTime, filter, merge, Observable } from 'rxjs';
import { MaxWinService } from './max-win.service';

/** By so much a stake is lowered until it doesn't win too much. */
const CENT = 0.01;

/**
 * What the summaries of all types do alike: they compute everything anew from the picks and the stake whenever either
 * changes, tell the user of taxes and limits, and lower a stake that would win more than may be won.
 */
@Directive()
export abstract class BetslipSummaryBaseComponent implements OnInit, OnDestroy {
  protected readonly betslip = inject(BetslipService);
  protected readonly bets = inject(BetsService);
  protected readonly settings = inject(BetslipSettingsService);
  protected readonly user = inject(UserService);
  protected readonly rateBoost = inject(RateBoostService);
  protected readonly tax = inject(TaxService);
  private readonly type = inject(TypeService);
  private readonly errors = inject(ErrorsService);
  private readonly maxWin = inject(MaxWinService);
  private readonly errorsSummary = inject(ErrorsSummaryService);
  private readonly rate = inject(RateService);
  private readonly bonus = inject(BonusService);
  private readonly keyboard = inject(VirtualKeyboardService);
  protected readonly destroyRef = inject(DestroyRef);
  protected readonly bonusDividedMultiplier$ = inject(UserQueries).bonusDividedMultiplier$;

  readonly totalStakeControl = new FormControl('0.00', { nonNullable: true });
  readonly possWinningControl = new FormControl('0.00', { nonNullable: true });
  /** It keeps its text until the user leaves it, or a limit changes the amount. */
  private typedControl?: FormControl;

  /** The type's service, which keeps the amounts when the summary goes. */
  protected abstract readonly service: {
    focused: boolean;
    readonly totalStake: number;
    checkBonus(totalStake: number): void;
  };
  abstract readonly betType: BetType;

  ngOnInit(): void {
    this.refresh();
    merge(
      this.bets.betsChanged,
      this.rateBoost.rateBoostValue$,
      this.settings.settingsChanged,
      this.settings.taxReady$,
      this.user.userLoggedChanged,
      this.user.multiplierChanged,
      this.bonus.activeBonusChanged$,
      this.bonusDividedMultiplier$,
      this.rate.type,
      this.getStakeChanges(),
    )
      .pipe(
        auditTime(0),
        filter(() => this.isActive()),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe(() => this.refresh());
    // The button can be pressed as soon as a suspended pick is back: the sum beside it doesn't wait for the next turn.
    merge(this.bets.newsTaken$, this.bets.refreshed$)
      .pipe(
        filter(() => this.isActive()),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe(() => this.refresh());
  }

  ngOnDestroy(): void {
    this.service.focused = false;
  }

  protected get minimumStake(): number {
    return this.settings.getMinimumStake() ?? 0;
  }

  get rateType() {
    return this.rate.type.value;
  }

  onFocus(control: FormControl): void {
    this.typedControl = control;
    this.service.focused = true;
  }

  onBlur(): void {
    this.releaseFields();
    if (this.isActive()) {
      this.refresh();
    }
  }

  /** Everything that follows from the picks and the stake. */
  protected abstract refresh(): void;
  /** Of the type's service: somebody else has set a stake. */
  protected abstract getStakeChanges(): Observable<unknown>;
  /** The stake with which the type wins so much, to the cent below. */
  protected abstract getStakeForWin(win: number): number;
  /** What the type would win with another stake, as the limit counts it. */
  protected abstract getWinWithStake(stake: number): number;
  /** Whether no stake can be lowered any more. */
  protected abstract hasMinimumStake(): boolean;
  /** In place of what the user has typed. */
  protected abstract setStake(stake: number): void;

  /** Whether the server takes less than the lowest stake. */
  protected isServerLimitTooLow(): boolean {
    return false;
  }

  /** Without a stake the operator's own is ready to be placed, but never behind a field that the user has emptied. */
  protected canSuggestStake(): boolean {
    return !this.keyboard.focused;
  }

  /** Boost and bonus go by the stake of the type that is open, also when that type has kept it while another one was. */
  protected announceStake(): void {
    const { totalStake } = this.service;
    this.rateBoost.totalStakeUpdate$.next(totalStake);
    this.service.checkBonus(totalStake);
  }

  protected showAmount(control: FormControl, amount: number): void {
    if (control !== this.typedControl) {
      control.setValue(decorateCurrency(amount));
    }
  }

  protected enable(control: FormControl, isEnabled: boolean): void {
    if (control.enabled !== isEnabled) {
      control[isEnabled ? 'enable' : 'disable']();
    }
  }

  /**
   * Tells of taxes and limits that the wins have reached, which come before the tax on winnings. True when the stake was
   * lowered, after which everything was computed anew.
   */
  protected checkForThresholdsExceeded(wins: readonly number[], limitedWins = wins): boolean {
    const highest = wins.reduce((former, win) => Math.max(former, win), 0);
    const threshold = this.settings.getTaxFromWinThreshold() ?? 0;
    this.errors.keep(EError.WinThresholdExceeded, threshold > 0 && isAbove(highest, threshold));
    const isTemporary = this.settings.registrationType === RegistrationShortType.complete;
    const temporaryLimit = this.settings.getShortRegistrationLimits() ?? 0;
    this.errors.keep(
      EError.TemporaryAccountWinThresholdExceeded,
      isTemporary && temporaryLimit > 0 && isAbove(highest, temporaryLimit),
    );
    return this.lowerStakeToOwnLimits() || this.lowerStakeToMaximumWin(limitedWins);
  }

  /** Limits that only one type has. True when the stake was lowered. */
  protected lowerStakeToOwnLimits(): boolean {
    return false;
  }

  /** Sets the highest stake that the limit allows, which the notice names. */
  protected lowerStake(stake: number, notice = EError.WinnigsLimitExceed): void {
    this.errors.showError(notice, true, this.betType);
    this.releaseFields();
    this.setStake(stake);
    if (notice === EError.WinnigsLimitExceed) {
      this.errorsSummary.setMaximumStake(this.service.totalStake, this.betType);
    }
  }

  /** The most that the betslip may win; infinite without a limit. */
  protected getWinningsLimit(): number {
    return this.maxWin.getWinningsLimit() || Infinity;
  }

  /** With the tax on winnings, or without it where that is still in the wins. */
  protected getCap(): number {
    return this.tax.subtractExtraTax(this.getWinningsLimit());
  }

  protected isLimitLowerThanMinimumStake(): boolean {
    return this.errors.isLineShown(EError.LimitLowerThanMinimumStake, this.betType);
  }

  /** What a bonus multiplies has no such limit. */
  private lowerStakeToMaximumWin(wins: readonly number[]): boolean {
    const cap = this.user.isActivMultiplier() ? Infinity : this.getCap();
    const isExceeded = isAbove(sum(wins), cap);
    const isLowest = isExceeded && this.hasMinimumStake();
    this.errors.keep(EError.LimitLowerThanMinimumStake, isLowest || this.isServerLimitTooLow(), this.betType);
    if (isExceeded && !isLowest) {
      this.lowerStake(this.getMaximumStake(cap));
      return true;
    }
    this.errors.keep(EError.WinnigsLimitExceed, isExceeded, this.betType);
    return false;
  }

  /** Rounded stakes may win some cents too much. */
  private getMaximumStake(cap: number): number {
    let stake = this.getStakeForWin(this.getWinningsLimit());
    while (stake > this.minimumStake && isAbove(this.getWinWithStake(stake), cap)) {
      stake = roundStake(stake - CENT);
    }
    return Math.max(stake, this.minimumStake);
  }

  private isActive(): boolean {
    return this.type.activeType === this.betType;
  }

  private releaseFields(): void {
    this.typedControl = undefined;
    this.service.focused = false;
  }
}

export function sum(amounts: readonly number[]): number {
  return amounts.reduce((total, amount) => total + amount, 0);
}
