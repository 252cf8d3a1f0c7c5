import { inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { EnvironmentHelper } from '@environments/environment-helper';
import { RateService } from '@modules/core/api/rate/rate.service';
import { SettingsService } from '@modules/core/api/settings/settings.service';
import { AmountsByCurrency, BonusRestrictions, SystemSettings } from '@modules/core/api/settings/system-settings';
import { RegistrationShortType } from '@modules/shared/enums/registration-short-type.enum';
import { TaxTypePresentation } from '@modules/shared/enums/tax-type-presentation.enum';
import { distinctDeep } from '@modules/shared/helpers/stream-operators';
import { RATE_FORMATS, RateFormat } from '@modules/shared/models/rate-format';
import { whenUserGoes } from '@modules/shared/user/when-user-goes';
import { UserQueries } from '@modules/shared/user/user-queries';
import { BehaviorSubject, combineLatest, distinctUntilChanged, map, Observable, skip, Subject } from 'rxjs';
import { findBonusRestrictions, meetsBonusRestrictions } from './bonus-restrictions';

/** What the operator has set for betslips, in the user's currency and with the tax of the current betslip. */
@Injectable({ providedIn: 'root' })
export class BetslipSettingsService {
  private readonly source = inject(SettingsService);
  private readonly rate = inject(RateService);
  private readonly user = inject(UserQueries);
  private readonly presentations = inject(EnvironmentHelper).environment.betslipTaxPresentation;

  /** In upper case; the operator's own while nobody is signed in, and "" before the settings are known. */
  readonly currency = signal('');
  readonly currency$ = new BehaviorSubject<string | null>(null);
  /** The settings, again whenever the user or the currency has changed. */
  readonly settingsChanged = new BehaviorSubject<SystemSettings | null>(null);

  /** The tax on stakes in force, a part of the stake. Null where there is none. */
  readonly currentTax = signal<number | null>(null);
  /** What the last validation has put in its place. */
  customTax?: number;
  readonly taxReady$ = new Subject<number | null>();
  /** True while the betslip may not use the lower tax that was offered. */
  readonly lowerTaxDisabled$ = new BehaviorSubject(false);
  taxPresentation = TaxTypePresentation.normal;
  readonly taxPresentationEnum = TaxTypePresentation;

  readonly show = { limit: false };
  readonly showChanged = new Subject<{ readonly limit: boolean }>();

  /** Of the user's bonus, by the latest balance. */
  multiplier?: number;
  bonusCode?: string;
  registrationType?: RegistrationShortType;
  /** The stake that the app's address names; not a number when it can be none. */
  queryParamStake?: number;

  /** In milliseconds, as those below: after it a notice hides itself. */
  readonly timers = { error: 10_000 };
  /** From the last key in a stake field to the new figures; from a live update to the next one that is shown. */
  readonly delayTime = { calculations: 500, webSockets: 1000 };

  get settings(): SystemSettings | undefined {
    return this.source.settings;
  }

  constructor() {
    void this.source.getSettings();
    const { isLoggedIn, currency, balanceSource } = this.user;
    combineLatest([isLoggedIn, currency, this.getSettingsLoaded()])
      .pipe(distinctDeep(), takeUntilDestroyed())
      .subscribe(([isSignedIn, userCurrency]) => this.update(!!isSignedIn, userCurrency));
    this.getRegistrationType()
      .pipe(takeUntilDestroyed())
      .subscribe((type) => (this.registrationType = type));
    this.lowerTaxDisabled$.pipe(distinctUntilChanged(), skip(1), takeUntilDestroyed()).subscribe(() => this.applyTax());
    balanceSource.pipe(takeUntilDestroyed()).subscribe((balance) => {
      if (balance) {
        this.multiplier = balance.bonus_multiplier;
        this.bonusCode = balance.bonus_code;
      }
    });
    inject(Router)
      .routerState.root.queryParams.pipe(takeUntilDestroyed())
      .subscribe(({ stake }) => {
        if (stake !== undefined) {
          const amount = Number(stake);
          this.queryParamStake = amount > 0 && Number.isFinite(amount) ? amount : NaN;
        }
      });
    whenUserGoes(() => {
      this.multiplier = undefined;
      this.bonusCode = undefined;
      this.setCustomTax();
    });
  }

  getSettings(force = false): Promise<SystemSettings> {
    return this.source.getSettings(force);
  }

  getSettingsLoaded(): Observable<true> {
    return this.source.getSettingsLoaded();
  }

  getCurrency(): string | null {
    return this.currency() || null;
  }

  getMinimumStake(): number | null {
    return this.ofCurrency(this.settings?.betslip?.minimumStakes);
  }

  getTax(): number | null {
    return this.currentTax();
  }

  /** The tax that a placement carries: the one that the screen shows. */
  getPlaceBetTax(): number | null {
    return this.currentTax();
  }

  getTaxPercentage(): number | null {
    const tax = this.currentTax();
    if (!tax) {
      return null;
    }
    const percentage = tax * 100;
    return Number.isInteger(percentage) ? percentage : Math.round(percentage * 100) / 100;
  }

  /** What is left of each unit; binary numbers would add digits to it. */
  getTaxRatio(): number | null {
    const tax = this.currentTax();
    return tax ? Number((1 - tax).toFixed(4)) : null;
  }

  /** Winnings above it are taxed. */
  getTaxFromWinThreshold(): number | null {
    return this.settings?.tax?.payout?.threshold ?? null;
  }

  getTaxFromWin(): number | null {
    return this.settings?.tax?.payout?.value ?? null;
  }

  /** What a temporary account may win with one bet. */
  getShortRegistrationLimits(): number | null {
    return this.ofCurrency(this.settings?.shortRegistrationLimits);
  }

  getWinningsLimit(): number | null {
    return this.ofCurrency(this.settings?.winnigsLimitPerCurrency);
  }

  getBonusRestrictions(): BonusRestrictions | undefined {
    return findBonusRestrictions(this.settings?.bonus, this.bonusCode, this.multiplier);
  }

  meetsBonusSettingsRestrictions(activeBets: number, lowestRate: number, totalRate?: number): boolean {
    return meetsBonusRestrictions(this.getBonusRestrictions(), activeBets, lowestRate, totalRate);
  }

  getSuggestedBetAmount(): number {
    const suggested = this.settings?.suggestedBetAmount?.[this.getCurrency() ?? ''];
    return this.queryParamStake || Number(suggested ?? 0) || 0;
  }

  /** The word for the user's odds format; null before the settings are known. */
  getStringRateFormat(): string | null {
    return this.settings ? this.rate.type.value : null;
  }

  getRateFormat(): RateFormat | undefined {
    return RATE_FORMATS.get(this.getStringRateFormat());
  }

  isEBetslipVisible(): boolean {
    return this.settings?.betslip?.ebetslip ?? false;
  }

  showLimit(): boolean {
    return this.show.limit;
  }

  setShowLimit(limit: boolean): boolean {
    this.show.limit = limit;
    this.showChanged.next({ ...this.show });
    return limit;
  }

  toggleShowLimit(): boolean {
    return this.setShowLimit(!this.show.limit);
  }

  /** The tax that the server wants for this betslip; without one that of the settings is back in force. */
  setCustomTax(tax?: number | null): void {
    this.customTax = typeof tax === 'number' ? tax : undefined;
    this.applyTax();
  }

  getMoneyOptions(amounts: readonly number[]): { readonly value: number; readonly name: string }[] {
    return amounts.map((value) => ({ value, name: `${value} ${this.getCurrency() ?? ''}` }));
  }

  countDecimals(text: string): number {
    return text.split('.')[1]?.length ?? 0;
  }

  getRegistrationType(): Observable<RegistrationShortType> {
    return this.user
      .getUserAccountTemporary()
      .pipe(map((isTemporary) => (isTemporary ? RegistrationShortType.complete : RegistrationShortType.standard)));
  }

  private update(isSignedIn: boolean, userCurrency: string | null): void {
    if (!isSignedIn) {
      this.show.limit = false;
    }
    // The user's own may come later than their sign-in.
    const own = isSignedIn ? userCurrency?.toUpperCase() || this.currency() : '';
    this.currency.set(own || this.settings?.betslip?.defaultCurrency || '');
    this.taxPresentation = this.presentations?.[this.settings?.tax?.country ?? ''] ?? TaxTypePresentation.normal;
    this.applyTax();
    this.settingsChanged.next({ ...this.settings });
    this.currency$.next(this.getCurrency());
  }

  private applyTax(): void {
    const standardTax = this.settings?.tax?.stake ?? null;
    this.currentTax.set(this.lowerTaxDisabled$.value ? standardTax : (this.customTax ?? standardTax));
    this.taxReady$.next(this.currentTax());
  }

  private ofCurrency(amounts: AmountsByCurrency | undefined): number | null {
    return amounts?.[this.getCurrency()?.toUpperCase() ?? ''] ?? null;
  }
}
