import { TestBed } from '@angular/core/testing';
import { VisibilityService } from '@modules/core/visibility/visibility.service';
import { WebsocketRepository } from '@modules/core/websocket-client/websocket-repository.service';
import { BehaviorSubject, Subject } from 'rxjs';
import { OfferRefreshService } from './offer-refresh.service';

it('asks for a refresh when the app, the socket or the network is back', () => {
  const active$ = new BehaviorSubject(true);
  const reopened$ = new Subject<void>();
  TestBed.configureTestingModule({
    providers: [
      { provide: VisibilityService, useValue: { isAppActive: () => active$ } },
      { provide: WebsocketRepository, useValue: { reopened$ } },
    ],
  });
  let refreshes = 0;
  const subscription = TestBed.inject(OfferRefreshService).refresh$.subscribe(() => refreshes++);
  const counted = (...values: boolean[]) => {
    values.forEach((value) => active$.next(value));
    return refreshes;
  };

  expect(counted(true, true)).toBe(0);
  expect(counted(false)).toBe(0);
  reopened$.next();
  expect(refreshes).toBe(0);
  expect(counted(true, true)).toBe(1);
  reopened$.next();
  expect(refreshes).toBe(2);
  window.dispatchEvent(new Event('online'));
  expect(refreshes).toBe(3);
  subscription.unsubscribe();
});
