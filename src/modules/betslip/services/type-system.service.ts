/* eslint-disable @typescript-eslint/no-empty-function */
import { Injectable } from '@angular/core';
import { BehaviorSubject, Subject } from 'rxjs';
import { BetslipBet } from '../classes/betslip-bet';
import { BetslipSystem } from '../classes/betslip-system';
import { SystemsReason } from '../enums/systems-reason.enum';
import { StoredStake } from '../models/betslip-storage-data';
import { BetslipBaseClass } from '../shared/base/betslip-base-class';

export interface SystemsUpdatedEvent {
  readonly systems: readonly BetslipSystem[];
  readonly reason: SystemsReason;
}

/** A variant of a placed system that is chosen again. */
export interface SystemCheckbox {
  readonly numberOfWinSelections: number;
  readonly stakePerCombination: number;
  readonly stake: number;
}

/** All combinations of k of the n active bets, for each k that the user chooses. */
@Injectable({ providedIn: 'root' })
export class TypeSystemService extends BetslipBaseClass {
  /** In the order of k, from 1 on. */
  systems: BetslipSystem[] = [];
  totalStake = 0;
  /** The stake that all combinations share; 0 when they share none. */
  stakePerBet = 0;
  /** Active ones, when last counted. */
  numberOfBets = 0;
  possWinning = 0;
  possMaxWinnings = 0;
  possMinWinnings = 0;
  possWinsWithoutExtraTax: readonly number[] = [];
  /** The summary's total stake is being typed. */
  focused = false;
  /** A stake in the list of variants is being typed. */
  systemsFocused = false;

  readonly totalStakeSystemsChanged = new Subject<number>();
  readonly stakePerBetChanged = new Subject<number>();
  /** A screen has written on the variants. */
  readonly systemsChanged = new Subject<void>();
  readonly totalStakeSystemsUpdated = new Subject<number>();
  readonly possMaxWinningsChanged = new Subject<number>();
  readonly systemsUpdated = new Subject<SystemsUpdatedEvent>();
  /** Other variants are chosen now. */
  readonly variantsChanged$ = new Subject<void>();
  readonly stakePerBetUpdated = new BehaviorSubject(0);
  readonly activeSystemType$ = new BehaviorSubject(false);
  /** The variants of a placed bet that is copied into the betslip. */
  readonly selectSystemCheckboxes$ = new BehaviorSubject<readonly SystemCheckbox[]>([]);

  generateCombinations(
    _bets: readonly BetslipBet[],
    _length: number,
    _numberOfWinBets: number,
    _bankers: readonly BetslipBet[],
  ): BetslipBet[][] {
    return [];
  }

  addSystem(_index: number, _selected: boolean, _stakePerBet: number, _totalStake: number): void {}

  deleteSystem(): void {}

  adjustSystemsWhenBetsChanged(): void {}

  recalculateSystems(): void {}

  onTotalStakeSystemsChanged(_total: number): void {}

  onStakePerBetChanged(_stake: number): void {}

  selectAll(_selected: boolean): void {}

  onBetMax(): void {}

  copyTotalStake(_total: StoredStake): void {}

  refreshFromLocalStorage(): void {}

  onBetsChanged(_bets: readonly BetslipBet[]): void {}

  updateSystem<Field extends keyof BetslipSystem>(_index: number, _field: Field, _value: BetslipSystem[Field]): void {}

  getAllCombinationsNumber(_onlyWithStake = true): number {
    return 0;
  }

  getTotalStake(): number {
    return 0;
  }

  setNewTotalStake(total: number): void {
    this.totalStake = total;
  }

  resetStakePerBet(): void {}

  setActiveTypeSystem(isActive: boolean): void {
    this.activeSystemType$.next(isActive);
  }

  getSystems(): readonly BetslipSystem[] {
    return this.systems;
  }

  getStakePerBet(): number {
    return this.stakePerBet;
  }

  setTotalStakeToLocalStorage(_total: StoredStake): void {}

  setStakePetBetToLocalStorage(): void {}

  setSystemsToLocalStorage(_systems: readonly BetslipSystem[]): void {}

  wasTotalStakeLastChanged(): boolean {
    return true;
  }

  isPossibleWinBelowStake(_system: BetslipSystem): boolean {
    return false;
  }

  isUnderMinimumStake(_system: BetslipSystem): boolean {
    return false;
  }

  isLimitExceed(_system: BetslipSystem): boolean {
    return false;
  }
}
