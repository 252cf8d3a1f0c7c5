import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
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
    const request = await vi.waitFor(() => server.expectOne(({ url }) => url.endsWith('/notifications/register/')));
    expect(request.request.body).toBe('token=phone-1');
    request.flush('');
    await vi.waitFor(() => expect(localStorage.getItem('fcm_token')).toBe('phone-1'));
    authorization.logoutWithoutHttp();
  }
  delete window.phoneBridge;
});
