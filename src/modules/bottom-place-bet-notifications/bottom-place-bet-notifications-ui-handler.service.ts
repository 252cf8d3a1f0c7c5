import { inject, Injectable } from '@angular/core';
import { PlaceBetQueueStatus } from '@modules/betslip/enums/place-bet-queue-status.enum';
import { PlaceBetQueueEntry } from '@modules/betslip/models/place-bet-queue-entry';
import { PlaceBetQueueService } from '@modules/betslip/services/placement/place-bet-queue.service';
import { delay, filter, map, Observable, of, pairwise, startWith, switchMap, timer } from 'rxjs';

const { processing, softDelete } = PlaceBetQueueStatus;

/** In milliseconds: the notices follow the placements so much later, and their area rises so much later. */
const STACK_DELAY = 300;
const ACTIVATION_DELAY = 400;

/** The placements on their way, as the notices at the bottom of the screen show them. */
@Injectable({ providedIn: 'root' })
export class BottomPlaceBetNotificationsUiHandler {
  readonly placeBetQueueStackNotDelayed$ = inject(PlaceBetQueueService).betsQueue$;
  readonly placeBetQueueStack$ = this.placeBetQueueStackNotDelayed$.pipe(delay(STACK_DELAY));
  /**
   * The newest placement, for as long as a line beside the picks tells of it: a quick bet to its end, others while they are
   * on their way. How those have ended is told by a ticket, a dialog or a notice.
   */
  readonly inLine$: Observable<PlaceBetQueueEntry | undefined> = this.placeBetQueueStackNotDelayed$.pipe(
    map(([entry]) => (entry && isInLine(entry) ? entry : undefined)),
  );
  /** Whether there is a placement to tell of. */
  readonly isActive$: Observable<boolean> = this.placeBetQueueStackNotDelayed$.pipe(
    map((entries) => entries.filter(({ status }) => status !== softDelete).length),
    startWith(0),
    pairwise(),
    filter(([former, count]) => (former < 1 && count === 1) || (former > 0 && count === 0)),
    switchMap(([, count]) => (count > 0 ? timer(ACTIVATION_DELAY).pipe(map(() => true)) : of(false))),
  );
}

function isInLine({ isFastBet, status }: PlaceBetQueueEntry): boolean {
  return isFastBet ? status !== softDelete : status === processing;
}
