import { Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { whenUserGoes } from '@modules/shared/user/when-user-goes';
import { BehaviorSubject, map, merge, Subject } from 'rxjs';
import type { BetInProgress, PlaceBetErrorResponse, PlacedBet } from '../../models/place-bet';

/** What becomes of placements, for those who take no part in them. */
@Injectable({ providedIn: 'root' })
export class PlacementNoticesService {
  readonly inProgress$ = new Subject<BetInProgress | null>();
  /** Of every placement, fast bets included. */
  readonly placed$ = new Subject<PlacedBet | null>();
  /** Every refusal, and every placement of which nobody knows how it went: that one has no code. */
  readonly rejected$ = new Subject<PlaceBetErrorResponse | null>();
  /** Whether only the list of placed bets can tell what became of the last one. */
  readonly isOutcomeUnknown$ = new BehaviorSubject(false);
  /** Whether the ticket of the last betslip still lies before the user. */
  isTicketShown = false;

  constructor() {
    merge(
      this.placed$.pipe(map(() => false)),
      this.rejected$.pipe(map((refusal) => !!refusal && refusal.code === undefined && !refusal.detail)),
    )
      .pipe(takeUntilDestroyed())
      .subscribe((isUnknown) => this.isOutcomeUnknown$.next(isUnknown));
    whenUserGoes(() => this.isOutcomeUnknown$.next(false));
  }
}
