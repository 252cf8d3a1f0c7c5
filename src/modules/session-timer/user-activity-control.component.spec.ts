/*
 * Runs the component with the real SessionTimerService on fake timers and reads the lines it
 * draws. A test signs a TestUser in with a chosen session length and stakes, lets time pass
 * through lines(), and compares the text. Calling lines() is itself a step in time, so the number
 * of calls matters.
 */
import { TestBed } from '@angular/core/testing';
import { ToggleService } from '@modules/betslip/services/toggle.service';
import { MobileGuardService } from '@modules/shared/device/mobile-guard.service';
import { GetInfoStatus } from '@modules/shared/models/user-info';
import { provideUser, TestUser } from '@testing/test-user';
import { UserActivityControlComponent } from './user-activity-control.component';

const SECOND = 1000;

describe('the session in the side menu', () => {
  function start(now = '2026-12-23T10:00:30') {
    // The timers must be faked before the component is created, since creating it starts the
    // clock. A date and time without a zone is read as local, so 10:00:30 holds on any machine.
    vi.useFakeTimers({ now: new Date(now) });
    const user = new TestUser();
    TestBed.configureTestingModule({ providers: [provideUser(user)] });
    // Set before the component exists, because it reads isMobile only once.
    TestBed.inject(MobileGuardService).isMobile = true;
    const fixture = TestBed.createComponent(UserActivityControlComponent);
    // Waits a second by default, since nothing is drawn before the first tick.
    const lines = (after = SECOND) => {
      vi.advanceTimersByTime(after);
      fixture.detectChanges();
      return [...(fixture.nativeElement as HTMLElement).querySelectorAll('span')].map((line) => line.textContent);
    };
    // The login is put at the beginning of 1970, so the server's time is simply that many seconds
    // later.
    const signIn = (seconds: number, stakes?: number | string) => {
      const from = new Date(0).toISOString();
      user.become(
        {
          status: GetInfoStatus.logged,
          last_login_at: from,
          current_server_time: new Date(seconds * SECOND).toISOString(),
        },
        { balance: 1, currency: 'brl', cash_used_in_session: stakes },
      );
    };
    return { user, lines, signIn };
  }

  afterEach(() => vi.useRealTimers());

  // One tick passes before the reading: 3725 becomes 3726 seconds, still 01 h : 02 m. The length
  // is shown as a time of day, so 25 hours read 01 h. Stakes may be a number, a string or absent.
  it.each([
    [3725, 1234.5, '01 h : 02 m', '1.234,50 BRL'],
    [25 * 3600, '0.00', '01 h : 00 m', '0,00 BRL'],
    [0, undefined, '00 h : 00 m', '0,00 BRL'],
  ])('after %i seconds and stakes of %s says "%s" and "%s"', (seconds, stakes, length, sum) => {
    const { lines, signIn } = start();
    signIn(seconds, stakes);
    expect(lines()).toEqual(['10:00:31 2026-12-23', `Você está conectado por: ${length}`, `Soma das apostas: ${sum}`]);
  });

  it('counts on, and loses the second in which a minute of the clock is full', () => {
    const { lines, signIn } = start();
    signIn(0);
    // From second 30, the 30th tick fills the minute and adds nothing, so 60 ticks make 59
    // seconds. The next tick makes 60, which is one minute.
    expect(lines(60 * SECOND)[1]).toContain('00 h : 00 m');
    expect(lines(SECOND)[1]).toContain('00 h : 01 m');
  });

  it('tells nobody of the user before, and makes room for an open betslip', () => {
    const { user, lines, signIn } = start();
    signIn(3725, 10);
    expect(lines()).toHaveLength(3);
    TestBed.inject(ToggleService).toggle(true);
    expect(lines()).toEqual([]);
    TestBed.inject(ToggleService).toggle(false);

    // A second passes here too, so a clock still running would bring the lines back.
    user.leave();
    expect(lines()).toEqual([]);
    // Signing in without stakes must show 0,00, not the 10 of the user before.
    signIn(60);
    expect(lines().slice(1)).toEqual(['Você está conectado por: 00 h : 01 m', 'Soma das apostas: 0,00 BRL']);
  });
});
