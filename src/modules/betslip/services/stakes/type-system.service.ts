/*
 * Keeps one variant for each size k from 1 to the number of active bets, builds its combinations
 * and spreads stakes over them. Requests arrive through subjects such as `stakePerBetChanged`;
 * results leave through others such as `systemsUpdated`. Changed bets come in debounced and
 * rebuild the combinations only if the active bets or bankers differ from those last combined. The
 * user's last input decides which way the money flows: a typed total is shared among the chosen
 * combinations, otherwise the total is summed from the stakes. Both need the combinations to exist
 * first.
 */
import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { entriesOf } from '@modules/shared/helpers/pure-utils';
import { BehaviorSubject, debounceTime, filter, merge, Subject } from 'rxjs';
import { shareEvenly, toAmount } from '../../base/betslip-amounts';
import { BetslipBet } from '../../classes/betslip-bet';
import { BetslipSystem } from '../../classes/betslip-system';
import { BetType } from '../../enums/bet-type.enum';
import { BetsReason } from '../../enums/bets-reason.enum';
import { SystemsReason } from '../../enums/systems-reason.enum';
import { StoredStake, StoredSystem } from '../../models/betslip-storage-data';
import { ToggleService } from '../toggle.service';
import { TypeCalculator } from './type-calculator';
import { TypeStateService } from './type-state.service';

export interface SystemsUpdatedEvent {
  readonly systems: readonly BetslipSystem[];
  readonly reason: SystemsReason;
}

/** A variant of a placed system that is chosen again. */
export interface SystemCheckbox {
  readonly numberOfWinSelections: number;
  readonly stakePerCombination: number;
}

/** All combinations of k of the n active bets, for each k that the user chooses. */
@Injectable({ providedIn: 'root' })
export class TypeSystemService extends TypeCalculator<'type-system'> {
  private readonly toggle = inject(ToggleService);
  private readonly maxNumberOfBets = inject(TypeStateService).getTypeState(BetType.System)!.maxNumberOfBets;

  protected readonly key = 'type-system';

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

  /** The bets, and the bankers among them, that the combinations were made of. */
  private combined: readonly (readonly BetslipBet[])[] = [];
  private isStakeTyped = false;
  private readonly stakeLeft$ = new Subject<void>();

  constructor() {
    super();
    this.bets.betsChanged.pipe(takeUntilDestroyed()).subscribe(({ bets, reason }) => {
      if (reason === BetsReason.LocalStorage) {
        this.refreshFromLocalStorage();
      } else if (bets.length === 0 && this.systems.length > 0) {
        this.forgetSystems();
      }
    });
    this.systemsChanged.subscribe(() => this.onSystemsChanged());
    this.totalStakeSystemsChanged.subscribe((total) => this.onTotalStakeSystemsChanged(total));
    this.stakePerBetChanged.subscribe((stake) => this.onStakePerBetChanged(stake));
    // `debounceTime(0)` turns a burst of bet events into one recalculation, while switching the
    // type or the betslip passes without delay. The filter drops events while another type is
    // active, the betslip is closed or a stake is being typed; coming back starts a fresh
    // comparison.
    merge(
      merge(this.bets.betsChanged, this.stakeLeft$).pipe(debounceTime(0)),
      // While another type or page was open, the bets may have changed.
      this.activeSystemType$,
      this.toggle.toggleChange,
    )
      .pipe(
        filter(() => this.activeSystemType$.value && this.toggle.betslipActive && !this.systemsFocused),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.onBetsChanged());
  }

  /** A stake in the list of variants is being typed. Meanwhile the variants stay as they are. */
  get systemsFocused(): boolean {
    return this.isStakeTyped;
  }

  set systemsFocused(isFocused: boolean) {
    // Has to be worked out before the flag is overwritten; setting false twice sends nothing.
    const isLeft = this.isStakeTyped && !isFocused;
    this.isStakeTyped = isFocused;
    if (isLeft) {
      this.stakeLeft$.next();
    }
  }

  /** Each choice of so many bets that holds every banker, in the order of the bets. */
  generateCombinations(
    bets: readonly BetslipBet[],
    length: number,
    numberOfWinBets: number,
    bankers: readonly BetslipBet[],
  ): BetslipBet[][] {
    // Takes each bet in turn and joins it to the shorter combinations of the bets after it, so no
    // combination appears twice. For a, b, c and length 2: a gives ab and ac, b gives bc, and c
    // finds nothing after it and gives none.
    const combinations =
      length === 1
        ? bets.map((bet) => [bet])
        : bets.flatMap((bet, index) =>
            this.generateCombinations(bets.slice(index + 1), length - 1, numberOfWinBets, bankers).map((others) => [
              bet,
              ...others,
            ]),
          );
    // Bankers are checked only in the outermost call, where the length is still the full size.
    // Inner calls return mere parts, which may lack a banker that comes earlier in the list. With
    // banker b, ab and bc stay and ac goes.
    return length === numberOfWinBets
      ? combinations.filter((combination) => bankers.every((banker) => combination.includes(banker)))
      : combinations;
  }

  /** Its combinations come with the next `recalculateSystems`. */
  addSystem(index: number, selected: boolean, stakePerBet: number, totalStake: number): void {
    this.systems.push(Object.assign(new BetslipSystem(index + 1, selected, stakePerBet), { totalStake }));
  }

  /** One variant for each active bet. */
  adjustSystemsWhenBetsChanged(): void {
    this.numberOfBets = this.bets.getNumberOfActiveBets();
    // Grows and shrinks at the end alone, so the remaining variants keep their choice and stake.
    // From 3 bets to 2, only the variant of size 3 goes.
    while (this.systems.length < this.numberOfBets) {
      this.addSystem(this.systems.length, false, this.stakePerBet, 0);
    }
    this.systems.splice(this.numberOfBets);
  }

  /** Makes all combinations anew. A total that the user has typed is shared among them. */
  recalculateSystems(): void {
    const active = this.bets.getActiveBets();
    const bankers = this.bets.getBankerBets();
    // Without bankers 8 bets make 255 combinations and 9 would make 511. Above the maximum the
    // variants stay but hold no combinations, so they add nothing to the total.
    const isAllowed = active.length <= this.maxNumberOfBets;
    this.combined = [active, bankers];
    for (const system of this.systems) {
      const { numberOfWinBets: size } = system;
      system.combinations = isAllowed ? this.generateCombinations(active, size, size, bankers) : [];
    }
    // On a restore `numberOfBets` may lag behind the number of stored variants; then these keep
    // their own stakes.
    const isTotalShared =
      this.wasTotalStakeLastChanged() && this.totalStake > 0 && this.numberOfBets === this.systems.length;
    const stake = isTotalShared ? this.shareTotal(this.totalStake) : undefined;
    this.stake(this.systems, stake);
    // With nothing chosen the sum would be 0 and wipe a total typed before the choice.
    if (this.systems.some(({ selected }) => selected)) {
      this.totalStake = this.getTotalStake();
    }
  }

  /** No bonus ever pays for a system. */
  override checkBonus(): void {
    super.checkBonus(0);
  }

  onTotalStakeSystemsChanged(total: number): void {
    // Shares over the chosen variants and rounds down: 10 over 3 combinations is 3.33 each, and
    // the total becomes 9.99. Without combinations the total stays as it was.
    const stake = this.shareTotal(total);
    const combinations = this.getAllCombinationsNumber(false);
    if (combinations > 0) {
      this.totalStake = stake * combinations;
    }
    this.stake(this.getSelected(), stake);
    this.announce(SystemsReason.TotalStake);
    this.resetStakePerBet();
    this.checkBonus();
  }

  onStakePerBetChanged(newStake: number): void {
    this.stakePerBet = toAmount(newStake);
    this.stake(this.getSelected(), this.stakePerBet);
    this.totalStake = this.getTotalStake();
    this.setStakePetBetToLocalStorage();
    this.announce(SystemsReason.TotalStake);
    this.totalStakeSystemsUpdated.next(this.totalStake);
  }

  selectAll(selected: boolean): void {
    this.systems.forEach((system) => (system.selected = selected));
    if (selected && this.stakePerBet > 0) {
      this.stake(this.systems, this.stakePerBet);
    }
    // A total typed last overrides the stake per bet set just above. All variants are flagged by
    // now, so the share counts all their combinations.
    if (selected && this.wasTotalStakeLastChanged() && this.totalStake > 0) {
      const stake = this.shareTotal(this.totalStake);
      this.stake(this.systems, stake);
      this.totalStake = stake * this.getAllCombinationsNumber(false);
    }
    this.announce(SystemsReason.SelectAllSystems);
  }

  onBetMax(): void {
    // A limit of 0 counts as none, and such a variant keeps its stake. The others get their limit
    // for each combination.
    this.getSelected()
      .filter(({ limit }) => limit > 0)
      .forEach((system) => this.stake([system], system.limit));
    this.announce(SystemsReason.BetMax);
    this.totalStake = this.getTotalStake();
    this.totalStakeSystemsUpdated.next(this.totalStake);
  }

  /** Stakes that were typed for single variants stay. */
  copyTotalStake(carried: StoredStake): void {
    if (this.wasTotalStakeLastChanged()) {
      const total = toAmount(carried);
      this.totalStake = total;
      this.setTotalStakeToLocalStorage(total);
      this.onTotalStakeSystemsChanged(total);
    }
  }

  refreshFromLocalStorage(): void {
    const { stakePerBet, systems } = this.getStored() ?? {};
    if (stakePerBet) {
      this.stakePerBet = stakePerBet;
      this.stakePerBetUpdated.next(stakePerBet);
    }
    // Entries that fail the check are left out. Only size, choice and stake were stored, so the
    // combinations are made anew next.
    this.systems = entriesOf(systems, isStoredSystem).map(
      ({ numberOfWinBets, selected, stakePerBet: stake }) => new BetslipSystem(numberOfWinBets, selected, stake),
    );
    // Must come before the total: `getTotalStake` skips variants without combinations.
    this.recalculateSystems();
    this.announce(SystemsReason.AddSystem);
    this.totalStake = this.getTotalStake();
    this.totalStakeSystemsUpdated.next(this.totalStake);
    this.announce(SystemsReason.LocalStorage);
  }

  /** Combinations follow other picks and bankers alone. Other odds change only what they win. */
  onBetsChanged(): void {
    // Kept in a variable, since the recalculation below makes `isCombined` true.
    const hasOtherBets = !this.isCombined();
    if (hasOtherBets) {
      this.adjustSystemsWhenBetsChanged();
      this.recalculateSystems();
    } else {
      // Stakes aren't touched here: sharing a total again after each odds change could take off a
      // cent every time.
      this.calculateMinPossibleWins(this.systems);
    }
    if (this.getSelected().length > 0) {
      this.totalStakeSystemsUpdated.next(this.totalStake);
    }
    if (hasOtherBets) {
      this.announce(SystemsReason.BetsChanged);
    }
  }

  /**
   * Brings the variant's least win up to date, but not its total stake or the overall total. An
   * index without a variant is ignored.
   */
  updateSystem<Field extends keyof BetslipSystem>(index: number, field: Field, value: BetslipSystem[Field]): void {
    const system = this.systems[index];
    if (system) {
      system[field] = value;
      this.calculateMinPossibleWins([system]);
    }
  }

  /** Of the chosen variants. */
  getAllCombinationsNumber(onlyWithStake = true): number {
    // Sharing a total passes false, because chosen variants may have no stake yet and must be
    // counted all the same.
    return this.getSelected()
      .filter(({ stakePerBet }) => !onlyWithStake || stakePerBet > 0)
      .reduce((sum, { combinations }) => sum + combinations.length, 0);
  }

  getTotalStake(): number {
    return this.getSelected()
      .filter(({ combinations }) => combinations.length > 0)
      .reduce((sum, { totalStake }) => sum + Number(totalStake), 0);
  }

  setNewTotalStake(total: number): void {
    this.totalStake = total;
  }

  resetStakePerBet(): void {
    this.stakePerBet = 0;
    this.stakePerBetUpdated.next(0);
    this.setStakePetBetToLocalStorage();
  }

  setActiveTypeSystem(isActive: boolean): void {
    // `TypeService` calls this on each activation. Passing on an unchanged value would start
    // another round of `onBetsChanged`.
    if (this.activeSystemType$.value !== isActive) {
      this.activeSystemType$.next(isActive);
    }
  }

  getSystems(): readonly BetslipSystem[] {
    return this.systems;
  }

  getStakePerBet(): number {
    return this.stakePerBet;
  }

  setTotalStakeToLocalStorage(totalStake: StoredStake): void {
    this.store({ totalStake });
  }

  setStakePetBetToLocalStorage(): void {
    this.store({ stakePerBet: this.stakePerBet });
  }

  setSystemsToLocalStorage(systems: readonly BetslipSystem[]): void {
    this.store({
      systems: systems.map(({ numberOfWinBets, selected, stakePerBet }) => ({
        numberOfWinBets,
        selected,
        stakePerBet,
      })),
    });
  }

  /** Or nothing yet: then a total counts, too. */
  wasTotalStakeLastChanged(): boolean {
    return (this.user.getLocalChange().lastChangeIn?.[this.key] ?? 'totalStake') === 'totalStake';
  }

  isPossibleWinBelowStake({ minPossWin, stakePerBet }: BetslipSystem): boolean {
    // A least win of null or 0 answers false. With a stake of 2 and a least win of 2.10, a tax
    // that leaves 1.89 makes it true.
    return minPossWin !== null && minPossWin > 0 && stakePerBet > this.tax.adjustTax(minPossWin);
  }

  isUnderMinimumStake({ selected, stakePerBet }: BetslipSystem): boolean {
    // A stake of 0 counts as not entered, not as too low.
    return selected && stakePerBet > 0 && stakePerBet < this.minimumStake;
  }

  isLimitExceed({ selected, stakePerBet, limit }: BetslipSystem): boolean {
    return this.user.logged && selected && limit > 0 && limit < stakePerBet;
  }

  private onSystemsChanged(): void {
    if (this.wasTotalStakeLastChanged()) {
      // Starts from the amount as typed, not from the rounded `totalStake`. After 10 over 3
      // combinations the field holds 9.99; with a fourth combination chosen, sharing the typed 10
      // gives 2.50 each and 10 again.
      const total = toAmount(this.user.getLocalChange().lastValue?.totalStake);
      if (total > 0) {
        this.totalStake = total;
        this.onTotalStakeSystemsChanged(total);
      }
    } else {
      this.totalStake = this.getTotalStake();
    }
    this.totalStakeSystemsUpdated.next(this.totalStake);
    // Not every path above announces, so the flags that a screen has set are stored here in any
    // case.
    this.setSystemsToLocalStorage(this.systems);
  }

  /** With the last bet go the chosen variants and their stakes. */
  private forgetSystems(): void {
    this.systems = [];
    this.combined = [];
    this.totalStake = 0;
    this.stakePerBet = 0;
    this.stakePerBetUpdated.next(0);
    this.systemsUpdated.next({ systems: this.systems, reason: SystemsReason.ClearSystems });
  }

  private announce(reason: SystemsReason): void {
    this.setSystemsToLocalStorage(this.systems);
    this.systemsUpdated.next({ systems: this.systems, reason });
  }

  private getSelected(): readonly BetslipSystem[] {
    return this.systems.filter(({ selected }) => selected);
  }

  private shareTotal(total: number): number {
    return shareEvenly(total, this.getAllCombinationsNumber(false));
  }

  /** Gives each combination the same stake, or leaves it the one that it has. */
  private stake(systems: readonly BetslipSystem[], stakePerBet?: number): void {
    for (const system of systems) {
      // `??` and not `||`: a given 0 is a stake and clears the old one.
      system.stakePerBet = stakePerBet ?? system.stakePerBet;
      system.totalStake = system.combinations.length * system.stakePerBet;
    }
    this.calculateMinPossibleWins(systems);
  }

  private calculateMinPossibleWins(systems: readonly BetslipSystem[]): void {
    systems.forEach((system) => system.calculateMinPossibleWin(({ selection }) => this.bets.getOdds(selection)));
  }

  /**
   * Compares by identity and order in both lists. A toggled banker changes the second list; new
   * odds on the same bet object change neither.
   */
  private isCombined(): boolean {
    const now = [this.bets.getActiveBets(), this.bets.getBankerBets()];
    return (
      this.systems.length === now[0]!.length &&
      now.every((bets, list) => {
        const former = this.combined[list];
        return former?.length === bets.length && bets.every((bet, index) => bet === former[index]);
      })
    );
  }
}

function isStoredSystem(entry: unknown): entry is StoredSystem {
  // `?? {}` lets null end in a plain false instead of an exception. `Number.isFinite` refuses
  // strings, so '2' isn't taken as a stake.
  const { numberOfWinBets, stakePerBet } = (entry ?? {}) as Partial<StoredSystem>;
  return Number.isInteger(numberOfWinBets) && Number.isFinite(stakePerBet);
}
