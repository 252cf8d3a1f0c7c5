import { DestroyRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { EnvironmentHelper } from '@environments/environment-helper';
import { returnsAfterLongAbsence } from '@modules/core/visibility/returns-after-long-absence';
import { VisibilityService } from '@modules/core/visibility/visibility.service';
import { Helper } from '@modules/shared/helpers/helper';
import { mapLang } from '@modules/shared/helpers/map-lang';
import { FrameQueue } from '@modules/shared/services/page/frame-queue.service';
import { exhaustMap, first, fromEvent, merge, repeat, switchMap, timer } from 'rxjs';
import { isAnswering } from './is-answering';
import { MultiplexingSocket } from './multiplexing-socket';

/** After some twelve failed attempts browsers hold new sockets back for seconds, but no requests. */
const BLIND_ATTEMPTS = 3;

/** Keeps one socket of the offer open for the life of the app. */
export abstract class SocketClient {
  private readonly destroyRef = inject(DestroyRef);
  /** Drawn once, so that the apps that lost their server don't all come back at the same moment. */
  private readonly restartDelay = Helper.generateRandomInteger(500, 1500);
  private readonly socket: MultiplexingSocket;

  constructor(gateway: 'sportsBookWs2' | 'sportsBookMatchStatsWs2') {
    const { config, environment } = inject(EnvironmentHelper);
    const address = `${environment.gatewaysUrl[gateway]}?language=${mapLang(config.locale)}`;
    this.socket = new MultiplexingSocket(address, inject(FrameQueue));
    this.listenForCloseEvent();
    // Browsers may take minutes to notice that a connection has ended without a word.
    merge(fromEvent(window, 'online'), returnsAfterLongAbsence(inject(VisibilityService).isAppActive()))
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.socket.giveUp());
    if (environment.api2Enabled && config.app !== 'authorization-bar') {
      this.startConnection();
    }
    this.destroyRef.onDestroy(() => this.socket.close());
  }

  getSocket(): MultiplexingSocket {
    return this.socket;
  }

  startConnection(): void {
    this.socket.holdOpen();
  }

  private listenForCloseEvent(): void {
    const pause$ = timer(this.restartDelay);
    const answer$ = pause$.pipe(
      exhaustMap(() => isAnswering(this.socket.address)),
      repeat(),
      first(Boolean),
    );
    this.socket.closed$
      .pipe(
        switchMap(() => (this.socket.failures > BLIND_ATTEMPTS ? answer$ : pause$)),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe(() => this.startConnection());
  }
}
