import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { EMPTY, of } from 'rxjs';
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

  it('adds the country to a request once it is known', () => {
    const sent: unknown[] = [];
    const send = (options: { headers: string; params: Record<string, string> }) => of(sent.push(options));
    const ask = () => authorization.getRequestWithCountry({ headers: 'h', params: { lang: 'pt' } }, send).subscribe();
    ask();
    expect(sent).toEqual([]);
    request('/user/info/').flush({ status: 'not_logged', country_ip: 'gb' });
    expect(sent).toEqual([{ headers: 'h', params: { lang: 'pt', country: 'GB' } }]);
  });

  it.each([
    ['fails', () => request('/user/info/').error(new ProgressEvent('error'))],
    ['takes too long', () => vi.advanceTimersByTime(2000)],
  ])('takes the country "BR" when its question %s', (_, happen) => {
    const send = vi.fn(() => EMPTY);
    authorization.getRequestWithCountry({}, send).subscribe();
    expect(send).not.toHaveBeenCalled();
    happen();
    expect(send).toHaveBeenCalledWith({ params: { country: 'BR' } });
  });
});
