import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { BehaviorSubject } from 'rxjs';
import { CmsService } from './cms.service';

const folder = 'http://localhost/op/content/br/json';

function start() {
  const country = new BehaviorSubject('PL');
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      provideHttpClientTesting(),
      { provide: AuthorizationService, useValue: { getUserCountryWithDefault: () => country } },
    ],
  });
  const received: unknown[] = [];
  const take = { next: (file: unknown) => received.push(file), error: (error: Error) => received.push(error.name) };
  vi.spyOn(console, 'log').mockReturnValue();
  return { cms: TestBed.inject(CmsService), http: TestBed.inject(HttpTestingController), country, received, take };
}

it('reads the pages of the country that the user is in now, once for all readers', () => {
  const { cms, http, country, received, take } = start();
  cms.cmsRoutes$.subscribe(take);
  cms.cmsRoutes$.subscribe(take);
  country.next('BR');
  http.expectOne(`${folder}/mobile-cms-routes.json?country=br`).flush([{ path: 'nova' }]);
  expect(http.expectOne(`${folder}/mobile-cms-routes.json?country=pl`).cancelled).toBe(true);
  expect(received).toEqual([[{ path: 'nova' }], [{ path: 'nova' }]]);
});

it('reads other files once, a blank one as an empty text, and hands a failure on', () => {
  const { cms, http, country, received, take } = start();
  cms.getAvailableLanguages().subscribe(take);
  cms.getMobileAppAccessRestrictionsContent().subscribe(take);
  country.next('BR');
  http.expectOne(`${folder}/mobile-languages.json?country=pl`).flush(null);
  http
    .expectOne(`${folder}/mobile-app-access-restrictions-content.json?country=pl`)
    .flush('', { status: 502, statusText: 'Bad Gateway' });
  expect(received).toEqual(['', 'HttpErrorResponse']);
});
