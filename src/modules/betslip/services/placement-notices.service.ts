import { Injectable } from '@angular/core';
import { Subject } from 'rxjs';
import type { BetInProgress, PlaceBetErrorResponse, PlacedBet } from '../models/place-bet';

/** What becomes of placements, for those who take no part in them. */
@Injectable({ providedIn: 'root' })
export class PlacementNoticesService {
  readonly inProgress$ = new Subject<BetInProgress | null>();
  /** Of every placement, fast bets included. */
  readonly placed$ = new Subject<PlacedBet | null>();
  /** Every refusal, and every placement of which nobody knows how it went: that one has no code. */
  readonly rejected$ = new Subject<PlaceBetErrorResponse | null>();
}
