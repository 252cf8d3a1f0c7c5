import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { AvailableBonus } from '@modules/bonus/available-bonus';
import { BonusService } from '@modules/bonus/bonus.service';
import { ClientService } from '@modules/core/api/client/client.service';
import { LocalStorageNamespace } from '@modules/shared/services/storage/local-storage-namespace.enum';
import { LocalStorageService } from '@modules/shared/services/storage/local-storage.service';
import { UserQueries } from '@modules/shared/user/user-queries';
import { BehaviorSubject, catchError, concatMap, EMPTY, Observable, Subject, takeUntil, tap } from 'rxjs';
import { OddsChangeState } from '../enums/odds-change-state.enum';
import { UserInputSource } from '../enums/user-input-source.enum';
import { BetslipLocalChange, BetTypeKey, StakeField, StoredStake } from '../models/betslip-storage-data';

const { BETSLIP } = LocalStorageNamespace;

/** What the betslip has to know of its user, and which stakes they have typed. */
@Injectable({ providedIn: 'root' })
export class UserService {
  private readonly storage = inject(LocalStorageService);
  private readonly user = inject(UserQueries);
  private readonly client = inject(ClientService);
  private readonly bonus = inject(BonusService);

  logged = false;
  readonly userLoggedChanged = new Subject<boolean>();

  readonly baseMultiplier = 1;
  /** By so much the active bonus multiplies a win. */
  multiplier = this.baseMultiplier;
  bonusMoney: number | null = null;
  readonly multiplierChanged = new BehaviorSubject(this.baseMultiplier);
  displayMultiplier = false;

  /** With which changes of the odds the user's bets are still placed. */
  readonly oddsChange = new BehaviorSubject(OddsChangeState.None);
  readonly oddsChangeBehaviors: ReadonlyMap<string, OddsChangeState> = new Map([
    ['none', OddsChangeState.None],
    ['accept_any', OddsChangeState.AcceptAny],
    ['accept_higher', OddsChangeState.AcceptHigher],
  ]);

  /** What the server has. */
  private savedBehavior = OddsChangeState.None;
  /** The last choice since the sign-in, unless the server has refused it. */
  private chosenBehavior?: OddsChangeState;
  private readonly choices$ = new Subject<OddsChangeState>();

  constructor() {
    this.user.displayMultiplier$.pipe(takeUntilDestroyed()).subscribe((isShown) => (this.displayMultiplier = isShown));
    this.user.isLoggedIn.pipe(takeUntilDestroyed()).subscribe((isSignedIn) => {
      this.logged = !!isSignedIn;
      this.userLoggedChanged.next(this.logged);
      // A machine's player comes back from a short loss of the network with the bonus that they had.
      this.takeBonus(isSignedIn ? this.bonus.activeBonus : null);
      if (isSignedIn) {
        this.chosenBehavior = undefined;
        this.showBehavior(OddsChangeState.None);
      }
    });
    this.updateOddsBetslipBehaviorFromClient();
    this.choices$
      .pipe(
        concatMap((state) => this.sendBehavior(state)),
        takeUntilDestroyed(),
      )
      .subscribe();
    this.bonus.activeBonusChanged$.pipe(takeUntilDestroyed()).subscribe((bonus) => this.takeBonus(bonus));
  }

  isActivMultiplier(): boolean {
    return (this.bonusMoney ?? 0) > 0 && this.multiplier > 1;
  }

  resetMultiplier(): void {
    this.multiplier = this.baseMultiplier;
    this.bonusMoney = null;
    this.multiplierChanged.next(this.multiplier);
  }

  /** Shows the choice at once, and the former one again when the server refuses it. */
  saveOddsBetslipBehavior(state: OddsChangeState): void {
    this.chosenBehavior = state;
    this.oddsChange.next(state);
    this.choices$.next(state);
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

  private takeBonus(bonus: AvailableBonus | null): void {
    if (bonus) {
      this.multiplier = bonus.bonusWinMultiplier;
      this.bonusMoney = bonus.bonusMoney;
      this.multiplierChanged.next(this.multiplier);
    } else {
      this.resetMultiplier();
    }
  }

  /** Each sign-in begins with no choice, until the client record tells of one, or the user is quicker than that. */
  private updateOddsBetslipBehaviorFromClient(): void {
    this.client.client$.pipe(takeUntilDestroyed()).subscribe((client) => {
      const state = this.oddsChangeBehaviors.get(client?.oddsBetslipBehavior ?? '');
      if (state === undefined) {
        return;
      }
      if (this.chosenBehavior === undefined) {
        this.showBehavior(state);
      } else if (this.chosenBehavior !== this.savedBehavior) {
        this.savedBehavior = state;
      }
    });
  }

  /** One after the other, so that the last choice is the last to arrive. */
  private sendBehavior(state: OddsChangeState): Observable<unknown> {
    const [name = ''] = [...this.oddsChangeBehaviors].find(([, behavior]) => behavior === state) ?? [];
    return this.client.setOddsChange(name).pipe(
      tap(() => (this.savedBehavior = state)),
      catchError(() => {
        if (this.oddsChange.value === state) {
          this.chosenBehavior = undefined;
          this.oddsChange.next(this.savedBehavior);
        }
        return EMPTY;
      }),
      takeUntil(this.user.userGone$),
    );
  }

  private showBehavior(state: OddsChangeState): void {
    this.savedBehavior = state;
    this.oddsChange.next(state);
  }
}
