/*
 * Tests the split of a time into units, then the countdown of the component with a fake clock and
 * a test user. The calls of the bonus service that the component makes are replaced by spies.
 */
import { TestBed } from '@angular/core/testing';
import { BonusService } from '@modules/bonus/bonus.service';
import { UserBalance } from '@modules/shared/models/user-balance';
import { provideUser, TestUser } from '@testing/test-user';
import { BonusComponent } from './bonus.component';
import { describeTimeLeft } from './time-left';

// The first is 86,400,000 for a day and 3,661,000 for an hour, a minute and a second. The second
// shows that a started second isn't rounded up.
it.each([
  [90_061_000, '1 01:01:01'],
  [59_999, '0 00:00:59'],
  [864_000_000, '10 00:00:00'],
])('%i milliseconds are %s', (left, text) => {
  const { days, hours, minutes, seconds } = describeTimeLeft(left);
  expect(`${days} ${hours}:${minutes}:${seconds}`).toBe(text);
});

describe('the countdown of the bonus', () => {
  const NOW = Date.parse('2026-05-01T12:00:00Z');
  const expired = vi.fn();
  let user: TestUser;

  beforeEach(() => {
    vi.useFakeTimers({ now: NOW });
    expired.mockReset();
    user = new TestUser();
    // Spied on the prototype, so the service that is created later for the component has them too.
    vi.spyOn(BonusService.prototype, 'forceSetupBonus').mockResolvedValue();
    vi.spyOn(BonusService.prototype, 'bonusExpired').mockImplementation(expired);
    TestBed.configureTestingModule({ providers: [provideUser(user)] });
  });
  afterEach(() => {
    vi.useRealTimers();
    vi.restoreAllMocks();
  });

  // Without an argument the user gets no bonus.
  function open(secondsLeft?: number) {
    const balance: UserBalance = { balance: 50, currency: 'BRL', bonus_balance: '20.00', bonus_multiplier: 2 };
    if (secondsLeft !== undefined) {
      const bonus_expire = new Date(NOW + secondsLeft * 1000).toISOString();
      user.become({}, { ...balance, bonus_expire });
    }
    const fixture = TestBed.createComponent(BonusComponent);
    const after = (seconds: number): string => {
      // The ticks have to run before the view is checked, or the old text would be read.
      vi.advanceTimersByTime(seconds * 1000);
      fixture.detectChanges();
      return (fixture.nativeElement as HTMLElement).querySelector('dl')?.lastElementChild?.textContent ?? '';
    };
    return { fixture, after };
  }

  it('ends the bonus once when its time is over, and stands still then', () => {
    const { after } = open(3);
    // Ticks after one and two seconds leave 2 and 1. The third finds nothing left and ends the
    // bonus without writing a zero, so the text stays at one second.
    expect(after(2)).toContain('0 dias 00:00:01');
    expect(expired).not.toHaveBeenCalled();
    expect(after(5)).toContain('0 dias 00:00:01');
    expect(expired).toHaveBeenCalledOnce();
  });

  it('waits for a bonus, and ends with the dialog', () => {
    const { after, fixture } = open();
    after(3);
    fixture.destroy();
    // A timer that outlived the component would still tick here.
    vi.advanceTimersByTime(60_000);
    expect(expired).not.toHaveBeenCalled();
  });
});
