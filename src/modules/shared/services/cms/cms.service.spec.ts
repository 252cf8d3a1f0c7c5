import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { AppKind } from '@environments';
import { EnvironmentHelper } from '@environments/environment-helper';
import { TermsAndConditionsType } from '@modules/shared/enums/terms-and-conditions-type.enum';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { BehaviorSubject, Observable } from 'rxjs';
import { CmsService } from './cms.service';

const folder = 'http://localhost/op/content/br/json';

function start({ app = 'mobile-web' as AppKind, isHeadless = false } = {}) {
  const country = new BehaviorSubject('PL');
  const edition = new EnvironmentHelper();
  Object.assign(edition, {
    config: { ...edition.config, app },
    environment: { ...edition.environment, cmsHeadlessApiEnabled: isHeadless },
  });
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      provideHttpClientTesting(),
      { provide: EnvironmentHelper, useValue: edition },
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

it.each<[AppKind, string, (cms: CmsService) => Observable<unknown>]>([
  ['mobile-android-app', 'mobile-faq', (cms) => cms.getFaq()],
  ['mobile-web', 'mobile-meta', (cms) => cms.getMeta()],
  ['terminal', 'terminal-slider', (cms) => cms.getSlider()],
  ['tv', 'web-slider', (cms) => cms.getSlider()],
  ['mobile-web', 'top-navbar-custom-links', (cms) => cms.getCustomLinks()],
  ['mobile-web', 'e-sports-data', (cms) => cms.getEsports()],
  ['mobile-web', 'mobile-regulations', (cms) => cms.getTermsAndConditions(TermsAndConditionsType.refundPolicy)],
  ['mobile-web', 'mobile-regulations-bonus', (cms) => cms.getTermsAndConditions(TermsAndConditionsType.bonuses)],
])('the edition "%s" reads the file "%s"', (app, file, read) => {
  const { cms, http, received, take } = start({ app });
  read(cms).subscribe(take);
  http.expectOne(`${folder}/${file}.json?country=pl`).flush({ title: 'Rodada' });
  expect(received).toEqual([{ title: 'Rodada' }]);
});

it('asks for no file that no editor writes', () => {
  const { cms, http, received, take } = start({ app: 'web' });
  [cms.getMeta(), cms.customPage$, cms.getWebSeoSettings(), cms.getAnaliticsEvents()].forEach((file$) =>
    file$.subscribe(take),
  );
  http.verify();
  expect(received).toEqual([{}, [], [], []]);
});

it('says nothing of e-sports while their file is empty, and finds the deposit methods in the file of the user', () => {
  const { cms, http, received, take } = start();
  cms.getEsports().subscribe(take);
  cms.getDepositMethods().subscribe(take);
  http.expectOne(({ url }) => url.endsWith('e-sports-data.json')).flush({});
  http.expectOne(({ url }) => url.endsWith('data-user.json')).flush({ deposit: { methods: [{ id: 1 }] } });
  expect(received).toEqual([[{ id: 1 }]]);
});

it('takes every file from the headless content service where an edition has it', () => {
  const { cms, http, received, take } = start({ isHeadless: true });
  cms.getHelpFaqV2().subscribe(take);
  cms.getEsports().subscribe(take);
  cms.getAboutUs().subscribe(take);
  http
    .expectOne(({ url }) => url.endsWith('/api/sb-deprecated-data'))
    .flush({ helpV2: { questions: [] }, eSportsData: { games: [] }, aboutUs: null });
  expect(received).toEqual([{ questions: [] }, { games: [] }, {}]);
  http.verify();
});
