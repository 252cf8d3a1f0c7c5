/*
 * Tests the whole chain of HTTP providers together, from the call on the client to what would
 * leave the page. Most tests build an edition with known gateways through "start", send a request
 * and inspect it in the testing controller, which also plays the server. The later groups add the
 * authorization service, because some requests depend on who is signed in. Several tests fake the
 * clock or the storage and have to put them back, as both are shared with the tests that follow.
 */
import { HttpClient, HttpErrorResponse } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { ErrorHandler } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Environment, GatewaysUrl } from '@environments';
import { EnvironmentHelper } from '@environments/environment-helper';
import { onCheckSession } from '@modules/core/api/user-manager/check-session-trigger';
import { PageLoadingBarService } from '@modules/core/page-loading-bar.service';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { provideHttp } from './http.providers';

const gateways: Partial<GatewaysUrl> = {
  userApi: 'https://op.test/account/',
  walletApi: 'https://op.test/wallet/',
  paymentApi: '',
  cmsHeadlessApiUrl: 'https://op.test/headless/',
};

/**
 * Has to run before anything is injected, since the test bed can't be configured afterwards. The
 * given gateways are laid over those of the real edition, so a key that is left out keeps its real
 * value. Test mode is on throughout, so its header can be expected.
 */
function start(gatewaysUrl: Partial<GatewaysUrl> = gateways, environment: Partial<Environment> = {}): void {
  const edition = new EnvironmentHelper();
  Object.assign(edition, {
    environment: {
      ...edition.environment,
      ...environment,
      gatewaysUrl: { ...edition.environment.gatewaysUrl, ...gatewaysUrl },
    },
    config: { ...edition.config, httpXTestMode: true },
  });
  TestBed.configureTestingModule({
    providers: [provideHttp(), provideHttpClientTesting(), { provide: EnvironmentHelper, useValue: edition }],
  });
}

/** Sends a request and gives what would have left the page, after answering it. */
function ask(url: string, params: Record<string, string> = {}, headers: Record<string, string> = {}, answer = {}) {
  // The client sends nothing until someone subscribes. Exactly one request may be open here:
  // "expectOne" fails if an interceptor has sent another. The request returned is the one that the
  // interceptors have already changed.
  TestBed.inject(HttpClient).get(url, { params, headers }).subscribe();
  const sent = TestBed.inject(HttpTestingController).expectOne(() => true);
  sent.flush(answer);
  return sent.request;
}

describe('requests', () => {
  // Parameters from the call are sorted by name, but a query already in the address keeps its
  // order and comes first. What is encoded there isn't encoded again: "a%20b" stays, while the
  // lone percent sign in "50%" becomes "%25". In "c=d=e" only the first equals sign separates, so
  // the second one turns into "%3D".
  it.each([
    ['https://op.test/a', { c: '1', a: '2', b: '3' }, 'https://op.test/a?a=2&b=3&c=1'],
    ['https://op.test/a', { mail: 'a+b@c.d', at: '10:30 x' }, 'https://op.test/a?at=10%3A30%20x&mail=a%2Bb%40c.d'],
    ['https://op.test/a?q=1 2&b&c=d=e', { a: '/' }, 'https://op.test/a?q=1%202&b&c=d%3De&a=%2F'],
    ['https://op.test/a?q=a%20b&r=50%', {}, 'https://op.test/a?q=a%20b&r=50%25'],
  ])('carry a sorted, strictly encoded query: %s %o', (url, params, sent) => {
    start();
    expect(ask(url, params).urlWithParams).toBe(sent);
  });

  it.each([
    ['GET', true],
    ['POST', false],
  ])('end when a server stays silent for half a minute: %s %s', (method, ends) => {
    vi.useFakeTimers();
    start();
    const failures: unknown[] = [];
    TestBed.inject(HttpClient)
      .request(method, 'https://op.test/a')
      .subscribe({ error: ({ status }: HttpErrorResponse) => failures.push(status) });
    const sent = TestBed.inject(HttpTestingController).expectOne(() => true);
    // One millisecond before the limit the request is still open, and with the next one 30,000 are
    // reached. The GET is then cancelled and fails with status 0; the POST stays open without a
    // failure.
    vi.advanceTimersByTime(29_999);
    expect(sent.cancelled).toBe(false);
    vi.advanceTimersByTime(1);
    vi.useRealTimers();
    expect([sent.cancelled, failures]).toEqual([ends, ends ? [0] : []]);
  });

  // "%2E%2e" is an encoded ".." and is refused like the plain one. A segment that merely contains
  // dots, such as "..%2Fa", "v1.2" or "...", is a name of its own, and dots in the query don't
  // count.
  it.each([
    ['https://op.test/details/..', 404],
    ['https://op.test/details/%2E%2e/?a=1', 404],
    ['https://op.test/./details', 404],
    ['https://op.test/details/..%2Fa', undefined],
    ['https://op.test/v1.2/.../a.?back=/../b', undefined],
  ])('leave only for the address that they name: %s', (url, status) => {
    start();
    let refusal: HttpErrorResponse | undefined;
    TestBed.inject(HttpClient)
      .get(url)
      .subscribe({ error: (error: HttpErrorResponse) => (refusal = error) });
    // A refused request must not reach the backend at all, so the controller has none to show, and
    // the 404 comes from the app itself.
    expect(TestBed.inject(HttpTestingController).match(() => true)).toHaveLength(status ? 0 : 1);
    expect(refusal?.status).toBe(status);
  });

  it('name the device and the test mode to every server but the headless content service', () => {
    start();
    // The headless address appears only in the query here. What counts is where the request goes,
    // so the headers are still added.
    const other = ask('https://elsewhere.test/?from=https://op.test/headless/').headers;
    expect([other.get('device'), other.get('X-Test-Mode')]).toEqual(['web', 'true']);
    expect(ask('https://op.test/headless/pages').headers.keys()).toEqual([]);
  });

  it('name the device also where there is no headless content service', () => {
    start({ ...gateways, cmsHeadlessApiUrl: '' });
    expect(ask('https://op.test/account/user/info/').headers.get('device')).toBe('web');
  });

  it('carry the token of the last user information to the protected services alone', () => {
    start();
    const learned: string[] = [];
    window.zvkSetupCsrfToken = (token) => learned.push(token);
    // Each request starts with the value "cookie" in the header, so the result tells whether the
    // interceptor has replaced it or left it alone.
    const token = (url: string, answer = {}) =>
      ask(url, {}, { 'X-CSRFToken': 'cookie' }, answer).headers.get('X-CSRFToken');

    expect(token('https://op.test/wallet/balance')).toBe('cookie');
    // The request for the user information keeps its own header, and the token in its answer takes
    // effect from the next request on.
    expect(token('https://op.test/account/user/info/?slider_info=1', { csrf_token: 'first' })).toBe('cookie');
    expect(token('https://op.test/wallet/balance')).toBe('first');
    expect(token('https://op.test/account/user/logout/')).toBe('first');
    expect(token('https://elsewhere.test/?back=https://op.test/wallet/')).toBe('cookie');
    expect(window.zvkCsrfToken).toBe('first');

    // User information without a token makes the app forget the old one, so the wallet request
    // goes back to "cookie". The host's function isn't called for this, which is why "learned"
    // holds a single entry.
    expect(token('https://op.test/account/user/info/', {})).toBe('cookie');
    expect(token('https://op.test/wallet/balance')).toBe('cookie');
    expect(learned).toEqual(['first']);
    delete window.zvkSetupCsrfToken;
  });
});

it('on a page that was gone back to, the server itself is asked who is there and what they have, never a cache', async () => {
  const asked: string[] = [];
  vi.spyOn(performance, 'getEntriesByType').mockReturnValue([{ type: 'back_forward' } as PerformanceNavigationTiming]);
  vi.stubGlobal('fetch', (url: string, { cache }: RequestInit) => {
    // These addresses end in a slash, so the last part after splitting is empty and the one before
    // it names the question: "/user/info/" gives "info".
    asked.push(`${cache} ${new URL(url, location.href).pathname.split('/').at(-2)}`);
    return Promise.resolve(new Response('{"status":"logged","login":"marina"}'));
  });
  // The testing backend is left out on purpose: the cache mode shows only in the call to "fetch",
  // which the stub above records.
  TestBed.configureTestingModule({ providers: [provideHttp()] });
  TestBed.inject(AuthorizationService);
  // The three questions may leave in any order, so they are sorted before the comparison.
  await expect.poll(() => asked.sort()).toEqual(['no-store check-session', 'no-store get-balance', 'no-store info']);
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

it('the operator is asked for the time when the clock was set, unseen and never twice at once while it stays silent', () => {
  vi.useFakeTimers();
  start();
  TestBed.inject(AuthorizationService);
  const findQuestions = () => TestBed.inject(HttpTestingController).match(({ url }) => url.includes('/user/info/'));
  // The question asked at the start is answered first, so that any found later comes from the
  // change of the clock.
  findQuestions().forEach((question) => question.flush({ status: 'not_logged' }));
  const askAfterClockWasSet = () => {
    // Setting the system time moves the clock by an hour without firing timers. The 29 seconds
    // after it do fire them, yet stay below the 30 after which a silent GET would be given up, so
    // the question is still open when it is looked for.
    vi.setSystemTime(Date.now() + 3_600_000);
    vi.advanceTimersByTime(29_000);
    return findQuestions();
  };
  const questions = askAfterClockWasSet();
  // A single entry shows that no second question was sent while the first had no answer. Once that
  // one is answered, another change of the clock leads to a new question.
  expect(questions).toHaveLength(1);
  expect(TestBed.inject(PageLoadingBarService).shouldBeActivated.value).toBe(false);
  questions[0]!.flush({ status: 'not_logged' });
  expect(askAfterClockWasSet()).toHaveLength(1);
  vi.useRealTimers();
});

describe('a request in the name of the user', () => {
  const url = 'https://op.test/betslips/';

  // The mark of a sign-in is kept in the local storage and would otherwise carry over into the
  // next case.
  afterEach(() => localStorage.clear());

  // The columns are the status, whether the request carries credentials, and the number of checks
  // expected. Both 401 and 403 lead to a check, but only for a request with credentials; a 400
  // says nothing about the session.
  it.each([
    [401, true, 1],
    [403, true, 1],
    [400, true, 0],
    [403, false, 0],
  ])('has the session checked when nobody knows the user: %i, %s', (status, withCredentials, checks) => {
    start();
    const checked = vi.fn();
    const subscription = onCheckSession().subscribe(checked);
    const failed = vi.fn();
    TestBed.inject(HttpClient).post(url, {}, { withCredentials }).subscribe({ error: failed });
    TestBed.inject(HttpTestingController).expectOne(url).flush({ detail: 'x' }, { status, statusText: '-' });
    subscription.unsubscribe();
    expect(checked).toHaveBeenCalledTimes(checks);
    // The check is a side effect: the caller still gets the original error with its status and
    // body.
    expect(failed).toHaveBeenCalledWith(expect.objectContaining({ status, error: { detail: 'x' } }));
  });

  // The GET is listed because this address is held back in the same way as the writing requests.
  it.each([
    ['POST', url],
    ['DELETE', url],
    ['GET', 'https://op.test/account/image_promotion/click_elements/'],
  ])('goes to nobody else who has signed in in another window since: %s %s', (method, address) => {
    start();
    const authorization = TestBed.inject(AuthorizationService);
    const server = TestBed.inject(HttpTestingController);
    const failures: unknown[] = [];
    const act = () => {
      const error = ({ status }: HttpErrorResponse) => failures.push(status);
      TestBed.inject(HttpClient).request(method, address).subscribe({ error });
      return countSent();
    };
    // Matching takes the requests off the controller's list, so each count covers only those that
    // have arrived since the one before.
    const countSent = () => server.match(address).length;
    const tellWhoIsThere = (login: string) =>
      server
        .match((request) => request.url.includes('/user/info/'))
        .forEach((request) => request.flush({ status: 'logged', login }));
    // The random value makes sure that each sign-in leaves a different mark. A window gets no
    // storage event for its own writes, so the change is seen only by code that reads the mark.
    const signInElsewhere = () => localStorage.setItem('signInMark', `${Math.random()}`);

    tellWhoIsThere('marina');
    expect(act()).toBe(1);
    signInElsewhere();
    // The mark has changed, so the request is held until the server has said who is there.
    expect(act()).toBe(0);
    tellWhoIsThere('rafael');
    // The answer names another user: the held request fails with 409 and never leaves, while the
    // app goes on as "rafael". The next request is then his own and passes at once.
    expect([countSent(), failures, authorization.username]).toEqual([0, [409], 'rafael']);
    expect(act()).toBe(1);

    signInElsewhere();
    expect(act()).toBe(0);
    tellWhoIsThere('rafael');
    // This time the mark changed but the user is the same, so the held request is let through and
    // no second failure is added.
    expect([countSent(), failures]).toEqual([1, [409]]);
  });

  describe('where the device keeps no mark of sign-ins', () => {
    let server: HttpTestingController;
    const failures: unknown[] = [];

    // The clock and the storage have to be replaced before the service is created, so that no mark
    // is ever written. The list of failures is shared by the tests and is emptied here.
    beforeEach(() => {
      vi.useFakeTimers();
      vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
        throw new DOMException('full', 'QuotaExceededError');
      });
      start({ ...gateways, sportsBookApiV2Betslips: url });
      TestBed.inject(AuthorizationService);
      server = TestBed.inject(HttpTestingController);
      failures.length = 0;
      tellWhoIsThere('marina');
    });
    afterEach(() => {
      vi.restoreAllMocks();
      vi.useRealTimers();
    });

    const findQuestions = () => server.match((request) => request.url.includes('/user/info/'));
    // Answers whichever questions are open and does nothing if there are none.
    const tellWhoIsThere = (login: string) =>
      findQuestions().forEach((request) => request.flush({ status: 'logged', login }));
    const act = (address = url, keepalive = false) =>
      TestBed.inject(HttpClient)
        .post(address, {}, { keepalive })
        .subscribe({ error: ({ status }: HttpErrorResponse) => failures.push(status) });

    it('leaves only once it is known that the same user is there', () => {
      // Without a mark there is no sign of a change, so each request waits for its own answer. The
      // first two find "marina" and leave; the third finds "rafael" and is refused.
      for (const login of ['marina', 'marina', 'rafael']) {
        act();
        expect(server.match(url)).toEqual([]);
        tellWhoIsThere(login);
        expect(server.match(url)).toHaveLength(login === 'marina' ? 1 : 0);
      }
      expect(failures).toEqual([409]);
    });

    it.each([
      ['stays silent', () => undefined],
      ['fails', () => findQuestions().forEach((request) => request.error(new ProgressEvent('error')))],
    ])('is refused before its sender gives up when the server %s', (_, answer) => {
      act();
      // The second call covers a question that is asked again after the first failure. If none is
      // open, it does nothing.
      answer();
      answer();
      // These 20 seconds are less than the half minute after which a silent GET ends, so the
      // refusal can't come from that limit alone.
      vi.advanceTimersByTime(20_000);
      expect([server.match(url), failures]).toEqual([[], [409]]);
    });

    // None of the three waits, although no question about the user is answered here. The first two
    // pass because of their address, the third because it is sent with "keepalive". Only POST
    // requests are counted, which leaves out any open question.
    it('leaves at once when it moves no money, or leaves together with the page', () => {
      act(`${url}validate/single/`);
      act('https://op.test/account/user/session/');
      act('https://op.test/account/user/logout/', true);
      expect(server.match(({ method }) => method === 'POST')).toHaveLength(3);
    });
  });
});

describe('unhandled errors', () => {
  afterEach(() => vi.restoreAllMocks());

  const url = 'https://op.test/wallet/balance';

  // The order of the known fields decides, not that of the record: "error_message" wins over
  // "detail". A field that holds no text, such as the object in "error", is passed over for the
  // next one. Plain text with "<" and "&" still counts as words, whereas a page or JSON sent as
  // text gives no line.
  it.each([
    [{ detail: 'second', error_message: 'first' }, ' HTTP Error: first'],
    [{ error: { code: 3 }, message: 'told' }, ' HTTP Error: told'],
    ['a < b & c', ' HTTP Error: a < b & c'],
    ['<html><head><title>502</title></head></html>', undefined],
    ['{"error":"hidden"}', undefined],
    [null, undefined],
  ])('of a server become one line with its own words: %o', (error, line) => {
    start();
    const log = vi.spyOn(console, 'log').mockReturnValue();
    TestBed.inject(ErrorHandler).handleError(new HttpErrorResponse({ error, url, status: 500 }));
    // Only the first argument of each call is compared, the text with its "%c" mark; the second
    // one is the style.
    expect(log.mock.calls.map(([text]) => text)).toEqual(line ? [`%c${line}`] : []);
  });

  it('are left out for the addresses that the edition names, and shown whole where lines are off', () => {
    const failure = new HttpErrorResponse({ error: 'told', url });
    const log = vi.spyOn(console, 'log').mockReturnValue();
    const error = vi.spyOn(console, 'error').mockReturnValue();
    start({}, { snackbarErrorHttpUrlException: ['/balance'] });
    TestBed.inject(ErrorHandler).handleError(failure);
    // An address on the list of exceptions leaves no trace in the console, neither the line nor
    // the whole error.
    expect(log).not.toHaveBeenCalled();
    expect(error).not.toHaveBeenCalled();

    // The injector has already been used, so the test bed must be reset before another edition can
    // be set up.
    TestBed.resetTestingModule();
    start({}, { snackbarEnabled: false });
    TestBed.inject(ErrorHandler).handleError(failure);
    expect(error).toHaveBeenCalledWith(failure);
  });
});
