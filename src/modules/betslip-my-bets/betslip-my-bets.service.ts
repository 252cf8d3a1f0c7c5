import { Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';

@Injectable({ providedIn: 'root' })
export class BetslipMyBetsService {
  /** Whether the betslip panel shows the user's bets. */
  readonly displaySystemMyBets$ = new BehaviorSubject(false);
  /** Whether the user's bets stand in place of the betslip. */
  readonly isBetslipMyBetsVisible$ = new BehaviorSubject(false);

  toggleBetslipMyBets(visible = !this.isBetslipMyBetsVisible$.value): void {
    this.isBetslipMyBetsVisible$.next(visible);
  }
}
