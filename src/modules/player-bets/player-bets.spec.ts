/*
 * Drives the player bets service and its league widget against a fake backend, a fake clock and a
 * session that each test can swap. Every test starts as a guest with a fresh TestBed, and the
 * newest availability lands in `available`. A test moves the clock or the user, answers the
 * request that results, and then reads `available` or the frame. The order counts: `session$` has
 * to be set before the user changes, because the service asks the wallet for a session when that
 * happens.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { EnvironmentHelper } from '@environments/environment-helper';
import { GetInfoStatus } from '@modules/shared/models/user-info';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { DstSessionInfo } from '@modules/user-manager/models/wallet-records';
import { WalletService } from '@modules/user-manager/services/wallet.service';
import { provideUser, TestUser } from '@testing/test-user';
import { Observable, of, Subject } from 'rxjs';
import { PlayerBetsLeagueWidgetComponent } from './player-bets-league-widget.component';
import { PlayerBetsService } from './player-bets.service';

/**
 * A session without token or currency. The one below adds both, and its token has a plus sign so
 * that the tests can see how it is encoded in an address.
 */
const guest: DstSessionInfo = { brand: 'korvano', language: 'pt' };
const marina: DstSessionInfo = { ...guest, jwtToken: 'a.b+c', currency: 'BRL' };
/**
 * In milliseconds. The tests expect a new request for the schedule each time the clock has moved
 * this far.
 */
const HALF_AN_HOUR = 1_800_000;

describe('Bets on single players', () => {
  const navigateToLogin = vi.fn();
  let user: TestUser;
  // Read through a closure at each call of `dstGetSessionInfo`, so a new value counts from the
  // next call on, without another TestBed.
  let session$: Observable<DstSessionInfo | null>;
  let server: HttpTestingController;
  let service: PlayerBetsService;
  let available: boolean;

  beforeEach(() => {
    // The clock is faked before the service exists, so that the timers it starts are under the
    // tests' control.
    vi.useFakeTimers();
    // The mock is made once for the whole suite. Without this, calls from one test would add to
    // the counts of the next.
    navigateToLogin.mockClear();
    session$ = of(guest);
    user = new TestUser().become({ status: GetInfoStatus.notLogged });
    const edition = new EnvironmentHelper();
    // Puts a copy of the environment on this one instance, so the object that other code shares
    // keeps its own urls.
    Object.assign(edition, {
      environment: { ...edition.environment, urls: { playerProps: 'https://props.test/embed/' } },
    });
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        { provide: EnvironmentHelper, useValue: edition },
        provideUser(user),
        { provide: WalletService, useValue: { dstGetSessionInfo: () => session$ } },
        { provide: NavigationService, useValue: { navigateToLogin } },
      ],
    });
    server = TestBed.inject(HttpTestingController);
    service = TestBed.inject(PlayerBetsService);
    // Keeps the latest value at hand, so the tests can compare it synchronously after each step.
    service.isPlayerBetsWidgetAvailable$.subscribe((value) => (available = value));
  });
  afterEach(() => vi.useRealTimers());

  /** Answers the one request that is on its way, and gives its query. */
  function answerSchedule(...leaguesIds: readonly number[]): string {
    // Runs the timers that are due at once, so that a request waiting for one is out before it is
    // looked for.
    vi.advanceTimersByTime(0);
    // `url` has no query here, so the match holds for any session. `expectOne` fails on none and
    // on several alike.
    const request = server.expectOne(({ url }) => url === 'https://props.test/embed/api/schedule');
    request.flush({ data: leaguesIds.map((leagueId) => ({ event: 'bc:1', status: 'open', leagueId, title: '' })) });
    return request.request.params.toString();
  }

  it('are there for the league of the last check, as the newest schedule says', () => {
    const check = service.checkIsPlayerBetsWidgetAvailableForLeague(507).subscribe();
    // League 507 goes by 123 in the provider's schedule, and 504 by 141. So a schedule with 123
    // gives true here, and the one with only 141 below gives false.
    expect([answerSchedule(123), available]).toEqual(['sb=korvano&language=pt', true]);
    vi.advanceTimersByTime(HALF_AN_HOUR);
    // A failed request neither clears the last schedule nor stops the polling: the value stays
    // true, and the next request comes half an hour later.
    server.expectOne(() => true).flush('', { status: 500, statusText: 'Server error' });
    expect(available).toBe(true);
    vi.advanceTimersByTime(HALF_AN_HOUR);
    expect([answerSchedule(141), available]).toEqual(['sb=korvano&language=pt', false]);

    // The schedule held since the last answer lists 141, so league 504 is available at once
    // without a request. The subscription of the first check has ended by now.
    service.checkIsPlayerBetAvailableForSingleLeague([504]);
    expect([available, check.closed]).toEqual([true, true]);
    // Two leagues give false, although 504 alone has just given true.
    service.checkIsPlayerBetAvailableForSingleLeague([504, 507]);
    expect(available).toBe(false);
    // The next schedule still lists 141, but it is held against league 1, the last one checked,
    // and not against 504.
    service.checkIsPlayerBetAvailableForSingleLeague([1]);
    vi.advanceTimersByTime(HALF_AN_HOUR);
    answerSchedule(141);
    expect(available).toBe(false);
  });

  it('go on after a malformed schedule, of which the sound entries count', () => {
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    service.checkIsPlayerBetsWidgetAvailableForLeague(507).subscribe();
    vi.advanceTimersByTime(0);
    // The first answer has a null beside a sound entry for 123, so 507 is available. The second
    // has no list at all and leaves that as it was. The third lists only 141, which ends it.
    const answers = [{ data: [null, { leagueId: 123 }] }, { data: {} }, { data: [{ leagueId: 141 }] }];
    // Each turn answers the open request and then moves the clock, which sends the request that
    // the next turn answers.
    const seen = answers.map((answer) => {
      server.expectOne(() => true).flush(answer);
      vi.advanceTimersByTime(HALF_AN_HOUR);
      return available;
    });
    expect(seen).toEqual([true, true, false]);
  });

  it('begin a new schedule with each session, and keep the last one without any', () => {
    service.checkIsPlayerBetsWidgetAvailableForLeague(507).subscribe();
    answerSchedule(123);
    session$ = of(marina);
    user.become();
    // The plus sign has to arrive as %2B, since a bare one in a query is commonly read as a space.
    expect(answerSchedule(123)).toBe('sb=korvano&language=pt&jwtToken=a.b%2Bc&currency=BRL');
    // With no session there is nothing to ask with: no request leaves even after half an hour, and
    // the last answer stands.
    session$ = of(null);
    user.leave();
    vi.advanceTimersByTime(HALF_AN_HOUR);
    server.expectNone(() => true);
    expect(available).toBe(true);
  });

  describe('in the frame of a league', () => {
    let fixture: ComponentFixture<PlayerBetsLeagueWidgetComponent>;
    // Draws pending changes first, so the result fits the inputs and the session of the moment. It
    // is null while there is no frame.
    const frame = (): HTMLIFrameElement | null => {
      fixture.detectChanges();
      return fixture.nativeElement.querySelector('iframe');
    };

    beforeEach(() => {
      // None of the tests below answers a schedule, so the frame's address depends on the league
      // and the session alone.
      fixture = TestBed.createComponent(PlayerBetsLeagueWidgetComponent);
      fixture.componentRef.setInput('leagueId', 507);
    });

    it('load for the user and the league of the moment', () => {
      const base = 'https://props.test/embed/cross-game-widgets?sb=korvano&language=pt';
      expect(frame()?.src).toBe(`${base}&leagueId=123`);
      session$ = of(marina);
      user.become();
      fixture.componentRef.setInput('leagueId', 504);
      expect(frame()?.src).toBe(`${base}&jwtToken=a.b%2Bc&currency=BRL&leagueId=141`);
      // NaN is what the league page passes on when its address has no numeric id. It must give no
      // frame rather than an address with a broken league.
      fixture.componentRef.setInput('leagueId', NaN);
      expect(frame()).toBeNull();
    });

    it('hold no token of a user who has gone while the next session is on its way', () => {
      session$ = of(marina);
      user.become();
      expect(frame()?.src).toContain('a.b%2Bc');
      // A subject gives nothing until `next`, which holds open the gap between two sessions. In
      // that gap the frame has to be gone, or the old token would stay in its address.
      const answer$ = new Subject<DstSessionInfo>();
      session$ = answer$;
      user.leave();
      expect(frame()).toBeNull();
      answer$.next(guest);
      expect(frame()?.src).not.toContain('jwtToken');
    });

    it.each<[string, unknown, boolean, number]>([
      ['https://props.test', ['query', 'ds::login', 'authorization', 1], true, 1],
      // From a frame within the provider's page.
      ['https://props.test', ['query', 'ds::login', 'authorization'], false, 1],
      ['https://elsewhere.test', ['query', 'ds::login', 'authorization'], true, 0],
      ['https://props.test', ['query', 'ds::login'], true, 0],
      ['https://props.test', 'query', true, 0],
    ])('a message from %s with %j, from the frame: %s, opens %i sign-in dialogs', (origin, data, isOwn, dialogs) => {
      // Drawing the frame also creates the component that listens for messages on the window, so
      // this comes before the dispatch.
      const page = frame()?.contentWindow;
      const source = isOwn ? page : window;
      // Listeners run within this call, so the count can be checked right after it. The origin and
      // the first three items of the list decide; the source window does not, and a fourth item
      // does no harm.
      window.dispatchEvent(new MessageEvent('message', { origin, data, source }));
      expect(navigateToLogin).toHaveBeenCalledTimes(dialogs);
    });
  });
});
