/*
 * Runs the real MainScreenService with a cashier signed in, adds a pick and then changes the user,
 * while a spy notes what the second screen is told. The clock is a fake one, so the test moves
 * time on by itself after each change before it looks at the last action.
 */
import { provideHttpClient } from '@angular/common/http';
import { provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { TopDisplayService } from '@modules/core/api/terminal/top-display/top-display.service';
import { UserType } from '@modules/shared/enums/user-type.enum';
import { addBets, bet, provideSettings } from '@testing/betslip';
import { provideEdition } from '@testing/provide-edition';
import { provideUser, TestUser } from '@testing/test-user';
import { MainScreenService } from './main-screen.service';

describe('the main screen of a machine', () => {
  beforeEach(() => {
    // Entries stored by an earlier test could otherwise bring picks or settings into this one.
    localStorage.clear();
    vi.useFakeTimers();
  });
  // Runs after a failed test as well, so the fake clock doesn't reach other tests.
  afterEach(() => vi.useRealTimers());

  it('takes the customer’s picks off the second screen when somebody signs in over the cashier', () => {
    const user = new TestUser().become({ login: 'caixa', user_type: UserType.merchant });
    TestBed.configureTestingModule({
      providers: [
        provideEdition({ config: { app: 'terminal' } }),
        provideUser(user),
        provideSettings({ betslip: { defaultCurrency: 'BRL' } }),
        provideRouter([]),
        provideHttpClient(),
        provideHttpClientTesting(),
      ],
    });
    const display = TestBed.inject(TopDisplayService);
    const told: string[] = [];
    // In place before start, so that the first actions are caught too. The real sendAction doesn't
    // run.
    vi.spyOn(display, 'sendAction').mockImplementation((action) => void told.push(action));
    TestBed.inject(MainScreenService).start();
    display.setMainDisplayInitialized(true);
    addBets(bet('1', 2));
    // Lets the timers that fall due within 200 ms run; without this step they would stay pending.
    vi.advanceTimersByTime(200);
    // Only the last action counts, whatever was told before it.
    expect(told.at(-1)).toBe('couponSummary');

    // The pick isn't removed by the test: the change of user alone has to clear the second screen.
    user.become({ login: 'marina', user_type: UserType.player });
    vi.advanceTimersByTime(200);
    // If the new user led to no action, the last one would still be couponSummary and the test
    // would fail.
    expect(told.at(-1)).toBe('video');
  });
});
