import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { BetslipSettingsService } from '@modules/betslip-settings/betslip-settings.service';
import { BonusService } from '@modules/bonus/bonus.service';
import { Config } from '@modules/shared/helpers/config';
import { UserQueries } from '@modules/shared/user/user-queries';
import {
  BehaviorSubject,
  catchError,
  combineLatest,
  distinctUntilChanged,
  map,
  merge,
  Observable,
  of,
  shareReplay,
  switchMap,
  tap,
} from 'rxjs';
import { BaseBetslipService } from '../../base/base-betslip.service';
import { CouponRateBoostData, RateBoost, RateBoostSettings } from '../../models/rate-boost';
import { TotalOdds } from '../../models/total-odds';
import { BetsService } from '../picks/bets.service';

/** While they aren't known, no selection leads to a boost. */
const NO_SETTINGS: RateBoostSettings = { minSelectionRate: 0 };

/** By how much the odds of a combination rise. It knows neither combinations nor validation: they write into its streams. */
@Injectable({ providedIn: 'root' })
export class RateBoostService extends BaseBetslipService {
  private readonly bets = inject(BetsService);
  private readonly bonus = inject(BonusService);
  private readonly settings = inject(BetslipSettingsService);
  private readonly isSignedIn$ = inject(UserQueries).isLoggedIn.pipe(map(Boolean), distinctUntilChanged());

  /** From validation. */
  readonly rateBoostUpdate$ = new BehaviorSubject<RateBoost | undefined>(undefined);
  /** From the summaries. */
  readonly totalStakeUpdate$ = new BehaviorSubject(0);
  /** From the combination. */
  readonly totalOddsWithoutRateBoost$ = new BehaviorSubject<TotalOdds | undefined>(undefined);
  private readonly value$ = new BehaviorSubject<number | undefined>(undefined);
  /** The boost in force, 0.1 for 10 %, or nothing. */
  readonly rateBoostValue$ = this.value$.pipe(distinctUntilChanged());

  /** The last answer of the validation offers both the boost and the lower tax. */
  isRateBoostAndLowerTaxAvailable = false;
  couponRateBoostData: CouponRateBoostData = {};

  /** Asked for while somebody shows what the next selections would bring. */
  readonly rateBoostSettings$: Observable<RateBoostSettings> = this.isSignedIn$.pipe(
    switchMap(() => this.loadSettings()),
    shareReplay({ bufferSize: 1, refCount: true }),
  );
  private readonly latestSettings$ = combineLatest([this.rateBoostSettings$, this.rateBoostUpdate$]).pipe(
    map(([settings]) => settings),
  );
  /** Of the next threshold, in whole percent; not a number when there is none. */
  readonly nextRateBoostValuePercent$ = this.latestSettings$.pipe(
    map((settings) =>
      Math.round(100 * (settings.boost?.[this.getNextBoostTreshold(settings) ?? '']?.boostValue ?? NaN)),
    ),
    tap((nextRateBoostValuePercent) => this.noteForCoupon({ nextRateBoostValuePercent })),
  );
  /** How many more selections reach it; not a number when there is none. */
  readonly nextBoostTresholdDifference$ = this.latestSettings$.pipe(
    map((settings) => (this.getNextBoostTreshold(settings) ?? NaN) - this.getNumberOfActiveSelections(settings)),
    tap((nextBoostTresholdDifference) => this.noteForCoupon({ nextBoostTresholdDifference })),
  );

  constructor() {
    super();
    merge(
      this.rateBoostUpdate$,
      this.totalStakeUpdate$,
      this.totalOddsWithoutRateBoost$,
      this.bonus.activeBonusChanged$,
    )
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.updateValue());
  }

  /** Whether the betslip is placed with a bonus, which takes the place of a boost. */
  usesBonus(totalOdds: TotalOdds | undefined): boolean {
    return (
      this.bonus.isActive &&
      this.settings.meetsBonusSettingsRestrictions(
        this.bets.getNumberOfActiveBets(),
        this.bets.getMinimalSingleRate(),
        totalOdds?.decimal,
      )
    );
  }

  getBoostTresholds({ boost = {} }: RateBoostSettings): readonly number[] {
    return Object.keys(boost)
      .map(Number)
      .sort((a, b) => a - b);
  }

  getNextBoostTreshold(settings: RateBoostSettings): number | undefined {
    const selections = this.getNumberOfActiveSelections(settings);
    return this.getBoostTresholds(settings).find((treshold) => treshold > selections);
  }

  getNumberOfActiveSelections(settings: RateBoostSettings): number {
    return this.bets.getNumberOfRateboostActiveBets(settings);
  }

  private updateValue(): void {
    const totalOddsWithoutRateBoost = this.totalOddsWithoutRateBoost$.value;
    const usesBonus = this.usesBonus(totalOddsWithoutRateBoost);
    const isForced = this.bonus.isRateBoostForced;
    const isLowerTaxDisabled = usesBonus || isForced;
    if (this.settings.lowerTaxDisabled$.value !== isLowerTaxDisabled) {
      this.settings.lowerTaxDisabled$.next(isLowerTaxDisabled);
    }
    const isWithheld = usesBonus || (this.isRateBoostAndLowerTaxAvailable && !isForced);
    const factor = Number(this.rateBoostUpdate$.value?.value) || 0;
    const rateBoostValue = isWithheld || !factor ? undefined : factor - 1;
    this.noteForCoupon({ rateBoostValue, totalOddsWithoutRateBoost });
    this.value$.next(rateBoostValue);
  }

  private noteForCoupon(data: CouponRateBoostData): void {
    this.couponRateBoostData = { ...this.couponRateBoostData, ...data };
  }

  /** The older API has none of its own: it takes those of the newer one. */
  private loadSettings(): Observable<RateBoostSettings> {
    const address = this.hasBetslipsGateway ? this.betslipUrl : this.urlApi2 + Config.BASE_API_BETSLIP_URL;
    return this.http
      .get<RateBoostSettings>(`${address}rate_boost_settings`, { headers: this.headers, withCredentials: true })
      .pipe(catchError(() => of(NO_SETTINGS)));
  }
}
