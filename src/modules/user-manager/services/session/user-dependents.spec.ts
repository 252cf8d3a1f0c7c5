/*
 * Checks through real sign-ins that the services depending on the user are kept informed: the push
 * token is registered for each user, and the cash-out count is fetched again with each answer
 * about the user. Only the backend and the phone's bridge are mocked.
 */
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { EarlyCashoutInfoUpdaterService } from '@modules/core/api/early-cashout/early-cashout-info-updater.service';
import { GetInfoStatus } from '@modules/shared/models/user-info';
import { LoginResponseStatus } from '../../models/login-response';
import { AuthorizationService } from '../authorization.service';

it('tells the operator for each user who signs in where push messages reach them', async () => {
  window.phoneBridge = {
    pushMessages: {
      onBackgroundMessage: () => undefined,
      onForegroundMessage: () => undefined,
      requestPermission: async () => undefined,
      getToken: async () => 'phone-1',
      revokeToken: async () => undefined,
      setBadge: async () => undefined,
    },
  };
  vi.spyOn(console, 'log').mockReturnValue();
  TestBed.configureTestingModule({ providers: [provideHttpClientTesting()] });
  const authorization = TestBed.inject(AuthorizationService);
  const server = TestBed.inject(HttpTestingController);
  for (const user of ['marina', 'rafael']) {
    authorization.handleLogIn({ status: LoginResponseStatus.SUCCESS, user });
    // Registration starts only after several asynchronous steps, so `expectOne` is tried until it
    // finds the request. It also takes the request off the list, so the second user needs one of
    // their own.
    const request = await vi.waitFor(() => server.expectOne(({ url }) => url.endsWith('/notifications/register/')));
    expect(request.request.body).toBe('token=phone-1');
    request.flush('');
    // The token is stored after the answer; signing out sooner would mix the two users' rounds.
    await vi.waitFor(() => expect(localStorage.getItem('fcm_token')).toBe('phone-1'));
    authorization.logoutWithoutHttp();
  }
  delete window.phoneBridge;
});

it('counts the bets that can be cashed out anew with each answer to who the user is', () => {
  vi.useFakeTimers();
  TestBed.configureTestingModule({ providers: [provideHttpClientTesting()] });
  const authorization = TestBed.inject(AuthorizationService);
  const server = TestBed.inject(HttpTestingController);
  authorization.handleLogIn({ status: LoginResponseStatus.SUCCESS, user: 'marina' });
  // The lower second number shows that a new count replaces the old one: 6 becomes 3, not 9.
  for (const count of [6, 3]) {
    authorization.infoResponseSubject$.next({ status: GetInfoStatus.logged, login: 'marina' });
    vi.advanceTimersByTime(5000);
    // Fails on two requests as well as on none, so what prompts a count within these five seconds
    // must end in a single question.
    server.expectOne(({ url }) => url.endsWith('/cashout/early/info')).flush({ count });
    expect(TestBed.inject(EarlyCashoutInfoUpdaterService).earlyCashoutCount$.value).toBe(count);
  }
  vi.useRealTimers();
});
