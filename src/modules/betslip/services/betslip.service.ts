/* eslint-disable @typescript-eslint/no-empty-function */
import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, distinctUntilChanged, map, Subject } from 'rxjs';
import { BetslipBet } from '../classes/betslip-bet';
import { BetslipSelection } from '../classes/betslip-selection';
import { UserInputSource } from '../enums/user-input-source.enum';
import { BetTypeKey, StakeField, StoredStake } from '../models/betslip-storage-data';
import { BetslipBaseClass } from '../shared/base/betslip-base-class';
import { BetsService, SelectionsIds } from './bets.service';

/** The one way into the betslip and out of it. */
@Injectable({ providedIn: 'root' })
export class BetslipService extends BetslipBaseClass {
  private readonly bets = inject(BetsService);

  /** Takes a selection in, or out when it is in already. */
  readonly addSelection = new Subject<BetslipSelection>();
  /** While false, `addSelection` does nothing: a fast bet is being placed. */
  allowNewSelection = true;
  /** The ids of the selections in the betslip, at each change of their number. */
  readonly changeSelection = new BehaviorSubject<SelectionsIds | null>(null);
  /** Opens and closes the options of the betslip. */
  readonly toggleMobileOptionsSubject = new Subject<boolean>();
  readonly toggleMobileCalculationsInfoModalSubject = new Subject<boolean>();
  showMobileExtraButtons = false;
  currency = '';
  /** The stake of a link, or of a placed bet that was copied. */
  queryParamStake?: number;

  constructor() {
    super();
    this.addSelection.subscribe((selection) => {
      if (this.allowNewSelection) {
        this.addNewSelection(selection);
      }
    });
    this.bets.betsChanged
      .pipe(
        map(({ bets }) => bets.length),
        distinctUntilChanged(),
      )
      .subscribe(() => this.changeSelection.next(this.bets.selectionsIds));
  }

  getBets(): readonly BetslipBet[] {
    return this.bets.getAllBets();
  }

  getSelectionsIds(): SelectionsIds {
    return this.bets.selectionsIds;
  }

  /** True when a bet was added, false when it was refused; nothing when the selection went out or can't be chosen. */
  addNewSelection(selection: BetslipSelection): boolean | undefined {
    const bet = this.createNewBetFromBetslipSelection(selection);
    return this.bets.checkIfSuspendedOrNotVisible(bet) ? undefined : this.addNewBet(bet);
  }

  createNewBetFromBetslipSelection(
    { selection, market, match, isApi2, fromVo4 }: BetslipSelection,
    isBanker = false,
  ): BetslipBet {
    return {
      selection: { ...selection },
      market: { ...market },
      match: { ...match },
      isBanker,
      isActive: true,
      isSuspendedOrNotVisible: false,
      stake: 0,
      errors: [],
      isApi2,
      fromVo4,
    };
  }

  addNewBet(bet: BetslipBet): boolean | undefined {
    return this.bets.deleteBetId(bet.selection.id) ? undefined : this.bets.addNewBet(bet);
  }

  setSuggestedBetAmount(): void {}

  resetTotalStake(): void {}

  onBetMax(): void {}

  /** Leads to the sign-in if nobody is signed in. */
  checkIfLoggedIn(): boolean {
    return false;
  }

  undecorateCurrency(value: StoredStake): string {
    return String(value);
  }

  registerUserInputInLocalStorage(
    _type: BetTypeKey,
    _field: StakeField,
    _value: StoredStake = 0,
    _source = UserInputSource.user,
  ): void {}

  changeShowMobileExtraButtons(isShown: boolean): void {
    this.showMobileExtraButtons = isShown;
  }
}
