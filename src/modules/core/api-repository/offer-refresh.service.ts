import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { EnvironmentHelper } from '@environments/environment-helper';
import { WebsocketService } from '@modules/core/api/classic/websocket.service';
import { VisibilityService } from '@modules/core/visibility/visibility.service';
import { WebsocketRepository } from '@modules/core/websocket-client/websocket-repository.service';
import { operatorTimeCorrected$ } from '@modules/shared/helpers/operator-time';
import { distinctUntilChanged, filter, fromEvent, map, merge, Observable, skip, Subject, withLatestFrom } from 'rxjs';
import { askWhileAway } from './ask-while-away';

@Injectable({ providedIn: 'root' })
export class OfferRefreshService {
  private readonly isActive$ = inject(VisibilityService).isAppActive();
  /** Each generation of the offer has a socket of its own. */
  private readonly socket = inject(EnvironmentHelper).environment.api2Enabled
    ? inject(WebsocketRepository)
    : inject(WebsocketService);
  private readonly connected$ = merge(this.socket.reopened$, fromEvent(window, 'online'));

  /**
   * Whenever what a screen shows may be outdated: the app is active again, the offer's socket is back after a loss,
   * or the network is, or it was another time than the screen has asked for. In the background nobody looks.
   */
  readonly refresh$: Observable<void> = merge(
    this.isActive$.pipe(distinctUntilChanged(), skip(1), filter(Boolean)),
    this.whileActive(merge(this.connected$, operatorTimeCorrected$)),
  ).pipe(map(() => undefined));

  /**
   * As `refresh$`, and now and then while the offer's socket is away: for odds, scores, and whatever else it would keep
   * current. All others wait until it is back.
   */
  readonly offerRefresh$: Observable<void>;

  /** When the offer's socket was last back after a loss, on the clock of `performance.now()`: nobody tells what changed before. */
  reopenedAt = -Infinity;

  constructor() {
    // First: whoever asks anew because of it does so after that time.
    this.socket.reopened$.pipe(takeUntilDestroyed()).subscribe(() => (this.reopenedAt = performance.now()));
    const ask$ = new Subject<void>();
    askWhileAway(this.socket).pipe(takeUntilDestroyed()).subscribe(ask$);
    this.offerRefresh$ = merge(this.refresh$, this.whileActive(ask$));
  }

  /** Whether the offer's socket tells of changes now. */
  get isConnected(): boolean {
    return this.socket.isOpen;
  }

  private whileActive(signal$: Observable<unknown>): Observable<void> {
    return signal$.pipe(
      withLatestFrom(this.isActive$),
      filter(([, isActive]) => isActive),
      map(() => undefined),
    );
  }
}
