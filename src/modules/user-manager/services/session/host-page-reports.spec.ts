/*
 * Runs `AuthorizationService` against a mocked backend and plays the hosting page through DOM
 * events on the document. What the app sends out is collected in `heard`, in order; `tell` speaks
 * for the page, and `flush` answers waiting requests. Time is faked, so after a sign-in `goOn` has
 * to let pending work run before the answers are given.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { AuthorizationService } from '../authorization.service';

const marina = { status: 'logged', login: 'marina' };
const visitor = { status: 'not_logged', country_ip: 'BR' };
const balance = { balance: 5 };
const signedIn = [['didLogin'], ['receivedUserInfo', marina], ['receivedUserBalance', balance]];

describe('the page that hosts the app', () => {
  let heard: unknown[][];
  // Brings both events into one shape: a message becomes its kind and, if it has one, its payload;
  // a detail without a kind becomes 'update' with the whole detail.
  const listen = ({ detail }: Event & { detail?: { kind?: string; payload?: unknown } }) =>
    heard.push(detail?.kind ? [detail.kind, detail.payload].filter(Boolean) : ['update', detail]);
  const tell = (kind: string, payload?: object) =>
    document.dispatchEvent(new CustomEvent('fromZvkMessage', { detail: { kind, payload } }));
  // Answers each waiting request whose address ends in `path`, and passes silently when there is
  // none: that shows only in what `heard` lacks.
  const flush = (path: string, answer: object) =>
    TestBed.inject(HttpTestingController)
      .match(({ url }) => url.endsWith(path))
      .forEach((request) => request.flush(answer));
  const goOn = (time = 0) => vi.advanceTimersByTimeAsync(time);

  beforeEach(() => {
    vi.useFakeTimers();
    heard = [];
    document.addEventListener('zvkMessage', listen);
    document.addEventListener('user-info-update', listen);
    TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting()] });
  });
  afterEach(() => {
    document.removeEventListener('zvkMessage', listen);
    document.removeEventListener('user-info-update', listen);
    delete window.zvkReadyForReceiveExternalData;
    TestBed.resetTestingModule();
    vi.useRealTimers();
  });

  it('hears who is signed in, and every change once, from the moment when it listens', async () => {
    const authorization = TestBed.inject(AuthorizationService);
    flush('/user/info/', visitor);
    // `splice(0)` also empties the list, so each check sees only what came since the one before.
    expect(heard.splice(0)).toEqual([['update', visitor]]);
    tell('readyForReceiveExternalData');
    tell('readyForReceiveExternalData');
    expect(heard.splice(0)).toEqual([['didLogout'], ['receivedUserInfoNotLoggedIn', visitor]]);

    const response = { status: 'success', user: 'marina' };
    tell('didLogin', { rawResponse: response });
    // A sign-in that the page has announced itself isn't reported back: no `receivedLoginInfo`,
    // unlike in the next test.
    expect([authorization.isLoggedIn.value, authorization.username, heard]).toEqual([true, 'marina', []]);
    await goOn();
    flush('/user/info/', marina);
    flush('/get-balance/', balance);
    // The balance comes twice: when its answer is applied, and at the end of the report, which
    // waits for a balance.
    expect(heard.splice(0)).toEqual([['update', marina], ['receivedUserBalance', balance], ...signedIn]);

    tell('didLogin', { rawResponse: { status: 'success', user: 'rafael' } });
    expect(authorization.username).toBe('marina');
    tell('doUpdateUserInfo');
    // Only the token differs, so the update event goes out but the report isn't repeated.
    flush('/user/info/', { ...marina, csrf_token: 'new' });
    expect(heard.splice(0)).toEqual([['update', { ...marina, csrf_token: 'new' }]]);

    tell('didLogout');
    expect(authorization.isLoggedIn.value).toBe(false);
    expect(heard).toEqual([['didLogout'], ['receivedUserInfoNotLoggedIn', { status: 'not_logged' }]]);
  });

  it("hears of the app's own sign-in, and needn't say that it listened first", async () => {
    window.zvkReadyForReceiveExternalData = true;
    const authorization = TestBed.inject(AuthorizationService);
    const response = { status: 'success', user: 'marina' } as Parameters<AuthorizationService['handleLogIn']>[0];
    authorization.handleLogIn(response);
    await goOn();
    flush('/user/info/', marina);
    flush('/get-balance/', balance);
    expect(heard).toEqual([
      ['receivedLoginInfo', response],
      ['update', marina],
      ['receivedUserBalance', balance],
      ...signedIn,
    ]);
  });

  it('is not listened to when it says nothing', () => {
    const authorization = TestBed.inject(AuthorizationService);
    // Neither a missing payload or response, nor an unknown kind, nor an event without detail may
    // settle whether somebody is signed in.
    tell('didLogin');
    tell('didLogin', {});
    tell('other');
    document.dispatchEvent(new CustomEvent('fromZvkMessage'));
    expect(authorization.isLoggedIn.value).toBeUndefined();
  });
});
