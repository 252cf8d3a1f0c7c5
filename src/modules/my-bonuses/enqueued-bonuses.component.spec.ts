/*
 * Plays two quick presses on the first cancel button of the queue against a faked server, with the
 * whole component, its base class and its services in between. The list that is asked for anew
 * after the first cancellation puts another bonus in the same place, and the second press must not
 * reach it until some time has passed.
 */
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { OfferRefreshService } from '@modules/core/api-repository/offer-refresh.service';
import { NEVER } from 'rxjs';
import { provideUser, TestUser } from '../../testing/test-user';
import { EnqueuedBonusesComponent } from './enqueued-bonuses.component';

// The test swaps the timers midway, so they are put back even when it fails.
afterEach(() => void vi.useRealTimers());

it('cancels one bonus by two quick taps, though the next one has moved below the finger', async () => {
  TestBed.configureTestingModule({
    providers: [
      provideHttpClientTesting(),
      provideRouter([{ path: '', component: EnqueuedBonusesComponent }]),
      provideUser(Object.assign(new TestUser().become(), { intervalBalanceRequest: vi.fn() })),
      { provide: OfferRefreshService, useValue: { refresh$: NEVER, offerRefresh$: NEVER } },
    ],
  });
  const harness = await RouterTestingHarness.create('/');
  const http = TestBed.inject(HttpTestingController);
  // Answers the one open request for the queue. `expectOne` throws unless there is exactly one, so
  // each call also proves that the component has asked anew.
  const list = (...ids: number[]) => {
    const results = ids.map((id) => ({
      id,
      bonus_amount: id,
      bonus_currency: 'brl',
      enqueueing_date: '2026-01-01 10:00',
    }));
    http.expectOne(({ url }) => url.endsWith('get-user-bonus-queue/')).flush({ count: ids.length, results });
    harness.detectChanges();
  };
  const cancelFirst = () => {
    const buttons = Array.from(harness.routeNativeElement!.querySelectorAll('button'));
    buttons.find(({ textContent }) => textContent.trim() === 'CANCELAR')!.click();
    harness.detectChanges();
    // `match` gives an empty array when nothing was sent, where `expectOne` would throw.
    return http.match(({ url }) => url.endsWith('cancel-user-bonus-queue-item/'));
  };
  list(50, 20, 10);
  // Comes after the harness was awaited, and before the first press, so that the waiting time that
  // follows the press runs on the fake clock.
  vi.useFakeTimers();
  const [cancellation] = cancelFirst();
  cancellation!.flush({});
  list(20, 10);
  expect(cancelFirst()).toEqual([]);

  vi.advanceTimersByTime(400);
  harness.detectChanges();
  // Bonus 20 is first now that 50 is gone, so the same button sends its id.
  expect(cancelFirst()[0]?.request.body).toBe('item=20');
});
