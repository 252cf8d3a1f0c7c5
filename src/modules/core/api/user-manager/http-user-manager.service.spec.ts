/*
 * Checks what the HTTP service puts on the wire, against Angular's mock backend, and also the
 * session-check throttle and the form encoders. The request tests share a client, a mock server
 * and the loading bar's state, all made anew before each test. Their helper subscribes, which is
 * what makes a request go out, and hands back the single open request for inspection or an answer.
 * The throttle runs on fake time.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Observable } from 'rxjs';
import { PageLoadingBarService } from '../../page-loading-bar.service';
import { onCheckSession, triggerCheckSession } from './check-session-trigger';
import { HttpUserManagerUrlCodec } from './http-user-manager-url-codec';
import { HttpUserManagerService } from './http-user-manager.service';

const url = 'https://op.test/wallet/';
const json = { 'Content-Type': 'application/json' };

describe('requests to the user, wallet and payment services', () => {
  let client: HttpUserManagerService;
  let server: HttpTestingController;
  let bar: PageLoadingBarService['shouldBeActivated'];

  beforeEach(() => {
    TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting()] });
    client = TestBed.inject(HttpUserManagerService);
    server = TestBed.inject(HttpTestingController);
    bar = TestBed.inject(PageLoadingBarService).shouldBeActivated;
  });
  // The tests share one document, so a cookie would outlive its test; a max-age of 0 removes the
  // token.
  afterEach(() => (document.cookie = 'csrftoken=;max-age=0'));

  const send = (answer$: Observable<unknown>) => {
    // The empty error handler keeps a failed answer, such as the 500 below, from being reported as
    // unhandled.
    answer$.subscribe({ error: () => undefined });
    return server.expectOne(() => true);
  };

  it('carry cookies, the language, and the anti-forgery token once there is one', () => {
    const names = ['Content-language', 'Accept-Language', 'x-translation-lang', 'X-CSRFToken', 'Content-Type', 'X-Own'];
    const headersOf = (answer$: Observable<unknown>) => {
      const { headers, withCredentials } = send(answer$).request;
      return [withCredentials, ...names.map((name) => headers.get(name))];
    };
    const form = 'application/x-www-form-urlencoded';
    // Header names ignore case, so the service's own language value replaces this "en".
    const options = { headers: { ...json, 'X-Own': '1', 'accept-language': 'en' } };

    // GET drops the caller's headers, so X-Own is null and the content type falls back to the form
    // type.
    expect(headersOf(client.get(url, options))).toEqual([true, 'pt', 'pl-PL,pt', 'pt', null, form, null]);
    // The "=" within the value shows that the cookie is cut after its name and the first "="
    // alone, which leaves t=1.
    document.cookie = 'csrftoken=t=1';
    expect(headersOf(client.post(url, {}, options))).toEqual([
      true,
      'pt',
      'pl-PL,pt',
      'pt',
      't=1',
      'application/json',
      '1',
    ]);
    expect(headersOf(client.delete(url, { headers: { 'X-Own': '2' } })).slice(4)).toEqual(['t=1', form, '2']);
    // The multipart type is taken out again before sending, so that the browser can set it
    // together with the boundary.
    expect(headersOf(client.postFormData(url, new FormData())).slice(4)).toEqual(['t=1', null, null]);
  });

  it('pass the query on, and read an answer as text where that is wanted', () => {
    let answer: unknown;
    client.get(url, { params: { page: 2 }, responseType: 'text' }).subscribe((text) => (answer = text));
    server.expectOne(`${url}?page=2`).flush('1');
    expect(answer).toBe('1');
  });

  it.each([
    ['navigate', undefined],
    ['reload', undefined],
    ['back_forward', 'no-store'],
  ])('take the slower way past the cache only where a browser would use it: %s %s', (type, cache) => {
    // The service reads the navigation type when get() is called, so the mock has to be in place
    // before that.
    vi.spyOn(performance, 'getEntriesByType').mockReturnValue([{ type } as PerformanceNavigationTiming]);
    expect(send(client.get(url, { cache: 'no-store' })).request.cache).toBe(cache);
    vi.restoreAllMocks();
  });

  // Options given by a caller replace the defaults as a whole, so { params } alone leaves
  // loadingBar undefined and the bar stays hidden.
  it.each<[string, boolean, () => Observable<unknown>]>([
    ['without options', true, () => client.get(url)],
    ['when it is wanted', true, () => client.put(url, '', { loadingBar: true })],
    ['with other options alone', false, () => client.get(url, { params: { a: 1 } })],
    ['when it is not wanted', false, () => client.post(url, '', { loadingBar: false })],
  ])('show the loading bar until they end %s: %s', (_, isShown, ask) => {
    const request = send(ask());
    expect(bar.value).toBe(isShown);
    request.flush('', { status: 500, statusText: '' });
    expect(bar.value).toBe(false);

    // The clean-up also runs when a subscriber leaves before the answer, so an abandoned request
    // can't leave the bar showing.
    const subscription = ask().subscribe();
    subscription.unsubscribe();
    expect(bar.value).toBe(false);
  });
});

it('checks the session at the first refusal, and once more for all that follow within five seconds', () => {
  vi.useFakeTimers();
  const checked = vi.fn();
  const subscription = onCheckSession().subscribe(checked);
  // Refusals come at 0, 300 and 600 ms, and the loop ends at 900. The first passes at once; the
  // others wait until the window closes at 5000, which the next 4100 ms reach exactly.
  for (let count = 0; count < 3; count++) {
    triggerCheckSession();
    vi.advanceTimersByTime(300);
  }
  expect(checked).toHaveBeenCalledTimes(1);
  vi.advanceTimersByTime(4100);
  expect(checked).toHaveBeenCalledTimes(2);
  // The second check opens another window, but no refusal falls into it, so no third check
  // follows.
  vi.advanceTimersByTime(60_000);
  expect(checked).toHaveBeenCalledTimes(2);
  subscription.unsubscribe();
  vi.useRealTimers();
});

describe('forms', () => {
  const client = () => TestBed.inject(HttpUserManagerService);

  // An empty list adds no pair at all, whereas null and an empty text each add a name with an
  // empty value. The default codec escapes "+" but leaves "@".
  it.each<[object, boolean, string]>([
    [{ affiliate_id: 7 }, false, 'affiliate_id=7'],
    [{ a: 1, c: { b: 2, d: [1] } }, false, 'a=1&b=2'],
    [{ a: [1, 2], b: true }, false, 'b=true'],
    [{ a: [1, 2], b: [], c: { d: [3] } }, true, 'a=1&a=2'],
    [{ a: null, b: undefined, c: '' }, false, 'a=&c='],
    [{ mail: 'a+b@c.d', text: 'é & ü' }, false, 'mail=a%2Bb@c.d&text=%C3%A9%20%26%20%C3%BC'],
  ])('write %o (lists repeated: %s) as %s', (values, repeatArrays, text) => {
    expect(client().createUrlEncoding(values, repeatArrays)).toBe(text);
  });

  it('escape all that has a meaning with the strict codec', () => {
    const codec = new HttpUserManagerUrlCodec();
    expect(client().createUrlEncoding({ 'a=': '@:/?&+ ' }, false, codec)).toBe('a%3D=%40%3A%2F%3F%26%2B%20');
  });

  it('become multipart fields, without the empty ones if so wanted', () => {
    const values = { login: 'marina', stay: true, code: null };
    expect([...client().convertFormValuesToFormData(values)]).toEqual([
      ['login', 'marina'],
      ['stay', 'true'],
      ['code', ''],
    ]);
    expect([...client().convertFormValuesToFormData(values, true).keys()]).toEqual(['login', 'stay']);
  });
});
