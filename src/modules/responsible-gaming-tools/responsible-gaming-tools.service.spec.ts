/*
 * Tests the service in two groups. The first drives the reminder with fake timers: a stubbed
 * router supplies the pages, a TestUser signs in and out, and a spied modal outlet counts the
 * openings. The second answers the service's requests through HttpTestingController and checks
 * both the returned values and the state that the service keeps between calls. That state matters,
 * since the kinds of limits come from the last answer that getParallelLimits stored.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { NavigationEnd, Router } from '@angular/router';
import { HttpUserManagerService } from '@modules/core/api/user-manager/http-user-manager.service';
import { ModalOutletService } from '@modules/shared/services/navigation/modal-outlet.service';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { provideEdition } from '@testing/provide-edition';
import { provideUser, TestUser } from '@testing/test-user';
import { Observable, Subject } from 'rxjs';
import { ResponsibleGamingToolsService } from './responsible-gaming-tools.service';

describe('the reminder of the breaks', () => {
  // With `openPage` left null no countdown can start before `navigate()` is called, because the
  // watcher needs a finished navigation as well as a signed-in user.
  const start = (enabled: boolean, openPage: object | null = null) => {
    const events = new Subject<unknown>();
    const open = vi.fn();
    const user = new TestUser();
    TestBed.configureTestingModule({
      providers: [
        provideEdition({ environment: { selfExclusionReminder: { enabled, intervalInMinutes: 60 } } }),
        provideUser(user),
        { provide: HttpUserManagerService, useValue: {} },
        { provide: Router, useValue: { events, lastSuccessfulNavigation: () => openPage } },
        { provide: ModalOutletService, useValue: { open } },
      ],
    });
    TestBed.inject(ResponsibleGamingToolsService).watchSelfExclusionReminder();
    return { user, open, navigate: () => events.next(new NavigationEnd(1, '/', '/')) };
  };

  beforeEach(() => vi.useFakeTimers());
  afterEach(() => vi.useRealTimers());

  it('comes once in each period, until the user signs out', () => {
    const { user, open, navigate } = start(true);
    navigate();
    user.become({ login: 'a' });
    vi.advanceTimersByTime(30 * 60_000);
    // This navigation falls into a running countdown and must be ignored. If it restarted the
    // hour, nothing would have opened after the second 30 minutes.
    navigate();
    vi.advanceTimersByTime(30 * 60_000);
    expect(open.mock.calls.map(([dialog]) => dialog as unknown)).toEqual(['self-exclusion-reminder']);
    // Set by hand here, as the dialog does when it shows. The flag keeps a new countdown from
    // starting but doesn't stop the running one, so 120 more minutes bring two more openings,
    // three in all.
    user.selfExclusionReminderDisplayed = true;
    vi.advanceTimersByTime(120 * 60_000);
    expect(open).toHaveBeenCalledTimes(3);
    user.leave();
    vi.advanceTimersByTime(120 * 60_000);
    // Signing out ends the countdown, so the count stays at 3, and clears the flag, so that the
    // next sign-in can start a new one.
    expect([open.mock.calls.length, user.selfExclusionReminderDisplayed]).toEqual([3, false]);
  });

  it('comes also to whoever stays on the first page', () => {
    // The object stands for a navigation that ended before the watcher subscribed. No event
    // follows in this test, so the countdown depends on that starting value alone.
    const { user, open } = start(true, {});
    user.become({ login: 'a' });
    vi.advanceTimersByTime(60 * 60_000);
    expect(open).toHaveBeenCalledTimes(1);
  });

  it('never comes in an edition without it', () => {
    const { user, open, navigate } = start(false);
    user.become({ login: 'a' });
    navigate();
    vi.advanceTimersByTime(120 * 60_000);
    expect(open).not.toHaveBeenCalled();
  });
});

describe('ResponsibleGamingToolsService', () => {
  let service: ResponsibleGamingToolsService;
  let http: HttpTestingController;
  // Made once for all tests of this group and not reset in beforeEach. Only the last test saves
  // limits, so its count starts from zero.
  const forgetUserInfo = vi.fn();

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideEdition({ environment: { gameTimeLimitUnit: 'min' } }),
        { provide: AuthorizationService, useValue: Object.assign(new TestUser(), { forgetUserInfo }) },
      ],
    });
    service = TestBed.inject(ResponsibleGamingToolsService);
    http = TestBed.inject(HttpTestingController);
  });

  // Subscribes first, because the request only goes out then. The flush answers synchronously, so
  // `result` is set before the return. An error is returned like a value, which lets a test
  // compare either with one expectation.
  function answer<Result>(request: Observable<Result>, body: object, status = 200): Result | undefined {
    let result: Result | undefined;
    request.subscribe({ next: (value) => (result = value), error: (error: Result) => (result = error) });
    http.expectOne(service.urls.setLimits).flush(body, { status, statusText: '' });
    return result;
  }

  const entry = (type: string, period: string, value: string) => ({ type, period, value, sum: '5.00' });

  it('prepares the limits of a player who has one for each period', () => {
    const limits = [
      entry('reality_check_interval', 'D', '60'),
      entry('game_session_time', 'D', '120'),
      entry('deposit', 'D', '0.00'),
      entry('deposit', 'W', '80.00'),
    ];
    // `reality_check_interval` is no standard kind: it must vanish from the types and the prepared
    // limits, while the raw answer keeps all 4 entries.
    const types = ['game_session_time', 'reality_check_interval', 'deposit'];
    const response = { has_parallel_limits: true, currency: 'brl', types, limits, defaults: { deposit_D: '50' } };
    // deposit_D has both a default of '50' and a field of its own with 9, and the default wins.
    // deposit_W has only its own field, so it gets 70. The session time has neither and gets null.
    expect(answer(service.getParallelLimits(), { ...response, deposit_D: 9, deposit_W: 70 })).toBe(true);
    expect(service.parallellLimitsTypes).toEqual(['game_session_time', 'deposit']);
    expect(service.parallelLimitsData).toEqual([
      { ...limits[1], name: 'game_session_time_D', currency: 'min', currencyFormat: '1.0-0', defaultValue: null },
      { ...limits[2], name: 'deposit_D', currency: 'BRL', currencyFormat: '1.2-2', defaultValue: '50' },
      { ...limits[3], name: 'deposit_W', currency: 'BRL', currencyFormat: '1.2-2', defaultValue: 70 },
    ]);
    expect(service.parallelLimitsResponse?.limits).toHaveLength(4);
    expect(service.userHaveDepositLimit).toBe(true);
    // Without the weekly entry only the daily deposit of '0.00' is left, which doesn't count as a
    // limit. The flag has to fall back to false, not keep the result of the answer before.
    answer(service.getParallelLimits(), { ...response, limits: limits.slice(0, 3) });
    expect(service.userHaveDepositLimit).toBe(false);
  });

  it('finds the kinds, and what holds and will hold, of a player who has one limit each', () => {
    const response = {
      wager_limit: '0.00',
      wager_limit_future: '30.00',
      wager_limit_valid_from_future: '2026-05-14 12:00:00',
      deposit_sum: '5.00',
      game_session_time_limit: '120',
      game_session_used: 45,
    };
    // Has to come before the calls below: it stores the answer whose field names getFormTabs
    // searches. getActiveAndFutureLimits takes its kinds from there too, and doesn't store its own
    // answer.
    expect(answer(service.getParallelLimits(), response)).toBe(false);
    // `deposit_sum` alone is enough to make deposit a kind. The session time is left out unless
    // asked for.
    expect(service.getFormTabs()).toEqual(['wager', 'deposit']);
    expect(service.getFormTabs(true)).toEqual(['wager', 'deposit', 'game_session_time']);
    expect(service.isGameSessionExistInResponse()).toBe(true);
    // The wager limit of '0.00' becomes 0 and the missing deposit limit NaN, so neither is active.
    // The 45 comes from `game_session_used`, which is renamed to fit the other kinds. Only the
    // wager has a future limit, 30. Dates that are undefined don't matter to toEqual.
    expect(answer(service.getActiveAndFutureLimits(), response)).toEqual({
      active: [{ type: 'game_session_time', amount: 45, limit: 120 }],
      future: [{ type: 'wager', startDate: '2026-05-14 12:00:00', limit: 30 }],
    });
  });

  it('fails with what the server tells', () => {
    expect(answer(service.getParallelLimits(), { detail: 'Sem acesso.' }, 500)).toBe('Sem acesso.');
    // Without a detail the HTTP error itself comes through, so the caller can still see its
    // status.
    expect(answer(service.getParallelLimits(), {}, 500)).toMatchObject({ status: 500 });
  });

  it('sends lists as repeated fields, and asks anew who the user is', () => {
    // The nested object is flattened: `deposit_D` goes out under its own name, and `more` doesn't
    // appear in the body.
    service.setLimits({ lost_limit: '', game_session_time_limit: ['on', 120], more: { deposit_D: 5 } }).subscribe();
    const sent = http.expectOne(service.urls.setLimits);
    expect(sent.request.body).toBe('lost_limit=&game_session_time_limit=on&game_session_time_limit=120&deposit_D=5');
    // Sending alone forgets nothing. What is known of the user becomes outdated only with the
    // answer.
    expect(forgetUserInfo).not.toHaveBeenCalled();
    sent.flush({});
    expect(forgetUserInfo).toHaveBeenCalledOnce();
    // The player goes to another page.
    service.setLimits({ deposit_limit: 5 }).subscribe().unsubscribe();
    // shareReplay(1) stays subscribed to the request after its last listener has gone, so
    // unsubscribing doesn't abort the save.
    expect(http.expectOne(service.urls.setLimits).cancelled).toBe(false);
  });
});
