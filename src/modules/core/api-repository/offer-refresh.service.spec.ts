/*
 * Counts what `refresh$` emits while the app, the socket and the network come and go. It runs once
 * for each value of `api2Enabled`: the socket that should be chosen gets a `reopened$` the test
 * can fire, the other one stays silent, so a wrong choice leaves the count too low. The steps
 * share one counter and build on each other, so their order matters.
 */
import { TestBed } from '@angular/core/testing';
import { WebsocketService } from '@modules/core/api/classic/websocket.service';
import { VisibilityService } from '@modules/core/visibility/visibility.service';
import { WebsocketRepository } from '@modules/core/websocket-client/websocket-repository.service';
import { provideEdition } from '@testing/provide-edition';
import { BehaviorSubject, NEVER, Subject } from 'rxjs';
import { OfferRefreshService } from './offer-refresh.service';

it.each([
  [true, WebsocketRepository, WebsocketService],
  [false, WebsocketService, WebsocketRepository],
])(
  'asks for a refresh when the app, its socket or the network is back (api2Enabled: %s)',
  (api2Enabled, own, other) => {
    const active$ = new BehaviorSubject(true);
    const reopened$ = new Subject<void>();
    TestBed.configureTestingModule({
      providers: [
        { provide: VisibilityService, useValue: { isAppActive: () => active$ } },
        provideEdition({ environment: { api2Enabled } }),
        { provide: own, useValue: { reopened$, closed$: NEVER } },
        { provide: other, useValue: { reopened$: NEVER, closed$: NEVER } },
      ],
    });
    let refreshes = 0;
    const subscription = TestBed.inject(OfferRefreshService).refresh$.subscribe(() => refreshes++);
    const counted = (...values: boolean[]) => {
      values.forEach((value) => active$.next(value));
      return refreshes;
    };

    // A repeated `true` is no return: the app was active from the start.
    expect(counted(true, true)).toBe(0);
    expect(counted(false)).toBe(0);
    reopened$.next();
    expect(refreshes).toBe(0);
    // The return counts once, though `true` comes twice. The reopening during the absence isn't
    // added, as this refresh covers it.
    expect(counted(true, true)).toBe(1);
    reopened$.next();
    expect(refreshes).toBe(2);
    window.dispatchEvent(new Event('online'));
    expect(refreshes).toBe(3);
    subscription.unsubscribe();
  },
);
