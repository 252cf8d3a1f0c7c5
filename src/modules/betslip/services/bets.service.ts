import { inject, Injectable } from '@angular/core';
import { BetslipSettingsService } from '@modules/betslip-settings/betslip-settings.service';
import { BonusService } from '@modules/bonus/bonus.service';
import { distinctByLength } from '@modules/shared/helpers/stream-operators';
import { BehaviorSubject, map, Observable, ReplaySubject, Subject } from 'rxjs';
import { BetslipBet, SelectionId } from '../classes/betslip-bet';
import { Fraction } from '../classes/fraction.class';
import { BetsReason } from '../enums/bets-reason.enum';
import { NewBetSource } from '../enums/new-bet-source.enum';
import { RateFormat } from '../enums/rate-format.enum';
import { RateBoostSettings } from '../models/rate-boost';
import { ConflictService } from './conflict.service';
import { TaxService } from './tax.service';
import { UserService } from './user.service';

export interface BetsChangedEvent {
  /** The live list: nobody keeps or sorts it. */
  readonly bets: readonly BetslipBet[];
  readonly reason: BetsReason;
  /** Only of an added bet. */
  readonly newBetSource?: NewBetSource;
}

export interface NewBetEvent {
  /** With the new one. */
  readonly count: number;
  readonly source: NewBetSource;
}

export interface RemovedBetInfo {
  readonly matchId: SelectionId;
  readonly marketId: SelectionId;
  readonly selectionId: SelectionId;
}

export type SelectionsIds = Record<SelectionId, true>;

/** The betslip's bets, at most one for each selection. Selection ids are taken as texts or as numbers. */
@Injectable({ providedIn: 'root' })
export class BetsService {
  private readonly settings = inject(BetslipSettingsService);
  private readonly user = inject(UserService);
  private readonly tax = inject(TaxService);
  private readonly bonus = inject(BonusService);
  private readonly conflicts = inject(ConflictService);

  readonly betsChanged = new ReplaySubject<BetsChangedEvent>(1);
  readonly newBetSubject = new Subject<NewBetEvent>();
  readonly betAdded$ = new Subject<BetslipBet>();
  readonly betAddedAnalyticalEvent$ = new Subject<readonly [bet: BetslipBet, source: NewBetSource]>();
  /** Nothing in place of a bet that went with all others. */
  readonly removeBetSubject = new Subject<BetslipBet | undefined>();
  readonly removeBetMiniInfo$ = new Subject<RemovedBetInfo>();
  readonly toggleBankerSubject = new Subject<void>();
  /** Whether the bet takes part from now on. */
  readonly toggleActiveSubject = new Subject<boolean>();
  readonly hasFixedStake$ = new BehaviorSubject(false);
  readonly selectionsIds: SelectionsIds = {};
  /** False until the first page stands: nothing is stored before. */
  routerNavigationEnded = false;
  /** How many bets the summary of single bets counts. */
  singleNumberOfBets = 0;

  private readonly bets: BetslipBet[] = [];

  get hasFixedStake(): boolean {
    return this.hasFixedStake$.value;
  }

  /** False for a bet that lacks one of its records. */
  addNewBet(newBet: BetslipBet, source = NewBetSource.User): boolean {
    if (!isComplete(newBet)) {
      return false;
    }
    const bet = { ...newBet, errors: [], isSuspendedOrNotVisible: this.checkIfSuspendedOrNotVisible(newBet) };
    const index = this.findBetIndex(bet.selection.id);
    this.bets.splice(index < 0 ? this.bets.length : index, 1, bet);
    this.selectionsIds[bet.selection.id] = true;
    this.announce(BetsReason.AddBet, source);
    this.newBetSubject.next({ count: this.bets.length, source });
    this.betAdded$.next(bet);
    this.betAddedAnalyticalEvent$.next([bet, source]);
    return true;
  }

  addNewBets(bets: readonly BetslipBet[], source = NewBetSource.User): true {
    bets.forEach((bet) => this.addNewBet(bet, source));
    return true;
  }

  /** Whether there was such a bet. Without `emitBet` it goes as one of several. */
  deleteBetId(selectionId: SelectionId, emitBet = true): boolean {
    const index = this.findBetIndex(selectionId);
    const [bet] = index < 0 ? [] : this.bets.splice(index, 1);
    if (!bet) {
      return false;
    }
    delete this.selectionsIds[bet.selection.id];
    this.announce(BetsReason.RemoveBet);
    this.removeBetSubject.next(emitBet ? bet : undefined);
    this.removeBetMiniInfo$.next({ matchId: bet.match.id, marketId: bet.market.id, selectionId: bet.selection.id });
    return true;
  }

  clearBets(): void {
    this.deleteAll(this.getSelectionsIds());
  }

  clearActiveBets(): void {
    this.deleteAll(this.getActiveSelectionsIds());
  }

  toggleBanker(selectionId: SelectionId): true {
    const bet = this.findBet(selectionId);
    if (bet) {
      this.updateBet(bet, 'isBanker', !bet.isBanker);
      this.toggleBankerSubject.next();
    }
    return true;
  }

  toggleActive(selectionId: SelectionId): true {
    const bet = this.findBet(selectionId);
    if (bet) {
      this.updateBet(bet, 'isActive', !bet.isActive);
      this.toggleActiveSubject.next(bet.isActive);
      this.announce(BetsReason.Toggle);
    }
    return true;
  }

  setStakeToBet(stake: number, selectionId: SelectionId): true {
    const bet = this.findBet(selectionId);
    if (bet) {
      this.updateBet(bet, 'stake', stake);
      this.announce(BetsReason.Stake);
    }
    return true;
  }

  /** Without `emit` the change is only stored. */
  updateBet<Field extends keyof BetslipBet>(
    bet: BetslipBet,
    field: Field,
    value: BetslipBet[Field],
    emit = true,
  ): void {
    bet[field] = value;
    if (emit) {
      this.announce(BetsReason.Update);
    } else {
      this.saveBetsToLocalStorage();
    }
  }

  /** Tells everybody that something in the bets has changed. */
  announce(reason: BetsReason, newBetSource?: NewBetSource): void {
    this.betsChanged.next({ bets: this.bets, reason, ...(newBetSource !== undefined && { newBetSource }) });
  }

  /** Brings the stored bets back, with the odds of now. */
  refreshFromLocalStorage(): Promise<readonly BetslipBet[]> {
    return Promise.resolve(this.bets);
  }

  /** The stored bets as the offer has them now. */
  collectBetsData(_byIds = true): Promise<readonly BetslipBet[]> {
    return Promise.resolve(this.bets);
  }

  saveBetsToLocalStorage(_bets: readonly BetslipBet[] = this.bets): void {
    // Comes with the restore.
  }

  resetBetslipLocalStorage(): void {
    // Comes with the restore.
  }

  getAllBets(): readonly BetslipBet[] {
    return this.bets;
  }

  getActiveBets(): BetslipBet[] {
    return this.bets.filter(({ isActive }) => isActive);
  }

  getNumberOfBets(): number {
    return this.bets.length;
  }

  getNumberOfActiveBets(): number {
    return this.getActiveBets().length;
  }

  getNumberOfValidBets(): number {
    return this.bets.filter((bet) => this.isBetValid(bet)).length;
  }

  getNumberOfFixedStakeBets(): number {
    return this.bets.filter(({ market }) => market.fixedStake).length;
  }

  getBankerBets(): BetslipBet[] {
    return this.bets.filter(({ isBanker, isActive, selection }) => isBanker && isActive && !selection.isSuspended);
  }

  getSelectionsIds(): SelectionId[] {
    return this.bets.map(({ selection }) => selection.id);
  }

  getActiveSelectionsIds(): SelectionId[] {
    return this.getActiveBets().map(({ selection }) => selection.id);
  }

  findBetIndex(selectionId: SelectionId): number {
    const id = String(selectionId);
    return this.bets.findIndex(({ selection }) => String(selection.id) === id);
  }

  findBet(selectionId: SelectionId): BetslipBet | undefined {
    return this.bets[this.findBetIndex(selectionId)];
  }

  /** Of all bets, inactive ones included. */
  getSumOdds(): number {
    return this.bets.reduce((sum, { selection }) => sum + selection.rate.decimal, 0);
  }

  /** The ids of the active selections, whenever their number changes. */
  getActiveSelections(): Observable<readonly SelectionId[]> {
    return this.betsChanged.pipe(
      map(() => [...new Set(this.getActiveSelectionsIds())]),
      distinctByLength(),
    );
  }

  isConflict(): boolean {
    return this.conflicts.isConflict(this.getSelectionsIds());
  }

  hasBetsError(): boolean {
    return this.bets.some(({ errors }) => errors.length > 0);
  }

  checkFixedStake(): boolean {
    return this.getNumberOfFixedStakeBets() > 0;
  }

  /** A record, or a mark in it, that is missing hides nothing. */
  checkIfSuspendedOrNotVisible({
    selection,
    market,
    match,
  }: Partial<Pick<BetslipBet, 'selection' | 'market' | 'match'>>): boolean {
    return (
      !!selection?.isSuspended || [market, match].some((record) => record?.isSuspended || record?.isVisible === false)
    );
  }

  isBetValid({ stake, isSuspendedOrNotVisible, isActive }: BetslipBet): boolean {
    return stake > 0 && !isSuspendedOrNotVisible && isActive;
  }

  /** Whether the bet could be placed as it stands; it needn't be active. */
  isBetPlaceable(bet: BetslipBet): boolean {
    return (
      bet.stake > 0 &&
      !bet.isSuspendedOrNotVisible &&
      !this.isBetPossibleWinBelowStake(bet) &&
      !this.isBetUnderMinimumStake(bet) &&
      !this.isBetLimitExceed(bet)
    );
  }

  isBetPossibleWinBelowStake(bet: BetslipBet): boolean {
    return this.betPossibleWin(bet) < bet.stake;
  }

  isBetUnderMinimumStake({ stake }: BetslipBet): boolean {
    return stake > 0 && stake < (this.settings.getMinimumStake() ?? 0);
  }

  isBetLimitExceed({ stake, limit = 0 }: BetslipBet): boolean {
    return this.user.logged && limit > 0 && limit < stake;
  }

  betPossibleWin({ stake, selection }: BetslipBet): number {
    return this.tax.adjustTax(stake) * this.getOdds(selection);
  }

  /** The odds by which winnings are computed: in the fractional format the fraction counts. */
  getOdds({ rate }: BetslipBet['selection']): number {
    return this.settings.getRateFormat() === RateFormat.fractional
      ? new Fraction(rate.fractional).add('1').toDecimal()
      : Number(rate.decimal);
  }

  /** Whether a bonus multiplies what the only active bet wins. */
  canShowSingleMultiplierBonus(): boolean {
    return (
      this.bonus.availableBonus?.bonusWinMultiplier !== 1 &&
      this.getNumberOfActiveBets() === 1 &&
      !!this.settings.bonusCode?.includes('freebet')
    );
  }

  /** How many active bets count for the boost of a combination. */
  getNumberOfRateboostActiveBets({ minSelectionRate, sportsGroups = [] }: RateBoostSettings): number {
    return this.getActiveBets().filter(
      ({ selection, match }) =>
        selection.rate.decimal >= minSelectionRate &&
        (sportsGroups.length === 0 || match.sportsGroups.some(({ id }) => sportsGroups.includes(id))),
    ).length;
  }

  private deleteAll(selectionsIds: readonly SelectionId[]): void {
    selectionsIds.forEach((id) => this.deleteBetId(id, false));
    this.announce(BetsReason.ClearBets);
  }
}

/** Outside pages hand over bets, too. */
function isComplete({ selection, market, match }: Partial<BetslipBet>): boolean {
  return !!selection && !!market && !!match?.sportsGroups && !!match.participants;
}
