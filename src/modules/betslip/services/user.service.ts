import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { BonusService } from '@modules/bonus/bonus.service';
import { LocalStorageNamespace } from '@modules/shared/services/storage/local-storage-namespace.enum';
import { LocalStorageService } from '@modules/shared/services/storage/local-storage.service';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { BehaviorSubject, ReplaySubject, Subject } from 'rxjs';
import { OddsChangeState } from '../enums/odds-change-state.enum';
import { UserInputSource } from '../enums/user-input-source.enum';
import { BetslipLocalChange, BetTypeKey, StakeField, StoredStake } from '../models/betslip-storage-data';

const { BETSLIP } = LocalStorageNamespace;

/** What the betslip has to know of its user, and which stakes they have typed. */
@Injectable({ providedIn: 'root' })
export class UserService {
  private readonly storage = inject(LocalStorageService);
  private readonly authorization = inject(AuthorizationService);

  logged = false;
  readonly userLoggedChanged = new Subject<boolean>();

  readonly baseMultiplier = 1;
  /** By so much the active bonus multiplies a win. */
  multiplier = this.baseMultiplier;
  bonusMoney: number | null = null;
  readonly multiplierChanged = new BehaviorSubject(this.baseMultiplier);
  displayMultiplier = false;

  /** With which changes of the odds the user's bets are still placed. */
  readonly oddsChange = new ReplaySubject<OddsChangeState>(1);
  readonly oddsChangeBehaviors: ReadonlyMap<string, OddsChangeState> = new Map([
    ['none', OddsChangeState.None],
    ['accept_any', OddsChangeState.AcceptAny],
    ['accept_higher', OddsChangeState.AcceptHigher],
  ]);

  constructor() {
    this.authorization.displayMultiplier$
      .pipe(takeUntilDestroyed())
      .subscribe((isShown) => (this.displayMultiplier = isShown));
    this.authorization.isLoggedIn.pipe(takeUntilDestroyed()).subscribe((isSignedIn) => {
      this.logged = !!isSignedIn;
      this.userLoggedChanged.next(this.logged);
      this.resetMultiplier();
    });
    inject(BonusService)
      .activeBonusChanged$.pipe(takeUntilDestroyed())
      .subscribe((bonus) => {
        if (bonus) {
          this.multiplier = bonus.bonusWinMultiplier;
          this.bonusMoney = bonus.bonusMoney;
          this.multiplierChanged.next(this.multiplier);
        } else {
          this.resetMultiplier();
        }
      });
  }

  isActivMultiplier(): boolean {
    return (this.bonusMoney ?? 0) > 0 && this.multiplier > 1;
  }

  resetMultiplier(): void {
    this.multiplier = this.baseMultiplier;
    this.bonusMoney = null;
    this.multiplierChanged.next(this.multiplier);
  }

  saveOddsBetslipBehavior(state: OddsChangeState): void {
    this.oddsChange.next(state);
  }

  /** Remembers a stake: the other types, and bets that come later, take it over. */
  registerUserInputInLocalStorage(
    type: BetTypeKey,
    field: StakeField,
    value: StoredStake = 0,
    source = UserInputSource.user,
  ): void {
    const change = this.getLocalChange();
    this.storage.setValue(BETSLIP, 'localChange', {
      ...change,
      lastValue: { totalStake: 0, stakePerBet: 0, ...change.lastValue, [field]: value },
      [type]: { ...change[type], [field]: value },
      touched: { ...change.touched, ...(source === UserInputSource.user && { [type]: true }) },
      lastChangeIn: { ...change.lastChangeIn, [type]: field },
      lastChanged: field,
      source,
    } satisfies BetslipLocalChange);
  }

  getLocalChange(): BetslipLocalChange {
    return this.storage.getValue<BetslipLocalChange>(BETSLIP, 'localChange') ?? {};
  }
}
