import { Injectable } from '@angular/core';
import { BehaviorSubject, Subject } from 'rxjs';
import type { PossibleWinningsRequest, ShareBetRequest } from './betslip-my-bets-requests';

/** What the page around the user's bets needs to know of them, also before they have been opened. */
@Injectable({ providedIn: 'root' })
export class MyBetsPanelService {
  /** Whether the user's bets stand in place of the betslip. */
  readonly isBetslipMyBetsVisible$ = new BehaviorSubject(false);
  /** Whether the combinations of a system stand above the list. */
  readonly displaySystemMyBets$ = new BehaviorSubject(false);
  readonly openShareBetModal$ = new Subject<ShareBetRequest>();
  readonly openPossibleWinningsInfoModal$ = new Subject<PossibleWinningsRequest>();
}
