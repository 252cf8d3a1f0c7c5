import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { EarlyCashoutInfoUpdaterService } from './early-cashout-info-updater.service';

describe('EarlyCashoutInfoUpdaterService', () => {
  const url = 'http://localhost/op/betslips/cashout/early/info';

  const start = () => {
    TestBed.configureTestingModule({ providers: [provideHttpClientTesting()] });
    const service = TestBed.inject(EarlyCashoutInfoUpdaterService);
    const server = TestBed.inject(HttpTestingController);
    const refresh = () => service.doUpdateEarlyCashoutInfo$.next();
    return { service, server, refresh, count: () => service.earlyCashoutCount$.value };
  };

  beforeEach(() => vi.useFakeTimers());
  afterEach(() => {
    vi.useRealTimers();
    delete window.runtimeSettings;
  });

  it('asks once for all who ask within five seconds, and goes on after a failure', () => {
    const { service, server, refresh, count } = start();
    refresh();
    service.isLoggedIn.next(true);
    for (let second = 0; second < 5; second++) {
      refresh();
      server.expectNone(url);
      vi.advanceTimersByTime(1000);
    }
    server.expectOne(url).flush({ count: 3 });
    expect(count()).toBe(3);

    refresh();
    vi.advanceTimersByTime(5000);
    server.expectOne(url).error(new ProgressEvent('error'));
    expect(count()).toBe(3);
    vi.advanceTimersByTime(2000);
    server.expectOne(url).flush({ count: 2 });
    expect(count()).toBe(2);
    refresh();
    vi.advanceTimersByTime(5000);
    const slow = server.expectOne(url);
    refresh();
    vi.advanceTimersByTime(5000);
    expect(slow.cancelled).toBe(true);
    server.expectOne(url).flush({ count: 1 });
    expect(count()).toBe(1);
  });

  it('forgets what it has asked when the user signs out', () => {
    const { service, server, refresh, count } = start();
    service.isLoggedIn.next(true);
    refresh();
    vi.advanceTimersByTime(5000);
    refresh();
    service.isLoggedIn.next(false);
    service.earlyCashoutCount$.next(0);
    refresh();
    vi.advanceTimersByTime(20_000);

    expect(server.expectOne(url).cancelled).toBe(true);
    expect(count()).toBe(0);
  });

  it('never asks where the embedding page does without', () => {
    window.runtimeSettings = { disableEcReq: true };
    const { service, server, refresh, count } = start();
    service.isLoggedIn.next(true);
    refresh();
    vi.advanceTimersByTime(5000);
    server.expectNone(url);
    expect(count()).toBe(null);
  });
});
