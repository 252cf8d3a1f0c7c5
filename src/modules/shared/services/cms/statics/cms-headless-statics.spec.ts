import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { CmsContactFormData } from '@modules/shared/models/cms-contact-form-data';
import { howToPlay, mobileApplication } from '@sandbox/headless/documents/landing-pages';
import { firstValueFrom, Observable } from 'rxjs';
import { CmsHeadlessStaticsRepository } from './cms-headless-statics-repository.service';
import { CmsHeadlessStaticsService } from './cms-headless-statics.service';

describe('pages of the headless content service', () => {
  let repository: CmsHeadlessStaticsRepository;
  let service: CmsHeadlessStaticsService;
  let http: HttpTestingController;

  beforeEach(() => {
    TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting()] });
    repository = TestBed.inject(CmsHeadlessStaticsRepository);
    service = TestBed.inject(CmsHeadlessStaticsService);
    http = TestBed.inject(HttpTestingController);
  });

  const query = '?productType=sportsbook&device=web&locale=br';
  const read = async <Page>(page$: Observable<Page>, path: string, document: object): Promise<Page> => {
    const page = firstValueFrom(page$);
    http.expectOne(`http://localhost/op/headless/api/${path}${query}`).flush(document);
    return page;
  };

  const buttons = [{ label: 'Ver', isActive: true, state: 'both', type: 'link', payload: '/br/ajuda#topo' }];
  const button = { title: 'Ver', isActive: true, routerLink: '/br/ajuda', routerFragment: 'topo' };
  const text = { title: 'Regras', plainHtml: '<p>18+</p>' };
  const article = { ...text, iconName: 'info' };

  it.each([
    [
      { kind: 'slider', banner: text, slides: [{ ...article, buttons }] },
      { slides: [{ ...article, buttons: [button] }] },
    ],
    [{ kind: 'article', article }, { article }],
    [
      { kind: 'grid', grid: [article], alternativeMode: null },
      { articleGrided: [article], alternativeMode: null },
    ],
    [{ kind: 'banner', banner: { image: 'a.svg' } }, { promoBanner: { backgroundImageUrl: 'a.svg', buttons: [] } }],
    [{ kind: 'collapse', collapse: [text] }, { collapsedBox: [text] }],
    [{ kind: 'collapse' }, { collapsedBox: [] }],
    [
      { kind: 'url-list', urlList: [{ label: 'Regras', link: '/br/ajuda' }] },
      { urlList: [{ title: 'Regras', link: '/br/ajuda' }] },
    ],
    [
      { kind: 'header', header: { title: 'Ajuda', titleSize: null, image: 'a.svg', imagePosition: null } },
      { header: { title: 'Ajuda', imageAbsolutePath: 'a.svg', buttons: [] } },
    ],
    [{ kind: 'video', videoUrl: 'a.mp4', article }, { videoUrl: 'a.mp4' }],
    [
      { kind: 'quiz', title: 'Novo', text: 'Em breve' },
      { title: 'Novo', text: 'Em breve' },
    ],
  ])('show the block %j', async ({ kind, ...json }, block) => {
    const page = repository.getStaticsConfigurableStandard('faq');
    const document = { bgImage: 'bg.svg', content: [null, { kind, ...json }] };
    vi.spyOn(console, 'error').mockReturnValue();
    expect(await read(page, 'statics-configurable-standard/faq', document)).toEqual({
      headerBackgroundImageUrl: 'bg.svg',
      content: [{ kind, ...block }],
    });
  });

  it.each([
    [
      { kind: 'mini-banner', miniBanner: { title: 'Rodada', endAt: '2026-05-01T12:00:00Z', buttons } },
      { promoBannerMini: { title: 'Rodada', endAt: new Date('2026-05-01T12:00:00Z'), buttons: [button] } },
    ],
    [{ kind: 'steps-boxes', stepsBoxes: [text] }, { stepsBoxes: [text] }],
    [
      { kind: 'list', texts: [{ title: 'Início', text: 'Sexta' }] },
      { text: [{ title: 'Início', text: 'Sexta' }], list: [{ title: 'Início', text: 'Sexta' }] },
    ],
    [
      { kind: 'double-columns', doubleColumns: { titles: ['3'], values: ['10%'] } },
      { doubleColumns: { titles: ['3'], values: ['10%'] } },
    ],
    [{ kind: 'buttons', buttons }, { buttons: [button] }],
    [{ kind: 'article', article, stepsBoxes: [text] }, { article }],
  ])("show a promotion's block %j", async ({ kind, ...json }, block) => {
    const document = {
      slugName: 'rodada',
      header: { badge: 'Futebol', title: 'Rodada' },
      shortTerms: null,
      longTerms: '<p>18+</p>',
      content: [{ kind, ...json }],
    };
    expect(await read(repository.getPromotionDetail('rodada'), 'statics-promotion-details/rodada', document)).toEqual({
      slugName: 'rodada',
      promoBanner: { categories: 'Futebol', title: 'Rodada' },
      contents: [{ kind, text: [], ...block }],
      termsHtml: '<p>18+</p>',
    });
  });

  it('list the promotions with what limits them', async () => {
    const promotions = await read(repository.getPromotions(), 'statics-promotions-list', [
      { slugName: 'a', badge: 'Futebol', endAt: '', shortTerms: null },
      { slugName: 'b', startAt: '2026-05-01T12:00:00Z', restrictionConfigs: { loginStatus: 'active' } },
    ]);
    expect(promotions).toEqual([
      { slugName: 'a', categories: 'Futebol' },
      {
        slugName: 'b',
        startAt: new Date('2026-05-01T12:00:00Z'),
        restrictionConfigs: expect.objectContaining({ loginStatus: true }),
      },
    ]);
  });

  it('explain betting and offer the phone app', async () => {
    const lesson = await read(repository.getLandingsHowToPlay(), 'lp-how-to-play', howToPlay(''));
    expect(lesson.banner?.buttons.map(({ forLoggedIn }) => forLoggedIn)).toEqual([false, true]);
    expect(lesson.content.map((section) => section.buttons.length)).toEqual([1, 0, 1, 0]);

    const offer = await read(service.getLandingsMobileApplication(), 'lp-mobile-app', mobileApplication());
    expect(offer).toMatchObject({
      header: { plainHtml: '<p>Rápida, leve e sempre com as odds do momento.</p>' },
      benefits: { contents: [{ title: 'Mais rápida', plainText: 'Abre em menos de um segundo.' }, {}, {}] },
      stepsAndroidPlainHtml: ['<p>Baixe o arquivo.</p>', expect.any(String), expect.any(String)],
      androidMode: 'apk',
      iosMode: 'app-store',
    });
    expect(await read(service.getLandingsMobileApplication(), 'lp-mobile-app', {})).toEqual({
      stepsAndroidPlainHtml: [],
      stepsIosPlainHtml: [],
    });
  });

  it('tell the visitor whether a message has been sent', async () => {
    const form = new CmsContactFormData('Saque', 'Marina', 'marina@korvano.example', 'Quando chega?');
    const answers = [repository.sendContactFormData(form), repository.sendContactFormData(form)];
    const [first, second] = http.match(({ url }) => url.endsWith('/api/statics-help-contact-form'));
    expect(first!.request.body).toEqual({ data: { ...form } });
    first!.flush('obrigado');
    second!.flush('', { status: 500, statusText: 'Internal Server Error' });
    expect(await Promise.all(answers)).toEqual([true, false]);
  });
});
