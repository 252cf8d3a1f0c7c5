import { Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';

@Injectable({ providedIn: 'root' })
export class BetslipMyBetsService {
  /** Whether the betslip panel shows the user's bets. */
  readonly displaySystemMyBets$ = new BehaviorSubject(false);
}
