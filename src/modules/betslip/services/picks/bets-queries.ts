import { inject } from '@angular/core';
import { BetslipSettingsService } from '@modules/betslip-settings/betslip-settings.service';
import { BonusService } from '@modules/bonus/bonus.service';
import { isAbove } from '../../base/betslip-amounts';
import { BetRecords, BetslipBet, SelectionId } from '../../classes/betslip-bet';
import { Fraction } from '../../classes/fraction.class';
import { BetType } from '../../enums/bet-type.enum';
import { RateBoostSettings } from '../../models/rate-boost';
import { ConflictService } from '../placement/conflict.service';
import { TaxService } from '../stakes/tax.service';
import { UserService } from '../user.service';

/** What can be asked about the betslip's bets. Selection ids are taken as texts or as numbers. */
export abstract class BetsQueries {
  protected readonly settings = inject(BetslipSettingsService);
  protected readonly bonus = inject(BonusService);
  private readonly user = inject(UserService);
  private readonly tax = inject(TaxService);
  private readonly conflicts = inject(ConflictService);

  protected readonly bets: BetslipBet[] = [];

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
    return this.bets.reduce((count, { isActive }) => count + Number(isActive), 0);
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

  /** The lowest odds of all bets; a bonus may ask for more. */
  getMinimalSingleRate(): number {
    return this.bets.length > 0 ? Math.min(...this.bets.map(({ selection }) => selection.rate.decimal)) : 0;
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
  checkIfSuspendedOrNotVisible({ selection, market, match, isClosed }: Partial<BetRecords>): boolean {
    return (
      !!isClosed ||
      !!selection?.isSuspended ||
      [market, match].some((record) => record?.isSuspended || record?.isVisible === false)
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
    return isAbove(bet.stake, this.betPossibleWin(bet));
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
    return this.settings.getRateFormat() === 'fractional'
      ? new Fraction(rate.fractional).add('1').toDecimal()
      : Number(rate.decimal);
  }

  /** Whether the user's bonus can pay for the betslip when it is placed as such a type. */
  canBonusPayFor(type: BetType): boolean {
    return (
      type === BetType.Combi ||
      (type === BetType.Single && (!this.bonus.isWithMultiplier || this.canShowSingleMultiplierBonus()))
    );
  }

  /** Whether the user has been told so. The clock may end the bonus before a screen hears of it. */
  isSaidToTakeBonus(type: BetType): boolean {
    return this.bonus.isActive && this.canBonusPayFor(type);
  }

  /** Whether a bonus multiplies what the only active bet wins. */
  canShowSingleMultiplierBonus(): boolean {
    return (
      this.bonus.availableBonus?.bonusWinMultiplier !== 1 &&
      this.getNumberOfActiveBets() === 1 &&
      !!this.bonus.availableBonus?.bonusCode?.includes('freebet')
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
}
