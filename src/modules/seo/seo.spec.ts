/*
 * These tests drive SeoComponent through real router navigations and read the outcome from the
 * document's head: title, description, robots, canonical and prerender tags. Each test first
 * arranges what the faked CmsService will answer, then calls start(), which builds the module and
 * the component, and only then navigates. The head belongs to the whole document and the cms
 * object is shared, so both are set again before each test. Where the order of answers matters, a
 * Subject stands in for the source, so the test decides when a text or link arrives.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { EnvironmentHelper } from '@environments/environment-helper';
import { CLASSIC_OFFER } from '@modules/core/api/classic-offer';
import { OpenSportsGroupNavigationTypes } from '@modules/shared/enums/open-sports-group-navigation-types.enum';
import { AppRoutes } from '@modules/shared/routing/app-route';
import { CmsService } from '@modules/shared/services/cms/cms.service';
import { MatchDetailsStorage } from '@modules/shared/services/page/match-details-storage.service';
import { FirstPageService } from '@modules/splash-loader/first-page.service';
import { match } from '@testing/offer-records';
import { EMPTY, of, Subject, throwError } from 'rxjs';
import { SeoComponent } from './seo.component';
import { SeoService } from './seo.service';

/**
 * Routes with empty children need no component, so a navigation completes without drawing a page.
 * The subPage data matters to the titles: '/br/jogos' becomes 'Game Cards', after its subPage and
 * not its address.
 */
const routes: AppRoutes = [
  {
    path: 'br',
    children: [
      { path: '', pathMatch: 'full', children: [] },
      {
        path: 'pre-jogos',
        data: { subPage: 'pre-matches' },
        children: [
          { path: '', pathMatch: 'full', children: [] },
          { path: ':text/:text/--/:no/:id', children: [] },
          { path: ':text/:text/:text/:text/--/:no/:no/:no/:id', children: [] },
        ],
      },
      { path: 'promocoes/:name', data: { subPage: 'promotions' }, children: [{ path: '', children: [] }] },
      { path: 'e-sport', data: { subPage: 'esport' }, children: [] },
      { path: 'jogos', data: { subPage: 'game-cards' }, children: [] },
      { path: 'sports', redirectTo: 'pre-jogos' },
    ],
  },
  { path: 'login', outlet: 'modal', children: [] },
];
/**
 * The last segment, m:5, is the id a match record must carry to be described on this page.
 */
const MATCH = '/br/pre-jogos/futebol/brasil/liga/real-ipe-vs-caju/--/1/20/300/m:5';
const brand = (name: string) => `${name} - casas de apostas online legalizadas | Korvano`;

describe('The head of the page', () => {
  // One object serves all the tests. A mockReturnValueOnce answer is used up by the next call of
  // getMeta, after which the empty default holds again.
  const cms = {
    getMeta: vi.fn(() => of<unknown>('')),
    seoExtra$: of<unknown>([]),
    getWebSeoSettings: () => of([]),
  };
  let router: Router;

  // TestBed doesn't undo changes to document.head, so the site's own tags are written afresh.
  // 'Início' and 'Odds claras' are the fallbacks the tests expect wherever nothing better is
  // known.
  beforeEach(() => {
    document.head.innerHTML =
      '<title>Início</title><meta name="description" content="Odds claras">' +
      '<link rel="canonical" href="/br/"><link rel="alternate" href="/en/">';
    cms.seoExtra$ = of([]);
  });

  // Call it after the cms answers are set and before the first navigation. The changes go into a
  // copy of the environment, so they don't reach the next test.
  function start(changes: object = {}): void {
    const edition = new EnvironmentHelper();
    Object.assign(edition, { environment: { ...edition.environment, ...changes } });
    TestBed.configureTestingModule({
      providers: [
        provideRouter(routes),
        { provide: CmsService, useValue: cms },
        { provide: EnvironmentHelper, useValue: edition },
      ],
    });
    router = TestBed.inject(Router);
    TestBed.inject(FirstPageService).isShown$.next(true);
    TestBed.createComponent(SeoComponent).detectChanges();
  }
  // Gives undefined when the tag is absent, which is how the tests see that a tag was removed.
  const meta = (name: string) => document.querySelector<HTMLMetaElement>(`meta[name="${name}"]`)?.content;
  // The href property is the resolved, absolute address, so it can be compared with location.href.
  const canonical = () => document.querySelector<HTMLLinkElement>('link[rel="canonical"]')?.href;

  // Names come from the address: 'rio-grande-do-sul' becomes 'Rio Grande Do Sul', '-vs-' becomes '
  // - ', and '%20' is decoded to a space. A dialog alone, as in the last row, leaves the site's
  // title as it was.
  it.each([
    ['/br', 'Início'],
    ['/br/pre-jogos', brand('Pré-jogos')],
    ['/br/pre-jogos/futebol/rio-grande-do-sul/--/1/20', brand('Rio Grande Do Sul')],
    [MATCH, brand('Real Ipe - Caju')],
    ['/br/promocoes/bônus%20de%20maio', brand('Bônus De Maio')],
    ['/br/e-sport', brand('E Sport')],
    ['/br/jogos', brand('Game Cards')],
    ['/(modal:login)', 'Início'],
  ])('has the title of %s', async (address, title) => {
    start();
    await router.navigateByUrl(address);
    expect(document.title).toBe(title);
    expect(meta('description')).toBe('Odds claras');
  });

  it('describes the open match', async () => {
    start();
    await router.navigateByUrl(MATCH);
    const { match$ } = TestBed.inject(MatchDetailsStorage);
    // A record with another id than the address must leave the description alone.
    match$.next(match('m:6'));
    expect(meta('description')).toBe('Odds claras');
    // The description takes its names from the record, hence 'Ipê' with its accent where the
    // address has 'ipe'. The day and month lose leading zeros: 2026-10-01 becomes 1.10.2026.
    match$.next(match('m:5', { date: '2026-10-01T15:00:00', home: ['Ipê'], away: ['Caju'] }));
    expect(meta('description')).toBe(
      'Ipê - Caju - aposte no resultado da partida no Grupo 300 e ganhe! O evento acontece no dia 1.10.2026 - não perca!',
    );
  });

  it("takes the editors' texts, those for a league before those for an address", async () => {
    const league = '/br/pre-jogos/futebol/brasil/--/1/20';
    cms.getMeta.mockReturnValueOnce(
      of({ [league]: { title: 'A', description: 'a' }, '/br/e-sport': { title: '100% E-sport', description: 'e' } }),
    );
    // The league texts come only after the navigation, so the page first shows the text for its
    // address and must then change in place.
    const extras$ = new Subject<unknown>();
    cms.seoExtra$ = extras$;
    start();
    const { customFooterHidden$ } = TestBed.inject(SeoService);
    await router.navigateByUrl(league);
    expect([document.title, customFooterHidden$.value]).toEqual(['A', false]);
    // Only the second record fits: its leagueId 20 is the last segment of the address. It wins
    // over title 'A' and also hides the custom footer.
    extras$.next([{ matchId: 'm:5' }, { leagueId: 20, metaTitle: 'Brasil', metaDescription: 'b' }]);
    expect([document.title, meta('description'), customFooterHidden$.value]).toEqual(['Brasil', 'b', true]);
    // A failed source of league texts must not end the work: the next page still gets its texts by
    // address, and the footer returns. The bare '%' in that title has to pass through as it is,
    // since decodeURIComponent would throw on it.
    extras$.error(new Error('502'));
    await router.navigateByUrl('/br/e-sport');
    expect([document.title, meta('description'), customFooterHidden$.value]).toEqual(['100% E-sport', 'e', false]);
  });

  it("has the site's own title and description where the editors have written none", async () => {
    // Each entry lacks one half, and each half falls back by itself. With an entry present,
    // '/br/e-sport' gets 'Início' and not the title made from its address.
    cms.getMeta.mockReturnValueOnce(of({ '/br/e-sport': { description: 'e' }, '/br/jogos': { title: 'J' } }));
    cms.seoExtra$ = of([{ leagueId: 20, content: 'Texto' }]);
    start();
    const texts: unknown[] = [];
    // One component goes through all three pages, so this also shows that 'J' doesn't stay behind
    // on the league's page.
    for (const address of ['/br/e-sport', '/br/jogos', '/br/pre-jogos/futebol/brasil/--/1/20']) {
      await router.navigateByUrl(address);
      texts.push([document.title, meta('description')]);
    }
    expect(texts).toEqual([
      ['Início', 'e'],
      ['J', 'Odds claras'],
      ['Início', 'Odds claras'],
    ]);
  });

  it('tells a prerendering server of a redirect until the next page', async () => {
    // The failing request for texts shows that the redirect tags don't depend on it.
    cms.getMeta.mockReturnValueOnce(throwError(() => new Error('502')));
    start();
    // The router follows redirectTo to '/br/pre-jogos'. The tags give the status and the absolute
    // target, and both must be gone after the next navigation.
    await router.navigateByUrl('/br/sports');
    expect(meta('prerender-status-code')).toBe('301');
    expect(meta('prerender-header')).toBe(`Location: ${location.origin}/br/pre-jogos`);
    await router.navigateByUrl('/br/e-sport');
    expect([meta('prerender-status-code'), meta('prerender-header')]).toEqual([undefined, undefined]);
  });

  it('is not found by a dialog or a choice of leagues', async () => {
    // A robots tag that was there before must get its own value back, here 'all', once the page
    // may be indexed again.
    document.head.insertAdjacentHTML('beforeend', '<meta name="robots" content="all">');
    start({ cmsHeadlessApiEnabled: true });
    await router.navigateByUrl('/br/pre-jogos?leagues=5,6');
    expect([meta('robots'), document.title]).toEqual(['noindex,follow', 'Início']);
    // Even the value 0 counts as a choice of leagues; only the address without the parameter
    // restores the tag.
    await router.navigateByUrl('/br/pre-jogos?leagues=0');
    expect(meta('robots')).toBe('noindex,follow');
    await router.navigateByUrl('/br/pre-jogos');
    expect(meta('robots')).toBe('all');
    // Over the home page a dialog keeps a canonical link, whereas over '/br/pre-jogos' the link is
    // removed and the page isn't indexed.
    await router.navigateByUrl('/br(modal:login)');
    expect(canonical()).toBe(location.href);
    await router.navigateByUrl('/br/pre-jogos(modal:login)');
    expect([meta('robots'), canonical()]).toEqual(['noindex,follow', undefined]);
  });

  it('names the page of a single league, unless the visitor has left it', async () => {
    // Subjects let the link for league 5 arrive late, after the visitor has moved on to league 6.
    const links: Readonly<Record<number, Subject<string>>> = { 5: new Subject(), 6: new Subject() };
    const sportsGroups = {
      getLinkToSportsGroupFromAnywhere: (id: number, type: OpenSportsGroupNavigationTypes) =>
        type === OpenSportsGroupNavigationTypes.prematch ? links[id] : EMPTY,
    };
    TestBed.overrideProvider(CLASSIC_OFFER, { useValue: { sportsGroups } });
    start({ cmsHeadlessApiEnabled: true, baseUrl: { web: 'https://korvano.example/' } });
    await router.navigateByUrl('/br/pre-jogos?leagues=5');
    // The link is asked for some time after the navigation. A Subject doesn't keep values, so a
    // link sent before anyone listens would be lost.
    await vi.waitFor(() => expect(links[5]!.observed).toBe(true));
    await router.navigateByUrl('/br/pre-jogos?leagues=6');
    await vi.waitFor(() => expect(links[6]!.observed).toBe(true));
    // The late answer for league 5 must change nothing: no robots tag appears and the canonical
    // link stays at the current address.
    links[5]!.next('/en/pre-matches/a/--/5');
    expect([meta('robots'), canonical()]).toEqual([undefined, location.href]);
    // The English link is turned into this edition's own: '/en/pre-matches/b/--/6' becomes
    // '/br/pre-jogos/b/--/6', joined to the base address without a doubled slash.
    links[6]!.next('/en/pre-matches/b/--/6');
    expect([meta('robots'), canonical()]).toEqual(['index,follow', 'https://korvano.example/br/pre-jogos/b/--/6']);
  });
});
