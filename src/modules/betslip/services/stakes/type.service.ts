/*
 * Decides which bet type is active and keeps the shared type states, notices, stored type and
 * system service in step with it. `refresh` works out which types are open and falls back to
 * single with fewer than two active bets. Questions go out through `validateSelections`, and the
 * reply returns through `onValidated`, where a second pick may become a combination. After a start
 * or a loaded betslip the stored type waits in `activeTypeFromLocalStorage` until the bets are
 * restored.
 */
import { inject, Injectable } from '@angular/core';
import { EError } from '@modules/betslip-errors-list/betslip-error.enum';
import { ErrorsService } from '@modules/betslip-errors-list/errors.service';
import { BetslipSettingsService } from '@modules/betslip-settings/betslip-settings.service';
import { LocalStorageNamespace } from '@modules/shared/services/storage/local-storage-namespace.enum';
import { LocalStorageService } from '@modules/shared/services/storage/local-storage.service';
import { Subject, takeUntil, timer } from 'rxjs';
import { BetslipBet } from '../../classes/betslip-bet';
import { BetType } from '../../enums/bet-type.enum';
import { BetsReason } from '../../enums/bets-reason.enum';
import { NewBetSource } from '../../enums/new-bet-source.enum';
import { SystemsReason } from '../../enums/systems-reason.enum';
import { ValidationReason } from '../../enums/validation-reason.enum';
import { BET_TYPE_KEYS, StoredTypeStakes } from '../../models/betslip-storage-data';
import { TypeState } from '../../models/type-state';
import { BetsService } from '../picks/bets.service';
import { ConflictService } from '../placement/conflict.service';
import { LoadedBetslipEvents } from '../loaded-betslip-events';
import { TypeCombiService } from './type-combi.service';
import { TypeSingleService } from './type-single.service';
import { TypeStateService } from './type-state.service';
import { TypeSystemService } from './type-system.service';
import { UserService } from '../user.service';
import { ValidationService } from '../placement/validation.service';

const { BETSLIP } = LocalStorageNamespace;

/** Whether the betslip places its selections one by one, combined or as a system. */
@Injectable({ providedIn: 'root' })
export class TypeService {
  private readonly bets = inject(BetsService);
  private readonly single = inject(TypeSingleService);
  private readonly combi = inject(TypeCombiService);
  private readonly system = inject(TypeSystemService);
  private readonly validation = inject(ValidationService);
  private readonly conflicts = inject(ConflictService);
  private readonly errors = inject(ErrorsService);
  private readonly settings = inject(BetslipSettingsService);
  private readonly user = inject(UserService);
  private readonly storage = inject(LocalStorageService);
  private readonly loads = inject(LoadedBetslipEvents);

  readonly activeTypeChanged = new Subject<BetType>();
  readonly typeStateChanged = new Subject<readonly TypeState[]>();
  readonly typeStates = inject(TypeStateService).typeStates;
  activeType = BetType.Single;
  /** The type that waits for the stored bets: the stored one, or what was chosen since. It stays stored until then. */
  activeTypeFromLocalStorage: BetType | null = null;

  /** The user has chosen a type since the last second pick. */
  private isChosen = false;
  /** The restored bets come from a betslip that was stored elsewhere. */
  private isLoaded = false;
  private numberOfRestoredBets = 0;
  /** They are back, and wait for the server's word. */
  private awaitsCheck = false;

  constructor() {
    this.errors.activeType = this.activeType;
    this.init();
    this.followBets();
    // A replaced storage means a fresh start. `isLoaded` has to be set before the bets are read,
    // since `restoreType` looks at it when they are back; a check still owed for the former bets
    // is dropped.
    this.loads.betLoadedSubject.subscribe(() => {
      this.isLoaded = true;
      this.awaitsCheck = false;
      this.init();
      void this.bets.refreshFromLocalStorage();
    });
    this.validation.validateChanged.subscribe((reason) => this.onValidated(reason));
    this.user.userLoggedChanged.subscribe(() => {
      this.validateSelections();
      this.refresh();
    });
    this.user.multiplierChanged.subscribe(() => this.refresh());
  }

  /** What computes the stakes of the active type. */
  get activeService(): TypeSingleService | TypeCombiService | TypeSystemService {
    // The list has to stand in the order of the `BetType` values, which serve as its indexes.
    return [this.single, this.combi, this.system][this.activeType]!;
  }

  /** Once more after the stored betslip was replaced. */
  init(): void {
    const stored = this.storage.getValue(BETSLIP, 'activeType');
    this.activeTypeFromLocalStorage = this.typeStates.find(({ id }) => id === stored)?.id ?? BetType.Single;
    // With no bets yet, a combination or system is refused here and stays waiting; `restoreType`
    // activates it later.
    if (this.canActivate(this.activeTypeFromLocalStorage)) {
      this.activate(this.activeTypeFromLocalStorage);
    }
    this.refresh();
    this.validateSelections();
  }

  getTypeState(type: BetType): TypeState {
    return this.typeStates[type]!;
  }

  getActiveTypeState(): TypeState {
    return this.getTypeState(this.activeType);
  }

  getTypeStates(): readonly TypeState[] {
    return this.typeStates;
  }

  /** Whether the bets allow it; if not, the notices say why. */
  setActiveType(type: BetType): boolean {
    if (!this.canActivate(type)) {
      this.explainRefusal(type);
      return false;
    }
    this.activate(type);
    // While the bets are still awaited, a choice replaces the stored type, or the restore would
    // undo it.
    if (this.activeTypeFromLocalStorage !== null) {
      this.activeTypeFromLocalStorage = type;
    }
    this.validateSelections();
    this.refresh();
    return true;
  }

  /** The user's choice, which takes the stake along. */
  onChangeActiveType(type: BetType): void {
    this.isChosen = true;
    // Must run before the switch: it reads the stakes of the type that is still active.
    this.setTotalStakeFromPreviousType(type);
    this.setActiveType(type);
  }

  validateSelections(reason = ValidationReason.Normal): void {
    // A new second pick may be combined again, whatever the user chose for the earlier ones.
    if (reason === ValidationReason.SecondBet) {
      this.isChosen = false;
    }
    this.validation.validate(this.getActiveTypeState(), reason);
  }

  /** Brings the types up to date with the bets, and tells of them. */
  refresh(): void {
    const isConflict = this.bets.isConflict();
    for (const state of this.typeStates) {
      // A conflict rules out everything but single. Single has a minimum of 0, so only too many
      // bets disable it.
      state.disabled =
        this.isBelowMinimum(state.id) ||
        this.checkMaxNumberOfBetsExceed(state.id) ||
        (isConflict && state.id !== BetType.Single);
    }
    // Comes before the events, so subscribers hear of the final type.
    if (this.bets.getNumberOfActiveBets() <= 1) {
      this.activate(BetType.Single);
    }
    this.activeTypeChanged.next(this.activeType);
    this.typeStateChanged.next([...this.typeStates]);
    this.storeType();
    this.updateNotices();
  }

  /**
   * Single is open whatever the counts and flags say. For the others the counts are checked again,
   * since `disabled` dates from the last `refresh`; two or more bets with a fixed stake also shut
   * them out.
   */
  canActivate(type: BetType): boolean {
    return (
      type === BetType.Single ||
      (!this.getTypeState(type).disabled &&
        !this.isBelowMinimum(type) &&
        !this.checkMaxNumberOfBetsExceed(type) &&
        this.bets.getNumberOfFixedStakeBets() < 2)
    );
  }

  /** With enough bets, the notice that asks for more goes. */
  checkMinNumberOfBetsExceed(type: BetType): boolean {
    const isBelow = this.isBelowMinimum(type);
    if (!isBelow && this.errors.getError(EError.MinimumSelectionsNumber).visible) {
      this.errors.hideErrorImmediately(EError.MinimumSelectionsNumber);
    }
    return isBelow;
  }

  checkMaxNumberOfBetsExceed(type: BetType): boolean {
    return this.bets.getNumberOfActiveBets() > this.getTypeState(type).maxNumberOfBets;
  }

  checkMinAndMaxNumberOfBetsExceed(type: BetType): boolean {
    return this.checkMinNumberOfBetsExceed(type) || this.checkMaxNumberOfBetsExceed(type);
  }

  private followBets(): void {
    const { newBetSubject, removeBetSubject, toggleBankerSubject, toggleActiveSubject, betsChanged } = this.bets;
    newBetSubject.subscribe(({ count, source }) => {
      this.explainNumberOfBets(this.activeType);
      // Restored bets are validated together, once all are back.
      if (source === NewBetSource.LocalStorage) {
        this.numberOfRestoredBets++;
      } else {
        // Only a pick by the user can count as the second; copied ones are validated as ordinary
        // new bets.
        this.validateNewBet(count === 2 && source === NewBetSource.User);
      }
    });
    removeBetSubject.subscribe((bet) => {
      this.explainNumberOfBets(this.activeType);
      // Without a bet it is one of several, and the last event tells of them all.
      if (bet) {
        this.validateSelections();
      }
    });
    toggleBankerSubject.subscribe(() => this.validateSelections());
    // Switching a bet back on counts as a second pick when two are active then.
    toggleActiveSubject.subscribe((isActive) =>
      this.validateNewBet(isActive && this.bets.getNumberOfActiveBets() === 2),
    );
    this.system.systemsUpdated.subscribe(({ reason }) => {
      if (reason === SystemsReason.AddSystem && this.activeType === BetType.System) {
        this.validateSelections();
      }
    });
    // On a restore the waiting type is taken first, so that the `refresh` after it stores the type
    // that was really activated.
    betsChanged.subscribe(({ reason }) => {
      if (reason === BetsReason.LocalStorage) {
        this.restoreType();
      }
      this.refresh();
      if (reason === BetsReason.LocalStorage && this.bets.getNumberOfActiveBets() === 0) {
        // The server isn't asked about nothing.
        this.endRestore();
      }
      if (reason === BetsReason.ClearBets) {
        this.validateSelections();
      }
    });
  }

  private validateNewBet(isSecond: boolean): void {
    this.validateSelections(isSecond ? ValidationReason.SecondBet : ValidationReason.NewBet);
  }

  private restoreType(): void {
    const stored = this.activeTypeFromLocalStorage;
    // A system from a loaded betslip becomes a combination when one of its bets is live by now.
    const isTooLate = this.isLoaded && stored === BetType.System && this.bets.getAllBets().some(isLive);
    const type = isTooLate ? BetType.Combi : stored;
    // Ends the wait: from here on `storeType` writes the active type.
    this.activeTypeFromLocalStorage = null;
    this.isLoaded = false;
    if (type !== null && this.canActivate(type)) {
      this.activate(type);
    }
    this.awaitsCheck = true;
    // Nobody chose a type for a lone bet: with one that was made meanwhile it is as good as the first of two.
    const makesTwo = this.numberOfRestoredBets === 1 && this.bets.getNumberOfActiveBets() === 2;
    // Zeroed for the next restore, after `makesTwo` has used it. One restored bet and one added
    // meanwhile give the counts 1 and 2, and so a second pick.
    this.numberOfRestoredBets = 0;
    this.validateSelections(makesTwo ? ValidationReason.SecondBet : ValidationReason.LocalStorage);
  }

  private endRestore(): void {
    // Reached from the reply or from an empty restore; the flag lets the check go out once for
    // each restore.
    if (this.awaitsCheck) {
      this.awaitsCheck = false;
      this.loads.betCheckSubject.next();
    }
  }

  private onValidated(reason: ValidationReason): void {
    // Must come first: it sets `disabled` from the latest conflicts, which `canActivate` reads
    // before two picks are combined.
    this.refresh();
    this.endRestore();
    if (reason === ValidationReason.SecondBet || reason === ValidationReason.ResponseErrorSecondBet) {
      this.combineSecondBet();
    }
    if (this.activeType !== BetType.Single) {
      // At most one bet with a fixed stake may be in a combination or system; with two or more,
      // all of them are marked.
      const fixedStakeBets = this.bets.getAllBets().filter(({ market }) => market.fixedStake);
      if (fixedStakeBets.length > 1) {
        this.validation.markConflicts(fixedStakeBets);
      } else {
        this.conflicts.clearConflicts();
      }
    }
  }

  /** Two picks are meant as a combination, unless they can't be one, or the user has said something else meanwhile. */
  private combineSecondBet(): void {
    if (!this.isChosen && this.activeType !== BetType.Combi && this.canActivate(BetType.Combi)) {
      this.setTotalStakeFromPreviousType(BetType.Combi);
      this.setActiveType(BetType.Combi);
    }
  }

  private activate(type: BetType): void {
    // The type is held in several places: here, in the error service, in the flags and in the
    // system service. Writing `activeType` alone would leave them apart.
    this.activeType = type;
    this.errors.activeType = type;
    this.typeStates.forEach((state) => (state.active = state.id === type));
    this.system.setActiveTypeSystem(type === BetType.System);
  }

  private storeType(): void {
    // A waiting type goes before the active one, or the fallback to single before the bets are
    // back would overwrite it. The comparison saves needless writes.
    const type = this.activeTypeFromLocalStorage ?? this.activeType;
    if (this.storage.getValue(BETSLIP, 'activeType') !== type) {
      this.storage.setValue(BETSLIP, 'activeType', type);
    }
  }

  /** What the user has typed last counts: a stake, or a win. */
  private setTotalStakeFromPreviousType(type: BetType): void {
    const former = this.storage.getValue<StoredTypeStakes>(BETSLIP, BET_TYPE_KEYS[this.activeType]);
    if (!former?.totalStake || type === this.activeType) {
      return;
    }
    // A typed win is carried as a win, a typed total as a total. A stake typed for a single bet
    // reaches a combination as the former type's total; a system decides by itself in
    // `copyTotalStake`. A total of 20.00 from a combination becomes 6.66 on each of three single
    // bets.
    const { lastChanged, lastValue } = this.user.getLocalChange();
    if (type === BetType.System) {
      this.system.copyTotalStake(former.totalStake);
    } else if (lastChanged === 'possWinning') {
      this.getCalculator(type).copyPossWinning(lastValue?.possWinning ?? 0);
    } else if (lastChanged === 'totalStake' || (lastChanged === 'stake' && type === BetType.Combi)) {
      this.getCalculator(type).copyTotalStake(former.totalStake);
    }
  }

  private getCalculator(type: BetType.Single | BetType.Combi): TypeSingleService | TypeCombiService {
    return type === BetType.Single ? this.single : this.combi;
  }

  private isBelowMinimum(type: BetType): boolean {
    return this.bets.getNumberOfActiveBets() < this.getTypeState(type).minNumberOfBets;
  }

  private explainRefusal(type: BetType): void {
    this.explainNumberOfBets(type);
    if (this.bets.isConflict() && this.activeType === BetType.Single) {
      this.errors.showError(EError.Conflict, true);
      this.validation.setErrors();
      // The marks go after a set time, unless a new validation result comes first; then the old
      // timer must not wipe what that result has set.
      timer(this.settings.timers.error)
        .pipe(takeUntil(this.validation.validateChanged))
        .subscribe(() => this.validation.clearBetsErrors());
    }
  }

  /** Both notices hide themselves. */
  private explainNumberOfBets(type: BetType): void {
    // An empty betslip is below the minimum of a combination, too, but gets no notice.
    if (this.bets.getNumberOfBets() > 0 && this.isBelowMinimum(type)) {
      this.errors.showError(EError.MinimumSelectionsNumber, true);
    }
    if (this.checkMaxNumberOfBetsExceed(type)) {
      this.errors.showError(EError.MaximumSelectionsNumber, true);
    }
  }

  private updateNotices(): void {
    // Called for its effect: it hides the notice as soon as a combination has enough bets.
    this.checkMinNumberOfBetsExceed(BetType.Combi);
    if (this.activeType !== BetType.Combi) {
      this.errors.keep(EError.CombiLimitExceed, false);
    }
    this.errors.keep(
      EError.BonusRestrict,
      this.user.isActivMultiplier() && !this.bets.canBonusPayFor(this.activeType) && this.bets.getNumberOfBets() > 0,
    );
  }
}

function isLive({ match }: BetslipBet): boolean {
  return match.isLive;
}
