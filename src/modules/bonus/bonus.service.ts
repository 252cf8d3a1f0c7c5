import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { EnvironmentHelper } from '@environments/environment-helper';
import { EError } from '@modules/betslip-errors-list/betslip-error.enum';
import { ErrorsService } from '@modules/betslip-errors-list/errors.service';
import { keptInSession } from '@modules/shared/services/storage/browser-storage';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import {
  BehaviorSubject,
  distinctUntilChanged,
  EMPTY,
  filter,
  merge,
  pairwise,
  ReplaySubject,
  switchMap,
  Subject,
  take,
  timer,
} from 'rxjs';
import { AvailableBonus } from './available-bonus';

const TOGGLE_KEY = 'isBonusToggleActive';
/** In milliseconds. An end that is further off is left to a later balance: no timer could wait for years. */
const DAY = 86_400_000;

/** The user's betting bonus: whether there is one, whether they bet with it, and whether it covers the stake. */
@Injectable({ providedIn: 'root' })
export class BonusService {
  private readonly authorization = inject(AuthorizationService);
  private readonly errors = inject(ErrorsService);
  private readonly traits = inject(EnvironmentHelper).config.traits;

  availableBonus: AvailableBonus | null = null;
  /** The available bonus while the user bets with it. */
  activeBonus: AvailableBonus | null = null;
  /** The user's switch. */
  isActive = false;
  /** Of two offers for a combination the user has chosen the higher odds, not the lower tax. */
  isRateBoostForced = false;
  /** Written by whoever computes stakes, before each check. */
  totalStake?: number;
  isBonusFundsTooLow = false;

  readonly availableBonus$ = new BehaviorSubject<AvailableBonus | null>(null);
  /** Emits also when the bonus is the same as before. */
  readonly activeBonusChanged$ = new BehaviorSubject<AvailableBonus | null>(null);
  /** Emits right before the bonus with which the user bets goes without their doing. */
  readonly ending$ = new Subject<void>();
  /** Asks the combination to take the bonus money for its stake. */
  readonly checkInitialTotalStakeNotDividedBonusMoney$ = new ReplaySubject<void>(1);

  constructor() {
    this.authorization.balanceSource.pipe(takeUntilDestroyed()).subscribe((balance) => {
      const bonus = balance && new AvailableBonus(balance);
      if (!bonus?.isUsable) {
        this.announceEnd();
      }
      this.availableBonus = bonus;
      this.changeBonus();
      if (!this.isExists) {
        this.toggle(false);
      }
      this.availableBonus$.next(this.availableBonus);
    });
    // A bet after the end takes the user's own money: it mustn't look as if the bonus paid until the next balance.
    this.availableBonus$
      .pipe(
        switchMap((bonus) => (bonus && this.isExists && bonus.timeLeft < DAY ? timer(bonus.timeLeft) : EMPTY)),
        filter(() => this.isActive),
        takeUntilDestroyed(),
      )
      .subscribe(() => {
        this.announceEnd();
        this.toggle(false);
      });
    this.authorization.isLoggedIn
      .pipe(
        distinctUntilChanged(),
        pairwise(),
        filter(([former, isSignedIn]) => former === true && isSignedIn === false),
        takeUntilDestroyed(),
      )
      .subscribe(() => keptInSession.delete(TOGGLE_KEY));
    // Once for as long as the app runs: later users switch it on themselves.
    merge(this.authorization.isLoggedIn, this.availableBonus$)
      .pipe(
        filter(() => !!this.authorization.isLoggedIn.value && this.isExists),
        take(1),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.restoreToggle());
  }

  get isExists(): boolean {
    return !!this.availableBonus?.isUsable;
  }

  get isWithMultiplier(): boolean {
    return !!this.availableBonus && this.availableBonus.bonusWinMultiplier > 1;
  }

  /** Without a value it is the user who flips the switch, and the session keeps their choice. */
  toggle(isActive?: boolean): void {
    this.isActive = isActive ?? !this.isActive;
    if (isActive === undefined) {
      keptInSession.set(TOGGLE_KEY, String(this.isActive));
    }
    this.checkNonMultiplierBonusStake();
    this.changeBonus();
  }

  togglePromotion(): void {
    this.isRateBoostForced = !this.isRateBoostForced;
    this.activeBonusChanged$.next(this.activeBonus);
  }

  /** A bonus that multiplies nothing has to cover the whole stake. */
  checkNonMultiplierBonusStake(): void {
    this.isBonusFundsTooLow =
      this.isActive &&
      !!this.availableBonus &&
      !this.isWithMultiplier &&
      (this.totalStake ?? 0) > this.availableBonus.bonusMoney;
    this.errors.keep(EError.BonusFundsTooLow, this.isBonusFundsTooLow);
  }

  /** Asks for the balance, which brings the bonus. */
  async forceSetupBonus(): Promise<void> {
    await this.authorization.getBalance();
  }

  disableBonus(): void {
    this.announceEnd();
    this.availableBonus = null;
    this.isActive = false;
    this.changeBonus();
  }

  bonusExpired(): void {
    this.disableBonus();
  }

  private announceEnd(): void {
    if (this.isActive) {
      this.ending$.next();
    }
  }

  private restoreToggle(): void {
    const choice = keptInSession.get(TOGGLE_KEY)?.toLowerCase();
    if (choice !== undefined || this.traits.startsWithBonus) {
      this.toggle(choice === undefined || choice === 'true');
    }
  }

  private changeBonus(): void {
    this.activeBonus = this.isActive ? this.availableBonus : null;
    this.activeBonusChanged$.next(this.activeBonus);
  }
}
