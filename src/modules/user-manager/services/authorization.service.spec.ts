import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { AuthorizationService } from './authorization.service';

describe('AuthorizationService', () => {
  let authorization: AuthorizationService;
  let countries: string[];

  beforeEach(() => {
    vi.useFakeTimers();
    TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting()] });
    authorization = TestBed.inject(AuthorizationService);
    countries = [];
    authorization.getUserCountryIP().subscribe((country) => countries.push(`ip ${country}`));
    authorization.getUserCountry().subscribe((country) => countries.push(`account ${country}`));
  });
  afterEach(() => vi.useRealTimers());

  const request = (path: string) => TestBed.inject(HttpTestingController).expectOne(({ url }) => url.endsWith(path));

  it('tells who is there and from where', () => {
    expect([authorization.sessionChecked$.value, authorization.isLoggedIn.value]).toEqual([false, undefined]);
    request('/user/check-session/').flush({ status: 'logged' });
    expect([authorization.sessionChecked$.value, authorization.isLoggedIn.value]).toEqual([true, undefined]);
    request('/user/info/').flush({ status: 'logged', user_type: 'm', country: 'br', country_ip: 'GB' });
    expect([authorization.isLoggedIn.value, authorization.isUserTypeMerchant()]).toEqual([true, true]);
    expect(countries).toEqual(['ip GB', 'account BR']);
  });

  it.each([
    [
      'fail',
      () =>
        ['check-session', 'info'].forEach((name) => request(`/${name}/`).flush('', { status: 500, statusText: '' })),
    ],
    ['never come', () => vi.advanceTimersByTime(5000)],
  ])('opens the app for a visitor when the answers %s', (_, happen) => {
    happen();
    expect([authorization.sessionChecked$.value, authorization.isLoggedIn.value]).toEqual([true, false]);
  });

  it('keeps a user signed in when a later request fails', () => {
    request('/user/info/').flush({ status: 'logged' });
    authorization.refreshSession();
    request('/user/info/').error(new ProgressEvent('error'));
    expect(authorization.isLoggedIn.value).toBe(true);
  });
});
