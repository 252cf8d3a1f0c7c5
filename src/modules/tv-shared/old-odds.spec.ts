/*
 * Takes the check for old odds through a loss of the connection and its return, on a fake clock.
 */
import { TestBed } from '@angular/core/testing';
import { Loader } from '@modules/core/loading/loader';
import { VisibilityService } from '@modules/core/visibility/visibility.service';
import { WebsocketRepository } from '@modules/core/websocket-client/websocket-repository.service';
import { provideEdition } from '@testing/provide-edition';
import { NEVER, of, Subject } from 'rxjs';
import { injectOldOdds } from './old-odds';

it('trusts the odds for as long as the connection lasts whose return had them asked for', () => {
  vi.useFakeTimers();
  const socket = { isOpen: true, reopened$: new Subject<void>(), closed$: NEVER };
  TestBed.configureTestingModule({
    providers: [
      Loader,
      { provide: VisibilityService, useValue: { isAppActive: () => of(true) } },
      { provide: WebsocketRepository, useValue: socket },
      provideEdition({ environment: { api2Enabled: true } }),
    ],
  });
  const areOld = TestBed.runInInjectionContext(() => injectOldOdds());
  TestBed.inject(Loader)
    .follow(() => of('odds'))
    .subscribe();
  vi.advanceTimersByTime(10_000);
  // No event tells of the loss, as `closed$` is NEVER; the check that runs each second has to
  // notice it. By 80 s more than the trusted 65 s have passed since the connection was last there.
  socket.isOpen = false;
  vi.advanceTimersByTime(70_000);
  expect(areOld()).toBe(true);
  socket.isOpen = true;
  socket.reopened$.next();
  // Ten minutes are far beyond 65 s. While connected, with a request no older than the return,
  // each check moves `knownAt` to the present.
  vi.advanceTimersByTime(600_000);
  expect(areOld()).toBe(false);
  TestBed.resetTestingModule();
  vi.useRealTimers();
});
