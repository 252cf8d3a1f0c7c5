import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { BehaviorSubject } from 'rxjs';
import { CmsHeadlessRepository } from './cms-headless-repository.service';
import { CmsHeadlessService } from './cms-headless.service';

describe('the headless content service', () => {
  let country: BehaviorSubject<string>;
  let service: CmsHeadlessService;
  let repository: CmsHeadlessRepository;
  let http: HttpTestingController;

  beforeEach(() => {
    country = new BehaviorSubject('BR');
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        { provide: AuthorizationService, useValue: { getUserCountryWithDefault: () => country } },
      ],
    });
    service = TestBed.inject(CmsHeadlessService);
    repository = TestBed.inject(CmsHeadlessRepository);
    http = TestBed.inject(HttpTestingController);
  });

  const takeRequests = (path: string) => http.match(({ url }) => url.endsWith(path));

  it('is asked once for all readers, and again after a failure', () => {
    const received: unknown[] = [];
    const read = () =>
      repository.getSeoSettings().subscribe({
        next: ({ configDefault }) => received.push(configDefault.title),
        error: () => received.push('failed'),
      });
    read();
    read();
    const [request, ...further] = takeRequests('/api/seo-settings/');
    expect(further).toEqual([]);
    expect(request!.request.params.toString()).toBe('productType=sportsbook&device=web&locale=br');
    request!.flush('', { status: 502, statusText: 'Bad Gateway' });
    read();
    takeRequests('/api/seo-settings/')[0]!.flush({ defaultConfig: { title: 'Korvano' } });
    read();
    expect(received).toEqual(['failed', 'failed', 'Korvano', 'Korvano']);
    http.verify();
  });

  it('hands out the files for the country that the user is in now', () => {
    const received: unknown[] = [];
    service.sbDeprecatedData$.subscribe((files) => received.push(files));
    country.next('PT');
    country.next('PT');
    const [forBrazil, forPortugal, ...further] = takeRequests('/api/sb-deprecated-data');
    expect([forBrazil!.cancelled, forPortugal!.request.params.get('country'), further]).toEqual([true, 'PT', []]);
    forPortugal!.flush({ faq: 'pt' });
    service.sbDeprecatedData$.subscribe((files) => received.push(files));
    expect(received).toEqual([{ faq: 'pt' }, { faq: 'pt' }]);
  });

  it('is asked for moved pages by each reader', () => {
    repository.getRedirectionsMap().subscribe();
    repository.getRedirectionsMap().subscribe();
    expect(takeRequests('/api/301-redirections-map')).toHaveLength(2);
  });

  it.each([
    [{ mainSliders: { home: [] } }, []],
    [{}, []],
    [
      {
        mainSliders: {
          home: [
            { title: 'Rodada', terms: null },
            { buttons: [{ label: 'Ver' }], terms: '<p>18+</p>' },
          ],
        },
      },
      [{ title: 'Rodada' }, { buttons: [{ title: 'Ver' }], terms: '<p>18+</p>' }],
    ],
  ])('gives the home page the slides of %j', async (userData, slides) => {
    const sliders = repository.getMainSlides();
    takeRequests('/api/data-user/')[0]!.flush(userData);
    expect((await sliders).mainViewMainSlider).toEqual(slides);
  });
});
