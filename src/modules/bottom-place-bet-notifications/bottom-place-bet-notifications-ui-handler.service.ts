import { inject, Injectable } from '@angular/core';
import { PlaceBetQueueService } from '@modules/betslip/services/place-bet-queue.service';
import { EMPTY, Observable } from 'rxjs';

/** The placements on their way, as the notices at the bottom of the screen show them. */
@Injectable({ providedIn: 'root' })
export class BottomPlaceBetNotificationsUiHandler {
  readonly placeBetQueueStackNotDelayed$ = inject(PlaceBetQueueService).betsQueue$;
  readonly placeBetQueueStack$ = this.placeBetQueueStackNotDelayed$;
  readonly isActive$: Observable<boolean> = EMPTY;
}
