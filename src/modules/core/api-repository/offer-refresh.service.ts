import { inject, Injectable } from '@angular/core';
import { VisibilityService } from '@modules/core/visibility/visibility.service';
import { WebsocketRepository } from '@modules/core/websocket-client/websocket-repository.service';
import { distinctUntilChanged, filter, fromEvent, map, merge, Observable, skip } from 'rxjs';

@Injectable({ providedIn: 'root' })
export class OfferRefreshService {
  /**
   * Whenever what a screen shows may be outdated: the app is active again, the offer's socket is back after a loss,
   * or the network is.
   */
  readonly refresh$: Observable<void> = merge(
    inject(VisibilityService).isAppActive().pipe(distinctUntilChanged(), skip(1), filter(Boolean)),
    inject(WebsocketRepository).reopened$,
    fromEvent(window, 'online'),
  ).pipe(map(() => undefined));
}
