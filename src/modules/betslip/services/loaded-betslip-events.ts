import { Injectable } from '@angular/core';
import { Subject } from 'rxjs';

/** How the betslip, which is always there, and the loading of a stored one hear of each other. */
@Injectable({ providedIn: 'root' })
export class LoadedBetslipEvents {
  /** Another betslip is about to be written to the device: the present one goes. */
  readonly betReadySubject = new Subject<void>();
  /** It has been written. */
  readonly betLoadedSubject = new Subject<void>();
  /** The stored bets are back, with the odds of now, and the server has validated them. */
  readonly betCheckSubject = new Subject<void>();
}
