import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideUser } from '@testing/test-user';
import { EarlyCashoutService } from './early-cashout.service';

it('a cash-out that nobody answers ends without a word from the operator, and can be tried again', () => {
  vi.useFakeTimers();
  TestBed.configureTestingModule({ providers: [provideHttpClientTesting(), provideUser()] });
  const cashouts = TestBed.inject(EarlyCashoutService);
  const requests = () => TestBed.inject(HttpTestingController).match(({ url }) => url.endsWith('cashout/bet-1'));
  const refused = vi.fn();
  cashouts.take('bet-1', 10).subscribe({ error: refused });
  expect(requests()).toHaveLength(1);
  vi.advanceTimersByTime(29_999);
  expect(refused).not.toHaveBeenCalled();
  vi.advanceTimersByTime(1);
  expect(refused).toHaveBeenCalledExactlyOnceWith({});

  cashouts.take('bet-1', 10).subscribe({ error: refused });
  expect(requests()).toHaveLength(1);
  vi.useRealTimers();
});
