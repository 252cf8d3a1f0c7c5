/*
 * Drives the redirector with a real router and store, while the tree of groups and the match come
 * from stubs. One table lists old addresses with the address each must end at, another those that
 * must stay as they are. The last test covers leaving a page while the tree is still awaited.
 */
import { provideHttpClient } from '@angular/common/http';
import { provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { MatchesService } from '@modules/core/api/classic/matches.service';
import { SportsGroupsService } from '@modules/core/api/classic/sports-groups.service';
import { Match } from '@modules/shared/models/match';
import { Participants } from '@modules/shared/models/participants';
import { SportsGroup } from '@modules/shared/models/sports-group';
import { AppRoutes } from '@modules/shared/routing/app-route';
import { provideRouterState } from '@store/router-state.providers';
import { BehaviorSubject } from 'rxjs';
import { OldUrlRedirectorService } from './old-url-redirector.service';

/**
 * The wildcard children accept both the old and the present form. The last section has no
 * sub-page, so it stands for pages the redirector must not touch.
 */
const routes: AppRoutes = [
  {
    path: 'br/pre-jogos',
    label: 'Apostas',
    data: { subPage: 'pre-matches' },
    children: [{ path: '**', children: [] }],
  },
  { path: 'br/ao vivo', label: 'AO-VIVO', data: { subPage: 'live' }, children: [{ path: '**', children: [] }] },
  { path: 'br/resultados', label: 'Resultados', children: [{ path: '**', children: [] }] },
];

describe('OldUrlRedirectorService', () => {
  const tree$ = new BehaviorSubject<readonly SportsGroup[]>([]);
  let router: Router;

  beforeEach(() => {
    // Group 999 is left out on purpose: one of the addresses below asks for it. The accented name
    // shows that addresses get the plain form, "serie-a".
    const names = { 1: 'Futebol', 45: 'Brasil', 300: 'Série-A' };
    tree$.next(Object.entries(names).map(([id, name]) => new SportsGroup({ id: Number(id), name })));
    TestBed.configureTestingModule({
      providers: [
        provideRouter(routes),
        provideRouterState(),
        provideHttpClient(),
        provideHttpClientTesting(),
        { provide: SportsGroupsService, useValue: { getFlattenedData: () => tree$ } },
        {
          provide: MatchesService,
          useValue: { getMatchById: async () => new Match({ participants: new Participants('Avaí', 'Vitória') }) },
        },
      ],
    });
    // Nothing else asks for the service here, and it only listens once it has been built.
    TestBed.inject(OldUrlRedirectorService);
    router = TestBed.inject(Router);
  });

  // The first address stops at a league and keeps its query and fragment. In the second the fourth
  // id is the match, in the third, a live page, already the second id is.
  it.each([
    ['/br/pre-jogos/1/45/300?a=1#topo', '/br/pre-jogos/futebol/brasil/serie-a/--/1/45/300?a=1#topo'],
    ['/br/pre-jogos/1/45/300/7', '/br/pre-jogos/futebol/brasil/serie-a/avai-vs-vitoria/--/1/45/300/7'],
    ['/br/ao%20vivo/1/7', '/br/ao%20vivo/futebol/avai-vs-vitoria/--/1/7'],
  ])('leads from %s to %s', async (old, current) => {
    void router.navigateByUrl(old);
    // The redirect is a second navigation that starts by itself, so the test polls for the final
    // address instead of awaiting the first navigation.
    await vi.waitFor(() => expect(router.url).toBe(current));
  });

  // In turn: no ids at all, an address that already has names, a group that the tree lacks, and a
  // section without a sub-page.
  it.each(['/br/pre-jogos', '/br/pre-jogos/futebol/--/1', '/br/pre-jogos/1/45/999', '/br/resultados/1'])(
    'leaves %s',
    async (url) => {
      await router.navigateByUrl(url);
      expect(router.url).toBe(url);
      // An unchanged address alone could mean that a redirect is still under way. No current
      // navigation rules that out.
      expect(router.getCurrentNavigation()).toBeNull();
    },
  );

  it('forgets an address that the user has left before the tree came', async () => {
    const tree = tree$.value;
    // With an empty tree the lookup for the first address stays pending. The second navigation
    // must cancel it, or the tree's return would lead the user back.
    tree$.next([]);
    await router.navigateByUrl('/br/pre-jogos/1');
    await router.navigateByUrl('/br/resultados/1');
    tree$.next(tree);
    expect(router.getCurrentNavigation()).toBeNull();
  });
});
