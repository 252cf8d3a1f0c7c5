/*
 * Drives the authorization service with a test HTTP backend and a fake clock, and checks what it
 * asks, when it asks, and what it then tells its readers. Creating the service already sends a
 * check of the session and a question about the user, which the helpers answer for a visitor or
 * for a signed-in user. Requests wait until a test flushes them and time stands still until a test
 * moves it, so the order of these steps decides what each case proves. The redirection queue is a
 * set of mocks shared by the tests, and dialogs are checked by the calls it has recorded.
 */
import { HTTP_INTERCEPTORS, provideHttpClient, withInterceptorsFromDi } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting, TestRequest } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { AnswerLimitInterceptor } from '@mobile-app/http/answer-limit.interceptor';
import { triggerCheckSession } from '@modules/core/api/user-manager/check-session-trigger';
import { MyLimitPeriod } from '@modules/shared/enums/my-limit-period.enum';
import { MyLimitType } from '@modules/shared/enums/my-limit-type.enum';
import { RedirectUrlService } from '@modules/shared/services/helpers/redirect-url.service';
import { ModalOutletService } from '@modules/shared/services/navigation/modal-outlet.service';
import { RedirectionQueueService } from '@modules/shared/services/navigation/redirection-queue.service';
import { SnackbarService } from '@modules/shared/snackbar/snackbar.service';
import { BehaviorSubject, EMPTY } from 'rxjs';
import { LoginResponse, LoginResponseStatus } from '../models/login-response';
import { AuthorizationService } from './authorization.service';
import { AGE_NOTICE, isNoticeSeen, setNoticeSeen } from './session/session-notices';

/**
 * Many optional fields are filled on purpose: the tests about leaving compare the whole state, and
 * a field that was never set could not show up as a leftover. Copies of this object change just
 * what a test is about.
 */
const marina = {
  status: 'logged',
  session: 'channel-1',
  user_type: 'p',
  login: 'marina',
  first_name: 'Marina',
  country: 'PT',
  country_ip: 'BR',
  verified: true,
  terms_version: '3',
  can_be_block_via_reality_check_popup: true,
  last_login_at: '2030-01-01T10:00:00',
  current_server_time: '2030-01-02T10:00:00',
  is_full_data: true,
  temporary_account: true,
  registered_via_authologic: true,
  authologic_register: true,
  roles: ['vip'],
  used_bonuses: ['welcome'],
  total_deposit_number: 2,
};
/**
 * Amounts appear both as numbers and as text. The 250 is the known starting figure; tests replace
 * it with values such as 8 or 240 to tell which of several answers was taken.
 */
const balance = {
  balance: 250,
  bonus_balance: '50.00',
  saved_win: null,
  bonus_multiplier: 2,
  bonus_code: 'rlNm_1',
  bonus_part: '40.00',
  real_part: '10.00',
  bonus_divided_multiplier: true,
  currency: 'BRL',
  points: 7,
  promo_deposit: 5,
  reality_check: { played_hours: 1, bets: 2, wins: 1, sum: 10 },
  confirm_limits: [{ pk: 1, type: 'wager', period: 'D', value: 10 }],
  temporary_limits: { limit: 100, current_limit: 80, limit_warning_threshold: 90 },
};
/**
 * The return type `never` fits in place of both `getItem` and `setItem`, which here throw as soon
 * as they are called.
 */
const refuse = (): never => {
  throw new Error('SecurityError');
};
/**
 * The query belongs to the address string itself here. Parameters handed to HttpClient separately
 * are not part of `url`, so for the other paths the end of the path is enough to match.
 */
const LOGIN = '/user/login/?product_type=sportsbook';
const success: LoginResponse = { status: LoginResponseStatus.SUCCESS, user: 'marina' };

describe('AuthorizationService', () => {
  let authorization: AuthorizationService;
  let http: HttpTestingController;
  // One object serves all the tests, so `beforeEach` clears its recorded calls. Tests that count
  // dialogs clear `addToQueue` again after signing in, because the sign-in may have used it too.
  const queue = {
    addToQueue: vi.fn(),
    addToQueueAndForceRedirection: vi.fn(),
    finishCurrent: vi.fn(),
    forgetUser: vi.fn(),
  };

  beforeEach(() => {
    // The fake clock has to be in place before the service is created, or timers started at its
    // creation would run on real time.
    vi.useFakeTimers();
    vi.clearAllMocks();
    // Interceptors given by the `HTTP_INTERCEPTORS` token take part only with
    // `withInterceptorsFromDi`, and the testing backend has to follow `provideHttpClient` to
    // replace the real one.
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(withInterceptorsFromDi()),
        { provide: HTTP_INTERCEPTORS, useClass: AnswerLimitInterceptor, multi: true },
        provideHttpClientTesting(),
        { provide: RedirectionQueueService, useValue: queue },
      ],
    });
    // This line starts the service, so two requests are already waiting when a test body begins.
    authorization = TestBed.inject(AuthorizationService);
    http = TestBed.inject(HttpTestingController);
  });
  afterEach(() => {
    // The injector is destroyed while the fake clock still runs, so timers that are cleared on the
    // way belong to the clock that made them.
    TestBed.resetTestingModule();
    vi.unstubAllGlobals();
    vi.useRealTimers();
  });

  // `match` takes what it finds out of the waiting list. Counting therefore consumes: a second
  // call sees just the requests sent since, and an empty list is a valid result.
  const sent = (path: string): TestRequest[] => http.match(({ url }) => url.endsWith(path));
  // `expectOne` throws unless exactly one request is waiting, so each use also proves that the
  // question was not asked twice.
  const only = (path: string): TestRequest => http.expectOne(({ url }) => url.endsWith(path));
  // The body has no `error_message`. That matters for a 403 to a login, where the message makes
  // the difference between a lost token and a refusal.
  const fail = (request: TestRequest, status = 500): void =>
    request.flush({ detail: 'x' }, { status, statusText: '-' });
  /** Lets what has been asked for be sent. */
  const goOn = (time = 0) => vi.advanceTimersByTimeAsync(time);

  // Both first questions are answered, so neither is left waiting to be counted together with a
  // later request to the same path.
  function startSignedOut(): void {
    only('/user/check-session/').flush({ status: 'not_logged' });
    only('/user/info/').flush({ status: 'not_logged', country_ip: 'BR' });
  }

  // The pause lets the balance request go out. It is answered here too, so tests begin with a
  // balance of 250 and nothing left waiting.
  async function startSignedIn(): Promise<void> {
    only('/user/check-session/').flush({ status: 'logged' });
    only('/user/info/').flush(marina);
    await goOn();
    only('/get-balance/').flush(balance);
  }

  describe('at the start', () => {
    it('takes the first answer that decides who is there', () => {
      // `undefined` is a third state beside signed in and signed out: nothing has decided yet. The
      // answer of the session check alone is enough to decide, before the user's data has come.
      expect([authorization.sessionChecked$.value, authorization.isLoggedIn.value]).toEqual([false, undefined]);
      only('/user/check-session/').flush({ status: 'logged' });
      expect([authorization.sessionChecked$.value, authorization.isLoggedIn.value]).toEqual([true, true]);
      const request = only('/user/info/');
      expect(request.request.params.toString()).toBe('slider_info=1&with_deposits=True');
      // `m` in place of marina's `p` makes the user a merchant, and the player check then turns
      // false.
      request.flush({ ...marina, user_type: 'm' });
      expect([authorization.isLoggedInAsMerchant(), authorization.isLoggedInAsPlayer()]).toEqual([true, false]);
      expect(authorization.walletInfoMisc$.value).toEqual({
        roles: ['vip'],
        usedBonuses: ['welcome'],
        depositMadeCount: 2,
      });
    });

    it('opens the app without an answer, and asks until there is one', async () => {
      // A failed question is repeated at once, so two failures are needed to use it up. The
      // session check stays unanswered throughout this test.
      fail(only('/user/info/'));
      fail(only('/user/info/'));
      await goOn(4999);
      expect([authorization.sessionChecked$.value, sent('/user/info/').length]).toEqual([false, 0]);
      // At 5000 ms two things happen together: the app counts as checked although nobody knows who
      // is there, and the question about the user goes out again.
      await goOn(1);
      expect([authorization.sessionChecked$.value, authorization.isLoggedIn.value]).toEqual([true, undefined]);
      only('/user/info/').flush({ status: 'not_logged' });
      expect(authorization.isLoggedIn.value).toBe(false);
      // An answer of `not_logged` decides as well as a sign-in does, so the repeated questions end
      // with it.
      await goOn(60_000);
      expect(sent('/user/info/')).toEqual([]);
    });
  });

  describe('about countries', () => {
    it("tells the address's country, the account's, and the one that counts", async () => {
      const seen: unknown[] = [];
      authorization.getUserCountryIP().subscribe((country) => seen.push(`address ${country}`));
      authorization.getUserCountry().subscribe((country) => seen.push(`account ${country}`));
      authorization.getUserCountryWithDefault().subscribe((country) => seen.push(`counts ${country}`));
      authorization.userFromUk$.subscribe((isBritish) => seen.push(isBritish));
      // `splice(0)` reads the list and empties it, so each expectation covers just what came since
      // the last one. Before the first answer, the address's and the account's country stay
      // silent, while the one that counts starts with `BR`.
      expect(seen.splice(0)).toEqual(['counts BR', false]);
      // The lower-case `gb` is told as `GB`. The account's `PT` wins over it, so the user is still
      // not British, and an unchanged `false` is not told again.
      only('/user/info/').flush({ status: 'logged', country: 'PT', country_ip: 'gb' });
      expect(seen.splice(0)).toEqual(['address GB', 'account PT', 'counts PT']);
      // Signing out empties the account's country but keeps the address's. `GB` now counts, which
      // turns the British flag to true; the address itself has not changed and is not repeated.
      authorization.logoutWithoutHttp();
      expect(seen).toEqual(['account ', 'counts GB', true]);
    });

    it('adds the country to a request once it is known', () => {
      const send = vi.fn(() => EMPTY);
      // What the caller passes is kept: the headers go through unchanged, and `country` joins
      // `lang` instead of replacing it.
      authorization.getRequestWithCountry({ headers: 'h', params: { lang: 'pt' } }, send).subscribe();
      expect(send).not.toHaveBeenCalled();
      only('/user/info/').flush({ status: 'not_logged', country_ip: 'gb' });
      expect(send).toHaveBeenCalledWith({ headers: 'h', params: { lang: 'pt', country: 'GB' } });
    });

    // There are two ways to learn nothing: the question and its immediate repeat both fail, or
    // 2000 ms pass without an answer.
    it.each([
      ['fails', () => [1, 2].forEach(() => fail(only('/user/info/')))],
      ['takes too long', () => vi.advanceTimersByTime(2000)],
    ])('takes the country "BR" when the question %s, and waits no second time', (_, happen) => {
      const send = vi.fn(() => EMPTY);
      authorization.getRequestWithCountry({}, send).subscribe();
      expect(send).not.toHaveBeenCalled();
      happen();
      // No time passes before this second call, yet it gets `BR` as well, so the first wait has
      // settled the matter for later requests.
      authorization.getRequestWithCountry({}, send).subscribe();
      expect(send.mock.calls).toEqual([[{ params: { country: 'BR' } }], [{ params: { country: 'BR' } }]]);
    });
  });

  describe('when a user signs in', () => {
    it('sends the form, and then asks for everything once', async () => {
      await TestBed.inject(Router).navigateByUrl('/');
      // The message is set while nobody is signed in, and is expected in the queue after the
      // sign-in.
      authorization.setInboxPopedMsgId(7);
      startSignedOut();
      const answers: boolean[] = [];
      authorization.logIn('marina', 'secret').subscribe((isSignedIn) => answers.push(isSignedIn));
      const request = only(LOGIN);
      const form = request.request.body as FormData;
      expect([...form.keys()]).toEqual(['login', 'password', 'fingerprint']);
      expect(form.get('fingerprint')).toMatch(/^\d+$/);
      request.flush(success);
      // The name comes from the login answer itself, so it is known before the question about the
      // user has even been sent.
      expect([answers, authorization.username]).toEqual([[true], 'marina']);
      await goOn();
      only('/user/info/').flush(marina);
      expect(only('/get-balance/').request.params.toString()).toBe('product_type=sportsbook&page_refreshed=true');
      // Several parts of a sign-in could each ask for the user and the balance. Five quiet seconds
      // show that one request of each has served them all.
      await goOn(5000);
      expect([sent('/user/info/'), sent('/get-balance/')]).toEqual([[], []]);
      expect(queue.addToQueue).toHaveBeenCalledWith('inbox', 'modal', { messageId: 7, isPopedMessage: true });
    });

    const { FORCE_REDIRECT, REGISTER_PERSONAL, TWO_FACTOR_AUTHENTICATION, EMAIL_CODE_ACTIVATE_ACCOUNT } =
      LoginResponseStatus;
    const run_action = 'user.sms_activate_account';
    // Each response must lead to exactly one outcome, which the spies below record as text. A
    // forced redirect fails without an address or with a `javascript:` one, and so does an unknown
    // status. In the last row a success comes with an action, and the success wins.
    it.each([
      [{ status: FORCE_REDIRECT, redirect_url: 'https://a.test/' }, 'leaves for https://a.test/'],
      [{ status: FORCE_REDIRECT }, 'fails'],
      [{ status: FORCE_REDIRECT, redirect_url: 'javascript:alert(1)' }, 'fails'],
      [{ status: REGISTER_PERSONAL }, 'closes'],
      [{ status: TWO_FACTOR_AUTHENTICATION, channel: 2 }, 'opens two-factor-authentication {"type":2}'],
      [{ run_action }, 'opens account-activation-sms {}'],
      [{ status: EMAIL_CODE_ACTIVATE_ACCOUNT }, 'closes for modal-email-verification-code'],
      [{ status: 'new' as LoginResponseStatus }, 'fails'],
      [{ ...success, run_action }, 'signs in'],
    ])('%o %s', (response: LoginResponse, outcome) => {
      const outcomes: string[] = [];
      vi.spyOn(TestBed.inject(RedirectUrlService), 'redirectUrl').mockImplementation((address) => {
        outcomes.push(`leaves for ${address}`);
      });
      // Both kinds of closing go through the same method, and the fragment tells them apart: with
      // one, the text names the modal it leads to.
      vi.spyOn(TestBed.inject(ModalOutletService), 'close').mockImplementation(async (extras) => {
        outcomes.push(extras?.fragment ? `closes for ${extras.fragment}` : 'closes');
        return true;
      });
      // `params` may be left out by the caller. The default keeps the recorded text the same in
      // form, as in `opens account-activation-sms {}`.
      queue.addToQueueAndForceRedirection.mockImplementation((path: string, _: string, params: object = {}) => {
        outcomes.push(`opens ${path} ${JSON.stringify(params)}`);
      });
      startSignedOut();
      authorization.loginFailed$.subscribe(() => outcomes.push('fails'));
      // The subject first repeats its current `false`, which records nothing, so the text appears
      // just for a change to signed in.
      authorization.isLoggedIn.subscribe((isLoggedIn) => isLoggedIn && outcomes.push('signs in'));
      // The return value is true for a completed sign-in alone. Responses that open a further step
      // return false, just as failures do.
      expect(authorization.handleLogIn(response)).toBe(outcome === 'signs in');
      expect(outcomes).toEqual([outcome]);
    });

    it('counts the last attempt, however late the others are answered', () => {
      startSignedOut();
      const answer = vi.fn();
      // One mock listens to both attempts, so the single `[true]` at the end proves that the first
      // attempt never got an answer. Its request is cancelled as soon as the second one starts.
      authorization.logIn('marina', 'secret').subscribe(answer);
      const first = only(LOGIN);
      authorization.logIn('rafael', 'secret').subscribe(answer);
      only(LOGIN).flush({ ...success, user: 'rafael' });
      expect([first.cancelled, answer.mock.calls, authorization.username]).toEqual([true, [[true]], 'rafael']);
    });

    it.each([
      ['has no storage', () => null],
      ['refuses its storage', () => ({ getItem: refuse, setItem: refuse })],
    ])('shows the notices of a sign-in once, also where the browser %s', (_, storage) => {
      vi.stubGlobal('sessionStorage', storage());
      // With no usable storage the mark must be held elsewhere to read back as true. The sign-in
      // then clears it, so the next user gets the notice again.
      setNoticeSeen(AGE_NOTICE, true);
      expect(isNoticeSeen(AGE_NOTICE)).toBe(true);
      expect(authorization.handleLogIn(success)).toBe(true);
      expect(isNoticeSeen(AGE_NOTICE)).toBe(false);
    });

    it('gets a browser that has lost its cookies a new token first, but repeats no refusal', () => {
      startSignedOut();
      const answer = vi.fn();
      const failure = vi.fn();
      authorization.logIn('marina', 'secret').subscribe({ next: answer, error: failure });
      // This 403 has no `error_message`, so it counts as a lost token: the question about the user
      // goes out, and after its answer the same login is sent again. The caller hears nothing of
      // the first try.
      fail(only(LOGIN), 403);
      only('/user/info/').flush({ status: 'not_logged' });
      only(LOGIN).flush(success);
      expect(answer).toHaveBeenCalledWith(true);

      // The same status with the server's own words is a refusal and is passed on at once. The
      // count of one failure covers both logins, so it also proves that the first one reported
      // none.
      authorization.logIn('marina', 'secret').subscribe({ error: failure });
      only(LOGIN).flush({ error_message: 'Não.' }, { status: 403, statusText: '-' });
      expect([failure.mock.calls.length, sent(LOGIN)]).toEqual([1, []]);
    });

    it('asks who it is until it is known', async () => {
      startSignedOut();
      authorization.handleLogIn(success);
      await goOn();
      // Two failures use up the question and its repeat, and the next try follows 5000 ms later.
      // The sign-in stands meanwhile; what is missing is the first name, which the login answer
      // does not carry.
      fail(only('/user/info/'));
      fail(only('/user/info/'));
      await goOn(5000);
      only('/user/info/').flush(marina);
      only('/get-balance/').flush(balance);
      expect(authorization.firstName).toBe('Marina');
      await goOn(60_000);
      expect(sent('/user/info/')).toEqual([]);
    });

    it('does not believe an answer from before', async () => {
      only('/user/check-session/').flush({ status: 'not_logged' });
      // Taking the request out of the waiting list here lets a later `only` find the new question
      // by itself.
      const before = only('/user/info/');
      triggerCheckSession();
      authorization.handleLogIn(success);
      // This answer speaks of the time before the sign-in, and believing it would sign marina out
      // again. Flushing a cancelled request throws in Angular's test backend, so the old question
      // was left to run and its answer is ignored.
      before.flush({ status: 'not_logged' });
      await goOn();
      expect(authorization.isLoggedIn.value).toBe(true);
      only('/user/info/').flush(marina);
      expect(authorization.firstName).toBe('Marina');
    });
  });

  describe('when the user goes', () => {
    /** Every value that is held for readers, but not the records of other services. */
    const readAll = (): Record<string, unknown> =>
      Object.fromEntries(
        Object.entries(authorization)
          .map(([name, value]) => [name, value instanceof BehaviorSubject ? value.value : value])
          .filter(
            ([name, value]) => authorization[name as 'balance'] instanceof BehaviorSubject || Object(value) !== value,
          ),
      );
    const visitor = { status: 'not_logged', country_ip: 'BR' };
    // These are the values that may differ from the state before the first answer, because by now
    // it is decided who is there. Whatever is not listed must be back at its start, so a new field
    // that outlives a user has to be added here. Of the user's data, the status and the address's
    // country remain.
    const signedOut = {
      isLoggedIn: false,
      isMerchant$: false,
      isPlayer$: false,
      sessionChecked$: true,
      isInfoSettled$: true,
      userInfoDataSubject$: visitor,
      infoResponseSubject$: visitor,
      visit: 1,
    };

    // The two ways leave the same state behind and differ in the event they raise: `logout` for
    // the user's own choice, the other for a session that a 403 has shown to be over.
    it.each([
      [
        'signs out',
        ['logout'],
        () => {
          authorization.logOut().subscribe();
          only('/user/logout/').flush({});
        },
      ],
      [
        'is found to be signed out',
        ['session ended'],
        () => {
          authorization.checkSession();
          fail(only('/user/check-session/'), 403);
        },
      ],
    ])('leaves nothing of a user who %s', async (_, events, leave) => {
      // This snapshot is taken before any answer, so it holds the untouched starting values.
      const start = readAll();
      await startSignedIn();
      // Without this check the final comparison would prove little, since a state that was never
      // filled also looks empty.
      expect(readAll()).toMatchObject({ firstName: 'Marina', balance: 250, sessionId: 'channel-1', isPlayer$: true });
      // No server answer sets this flag, so it is set by hand to see that leaving resets it as
      // well.
      authorization.isLoggingFromPlaceBetButton = true;
      const seen: string[] = [];
      authorization.logout$.subscribe(() => seen.push('logout'));
      authorization.autoLogoutEvent.subscribe(() => seen.push('session ended'));
      leave();
      expect(seen).toEqual(events);
      expect(readAll()).toEqual({ ...start, ...signedOut });
      expect(queue.forgetUser).toHaveBeenCalled();
    });

    const rafael = { ...marina, session: 'channel-2', login: 'rafael', first_name: 'Rafael' };
    // The expected first name differs because a login answer carries only the login name, while
    // the other window's user is learned from a full answer about the user.
    it.each([
      ['signs in, too', '', () => authorization.handleLogIn({ ...success, user: 'rafael' })],
      [
        'has signed in in another window',
        'Rafael',
        () => {
          // The second argument forces the question. Without it, marina's fresh answer would be
          // shared and rafael would go unnoticed.
          authorization.refreshSession(false, true);
          only('/user/info/').flush(rafael);
        },
      ],
    ])('shows nothing of them to somebody else who %s', async (_, firstName, signIn) => {
      await startSignedIn();
      const states: unknown[] = [];
      authorization.isLoggedIn.subscribe((isLoggedIn) => states.push(isLoggedIn));
      signIn();
      // The first `true` is the current value, repeated on subscribing. The `false` in between
      // lets readers drop what they hold of marina before somebody else is signed in.
      expect(states).toEqual([true, false, true]);
      expect([authorization.firstName, authorization.username]).toEqual([firstName, 'rafael']);
      expect([authorization.balance.value, authorization.realityCheckData]).toEqual([null, null]);
      await goOn();
      expect(sent('/get-balance/').length).toBe(1);
    });

    it('follows a sign-in in another window at once, with no bet that waited here', async () => {
      // Browsers send `storage` events to other windows and not to the one that wrote, so the test
      // dispatches the event itself. The random value makes each mark differ from the one before.
      const signInElsewhere = () => {
        const newValue = `${Math.random()}`;
        localStorage.setItem('signInMark', newValue);
        window.dispatchEvent(new StorageEvent('storage', { key: 'signInMark', newValue }));
      };
      startSignedOut();
      // The flag was raised in this window; a sign-in that happens elsewhere has to lower it, and
      // it is expected to be false below.
      authorization.isLoggingFromPlaceBetButton = true;
      signInElsewhere();
      only('/user/info/').flush(marina);
      await goOn();
      only('/get-balance/').flush(balance);
      expect([authorization.firstName, authorization.isLoggingFromPlaceBetButton]).toEqual(['Marina', false]);

      // This balance is asked for before the second mark and answered after it. Nobody can say
      // whose figure the 8 is, so the known 250 stays.
      void authorization.getBalance(true);
      signInElsewhere();
      only('/get-balance/').flush({ ...balance, balance: 8 });
      expect(authorization.balance.value).toBe(250);
      // Two rounds are needed, as the first failures are repeated at once. The user then stays
      // marina until the next try, 5000 ms later, brings rafael.
      sent('/user/info/').forEach((request) => fail(request));
      sent('/user/info/').forEach((request) => fail(request));
      await goOn(5000);
      const notices: (string | undefined)[] = [];
      const messages$ = TestBed.inject(SnackbarService).getMessage();
      messages$.subscribe(({ notTranslatedContent }) => notices.push(notTranslatedContent));
      // While the page is hidden, the notice about rafael is held back. The list has just
      // marina's, which a late subscriber still receives; the visibility event releases the other
      // once the page is visible again.
      const isHidden = vi.spyOn(document, 'hidden', 'get').mockReturnValue(true);
      only('/user/info/').flush(rafael);
      expect([authorization.firstName, authorization.balance.value, notices]).toEqual([
        'Rafael',
        null,
        ['Agora é Marina quem está conectado.'],
      ]);
      isHidden.mockRestore();
      document.dispatchEvent(new Event('visibilitychange'));
      expect(notices).toEqual(['Agora é Marina quem está conectado.', 'Agora é Rafael quem está conectado.']);
    });

    it('stays signed in when the server refuses', async () => {
      await startSignedIn();
      const failure = vi.fn();
      authorization.logOut().subscribe({ error: failure });
      // A sign-out that fails is passed on after a single try. The user's data may go only after a
      // good answer, or the app would show a visitor while the session goes on.
      fail(only('/user/logout/'));
      expect(failure).toHaveBeenCalled();
      expect([authorization.isLoggedIn.value, authorization.firstName]).toEqual([true, 'Marina']);
    });

    it('signs out nobody who has signed in before the answer', async () => {
      await startSignedIn();
      const answer = vi.fn();
      authorization.logOut().subscribe(answer);
      // While the sign-out waits, marina's session is found to be over and rafael signs in. The
      // late answer still completes the call for its caller, exactly once, but it must not touch
      // rafael.
      authorization.checkSession();
      fail(only('/user/check-session/'), 403);
      authorization.handleLogIn({ ...success, user: 'rafael' });
      only('/user/logout/').flush({});
      expect([authorization.isLoggedIn.value, authorization.username, answer.mock.calls.length]).toEqual([
        true,
        'rafael',
        1,
      ]);
    });

    it('does not bring them back with an answer that comes late', async () => {
      await startSignedIn();
      // After 30 seconds a balance request is due, so both kinds of question are under way when
      // the user leaves.
      await goOn(30_000);
      const late = { info: marina, balance };
      authorization.refreshSession(false, true);
      const [info, money] = [only('/user/info/'), only('/get-balance/')];
      const answer = vi.fn();
      // This call joins the balance request that is already waiting. Its promise still resolves
      // with the figures, though the service itself no longer stores them.
      authorization.getBalance().then(answer);
      authorization.logoutWithoutHttp();
      info.flush(late.info);
      money.flush(late.balance);
      await goOn();
      expect(answer).toHaveBeenCalledWith(balance);
      expect([authorization.isLoggedIn.value, authorization.firstName, authorization.balance.value]).toEqual([
        false,
        '',
        null,
      ]);
    });

    it('asks to sign in again when the server has ended the session', async () => {
      await startSignedIn();
      queue.addToQueue.mockClear();
      triggerCheckSession();
      only('/user/check-session/').flush({ status: 'logged' });
      // A second trigger right after an answered check is not lost but put off: nothing is sent up
      // to 4999 ms, and one check goes out at 5000.
      triggerCheckSession();
      await goOn(4999);
      expect([sent('/user/check-session/').length, queue.addToQueue.mock.calls]).toEqual([0, []]);
      await goOn(1);
      only('/user/check-session/').flush({ status: 'not_logged' });
      const dialog = ['login-mobile', 'modal', {}, { queryParams: { autoLoggedOut: 'true' } }];
      expect(queue.addToQueue.mock.calls).toEqual([dialog]);
    });

    it('asks nobody to sign in again who has shut the account for a time, but whoever comes next', async () => {
      await startSignedIn();
      queue.addToQueue.mockClear();
      // Ends the session with a 403 and returns whether somebody is still signed in and how many
      // dialogs were queued since the last clearing. `[false, 0]` means signed out with no request
      // to sign in again.
      const endSession = () => {
        authorization.checkSession();
        sent('/user/check-session/').forEach((request) => fail(request, 403));
        return [authorization.isLoggedIn.value, queue.addToQueue.mock.calls.length];
      };
      authorization.setSelfExclusion(1440).subscribe();
      only('/user/time_block/').flush('');
      expect(endSession()).toEqual([false, 0]);

      authorization.handleLogIn(success);
      authorization.setSelfExclusion(1440).subscribe();
      // Here the session ends before the break is answered. The wish alone is enough to keep the
      // dialog away, since the session may end because of it.
      const lateAnswer = only('/user/time_block/');
      expect(endSession()).toEqual([false, 0]);
      lateAnswer.flush('');

      // A 502 leaves open whether the break was taken, so no dialog follows. A 400 is a refusal:
      // the account is still open, and the end of the session is treated like any other.
      for (const [status, dialogs] of [
        [502, 0],
        [400, 1],
      ] as const) {
        queue.addToQueue.mockClear();
        authorization.handleLogIn(success);
        authorization.setSelfExclusion(1440).subscribe({ error: () => undefined });
        fail(only('/user/time_block/'), status);
        expect(endSession(), `after an answer ${status}`).toEqual([false, dialogs]);
      }
      queue.addToQueue.mockClear();

      // Somebody else signs in and has asked for no break, so the end of their session brings the
      // dialog.
      authorization.handleLogIn({ ...success, user: 'rafael' });
      expect(endSession()).toEqual([false, 1]);

      queue.addToQueue.mockClear();
      authorization.handleLogIn(success);
      authorization.setSelfExclusion(1440).subscribe({ error: () => undefined });
      fail(only('/user/time_block/'), 502);
      // After the unclear 502 the server still says `logged`, which shows that there is no break.
      // The doubt is over, and the next end of the session asks to sign in again.
      authorization.checkSession();
      sent('/user/check-session/').forEach((request) => request.flush({ status: 'logged' }));
      expect(endSession(), 'after a break that never came about').toEqual([false, 1]);
    });
  });

  describe('while a user is signed in', () => {
    // A scroll is enough to count as use of the app, which the schedule depends on.
    const touch = () => window.dispatchEvent(new Event('scroll'));

    /** Answers whatever is asked for in that time. */
    async function countFor(seconds: number): Promise<{ info: number; balance: number }> {
      const total = { info: 0, balance: 0 };
      // Time moves in steps of one second, so each request is answered soon after it is sent. One
      // big step would leave the first one waiting and change what is asked later.
      for (let second = 0; second < seconds; second++) {
        await goOn(1000);
        const asked = { info: sent('/user/info/'), balance: sent('/get-balance/') };
        asked.info.forEach((request) => request.flush(marina));
        asked.balance.forEach((request) => request.flush(balance));
        total.info += asked.info.length;
        total.balance += asked.balance.length;
      }
      return total;
    }

    it('asks for both on schedule, and rests while nobody uses the app', async () => {
      await startSignedIn();
      touch();
      // A balance is due each 30 seconds: from 30 to 270 that makes 9. The question about the user
      // is due at 300 and so falls outside.
      expect(await countFor(290)).toEqual({ info: 0, balance: 9 });
      touch();
      // The span from 290 to 590 has balances at 300 to 570, which makes 10, and one question
      // about the user at 300.
      expect(await countFor(300)).toEqual({ info: 1, balance: 10 });
      // The last touch was at 290, so the questions due within this minute are left out. The next
      // touch makes up for both within a second.
      expect(await countFor(60)).toEqual({ info: 0, balance: 0 });
      touch();
      expect(await countFor(1)).toEqual({ info: 1, balance: 1 });
      authorization.logoutWithoutHttp();
      touch();
      expect(await countFor(60)).toEqual({ info: 0, balance: 0 });
    });

    it('asks for the balance and then for the user when the app comes back, whether or not there is an answer', async () => {
      await startSignedIn();
      await goOn(5001);
      window.dispatchEvent(new Event('onAppResume'));
      // The question about the user waits for the balance request to end. The first round ends it
      // with a failure and the second with an answer, and the user is asked for in both.
      expect(sent('/user/info/')).toEqual([]);
      fail(only('/get-balance/'));
      only('/user/info/').flush(marina);
      await goOn(5001);
      window.dispatchEvent(new Event('onAppResume'));
      only('/get-balance/').flush({ ...balance, balance: 8 });
      only('/user/info/').flush({ ...marina, login: 'rafael', first_name: 'Rafael' });
      // The 8 arrived while marina was the known user, so it goes with her when the answer names
      // rafael. His balance is empty until a request of his own is answered.
      expect([authorization.firstName, authorization.balance.value]).toEqual(['Rafael', null]);
      await goOn();
      only('/get-balance/').flush({ ...balance, balance: 8 });
      expect(authorization.balance.value).toBe(8);
    });

    it('asks again when a server stays silent', async () => {
      await startSignedIn();
      touch();
      await goOn(30_000);
      const silent = only('/get-balance/');
      // After a minute without an answer the request is given up. `only` then shows that the
      // rounds due meanwhile have not piled up: a single new question is waiting.
      await goOn(60_000);
      expect(silent.cancelled).toBe(true);
      only('/get-balance/').flush({ ...balance, balance: 7 });
      expect(authorization.balance.value).toBe(7);
    });

    it('shares answers for a moment, forced ones too, until something has changed', async () => {
      await startSignedIn();
      // The answer from the sign-in is still fresh, so a plain call sends nothing. The forced call
      // below does send, and the plain calls after it share first its request and then its answer.
      authorization.refreshSession();
      expect(sent('/user/info/').length).toBe(0);
      authorization.refreshSession(false, true);
      authorization.refreshSession();
      only('/user/info/').flush(marina);
      authorization.refreshSession();
      expect(sent('/user/info/').length).toBe(0);
      // Accepting the terms changes the account, so the held answer is out of date. The same plain
      // call that was silent before now asks the server.
      authorization.acceptNewTerms(true).subscribe();
      only('/user/accept_terms/').flush({ status: 'success' });
      authorization.refreshSession();
      expect(sent('/user/info/').length).toBe(1);
    });

    it('tells what a bet has left, whatever was asked before it', async () => {
      await startSignedIn();
      touch();
      await goOn(30_000);
      const early = only('/get-balance/');
      authorization.intervalBalanceRequest();
      await goOn(1000);
      const late = sent('/get-balance/');
      // This request left before the bet, so its 250 may not include it. The one sent a second
      // after the bet says 240, and that figure has to stay.
      early.flush(balance);
      late.forEach((request) => request.flush({ ...balance, balance: 240 }));
      await goOn(4000);
      expect(authorization.balance.value).toBe(240);

      // The answer to a forced question is held for others too: the plain call after it sends
      // nothing and 300 stays.
      void authorization.getBalance(true);
      only('/get-balance/').flush({ ...balance, balance: 300 });
      void authorization.getBalance();
      expect([authorization.balance.value, sent('/get-balance/').length]).toEqual([300, 0]);
    });

    it('asks a second later when the question after a bet has failed, and once more for what is booked late', async () => {
      await startSignedIn();
      authorization.intervalBalanceRequest();
      // Counted from the bet: the question at 1 second fails, the one at 2 gives 240, nothing
      // follows up to 5, and the one at 6 gives 230. After that it is quiet up to 10, so the extra
      // questions end there.
      await goOn(1000);
      fail(only('/get-balance/'));
      await goOn(1000);
      only('/get-balance/').flush({ ...balance, balance: 240 });
      expect(authorization.balance.value).toBe(240);
      await goOn(3000);
      expect(sent('/get-balance/')).toEqual([]);
      await goOn(1000);
      only('/get-balance/').flush({ ...balance, balance: 230 });
      expect(authorization.balance.value).toBe(230);
      await goOn(4000);
      expect(sent('/get-balance/')).toEqual([]);
    });

    it('finishes what they have changed when they go to another page', () => {
      const changes = [
        [authorization.setSelfExclusion(1440), '/user/time_block/'],
        [authorization.setMyLimit(MyLimitType.DEPOSIT, MyLimitPeriod.DAY, 50), '/user/set-limit/'],
        [authorization.changePassword({ new_password: 'a' }), '/user/change_password/'],
      ] as const;
      for (const [change, path] of changes) {
        // Unsubscribing at once is what a screen does when it is destroyed. The request must not
        // depend on its subscriber, or leaving the page could cut off a change halfway.
        change.subscribe().unsubscribe();
        expect(only(path).cancelled).toBe(false);
      }
    });

    it('shows the same figures of a reality check once', async () => {
      await startSignedIn();
      const shown = () => queue.addToQueue.mock.calls.filter(([dialog]) => dialog === 'reality-check').length;
      await goOn(30_000);
      // The sign-in's balance has already brought these figures and queued the dialog. The same
      // figures 30 seconds later add none, so the count stays 1.
      only('/get-balance/').flush(balance);
      expect(shown()).toBe(1);
      await goOn(30_000);
      // One more bet, 3 instead of 2, makes the figures new: the dialog is queued a second time
      // and the stored data follows.
      only('/get-balance/').flush({ ...balance, reality_check: { ...balance.reality_check, bets: 3 } });
      expect([shown(), authorization.getRealityCheckData()?.bets]).toEqual([2, 3]);
    });
  });
});
