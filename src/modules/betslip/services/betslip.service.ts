import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, distinctUntilChanged, map, Subject } from 'rxjs';
import { BetslipBet } from '../classes/betslip-bet';
import { BetslipSelection } from '../classes/betslip-selection';
import { BetsService, SelectionsIds } from './bets.service';

/** The one way into the betslip and out of it. */
@Injectable({ providedIn: 'root' })
export class BetslipService {
  private readonly bets = inject(BetsService);

  /** Takes a selection in, or out when it is in already. */
  readonly addSelection = new Subject<BetslipSelection>();
  /** The ids of the selections in the betslip, at each change of their number. */
  readonly changeSelection = new BehaviorSubject<SelectionsIds | null>(null);

  constructor() {
    this.addSelection.subscribe((selection) => this.toggle(selection));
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

  private toggle({ selection, market, match, isApi2, fromVo4 }: BetslipSelection): void {
    const bet = { selection: { ...selection }, market: { ...market }, match: { ...match }, isApi2, fromVo4 };
    if (!this.bets.checkIfSuspendedOrNotVisible(bet) && !this.bets.deleteBetId(selection.id)) {
      this.bets.addNewBet({ ...bet, stake: 0, isSuspendedOrNotVisible: false });
    }
  }
}
