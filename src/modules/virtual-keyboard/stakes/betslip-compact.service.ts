import { Injectable } from '@angular/core';
import { Subject } from 'rxjs';

@Injectable({ providedIn: 'root' })
export class BetslipCompactService {
  /** Asks the fast-bet bar to place its bet; true when its stake stands in the keypad's display. */
  readonly placeFastBetSubject$ = new Subject<boolean>();
}
