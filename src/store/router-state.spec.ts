/*
 * Navigates a real router through a small route tree and checks the record that a navigation
 * leaves in the store, then runs the selectors alone on hand-made states. In the first group the
 * recognized routes pass through writer, serializer and builder into the slice, and visit reads
 * the slice back. The second group needs no TestBed, since a selector is a plain function of the
 * state; where it needs urlParts, it cuts them from the url just as the serializer does.
 */
import { TestBed } from '@angular/core/testing';
import { Router, provideRouter } from '@angular/router';
import { AppRoutes } from '@modules/shared/routing/app-route';
import { Store } from '@ngrx/store';
import { provideRouterState } from './router-state.providers';
import * as selectors from './router.selector';
import { Breadcrumb, RouterState, initialRouterState } from './router/router-state';

/**
 * Slugs stand before "--" and as many ids behind it, which lets the builder halve the values. The
 * names text and no repeat; the router keeps the last value of a repeated name in params.
 */
const leagues: AppRoutes = [
  { path: '', pathMatch: 'full', children: [] },
  { path: ':text/--/:id', children: [] },
  { path: ':text/:text/--/:no/:id', children: [] },
  { path: ':text/:text/:text/:text/--/:no/:no/:no/:id', data: { breadcrumbVisible: false }, children: [] },
];

/**
 * Each pattern carries my-bets itself, because the builder looks at the last kept route's own
 * subPage to choose how the values are split.
 */
const bets: AppRoutes = [':id', ':id/:id'].map((path) => ({ path, data: { subPage: 'my-bets' }, children: [] }));

/**
 * A label may stand beside the path or in data, as at limites; the builder reads both. The login
 * route fills the modal outlet next to br, so opening it adds no entry.
 */
const routes: AppRoutes = [
  {
    path: 'br',
    children: [
      { path: '', pathMatch: 'full', data: { topNavSportsVisible: true }, children: [] },
      {
        path: 'pre-jogos',
        label: 'Apostas Esportivas',
        children: [{ path: '', data: { subPage: 'pre-matches' }, children: leagues }],
      },
      { path: 'ao vivo', label: 'AO-VIVO', children: [{ path: '', data: { subPage: 'live' }, children: leagues }] },
      { path: 'resultados', label: 'Resultados', children: [{ path: ':name/:id', children: [] }] },
      {
        path: 'minhas-apostas',
        children: [{ path: '', label: 'Minhas apostas', children: bets }],
      },
      { path: 'promocoes', label: 'Bônus', data: { subPage: 'promotions' }, children: [{ path: ':id', children: [] }] },
      {
        path: 'conta',
        label: 'Minha conta',
        data: { subPage: 'settings', icon: 'user' },
        children: [
          { path: 'limites', data: { label: 'Limites', subSubPage: 'limits', breadcrumbVisible: false }, children: [] },
          { path: 'fechada', label: 'Fechada', canActivate: [() => false], children: [] },
        ],
      },
    ],
  },
  { path: 'login', outlet: 'modal', data: { subPage: 'login' }, children: [] },
];

describe('the state of the router', () => {
  let router: Router;
  let store: Store<{ router: { state: RouterState } }>;

  beforeEach(() => {
    // The writer starts in an app initializer, which TestBed runs when the first inject builds the
    // module. It therefore listens before the first visit.
    TestBed.configureTestingModule({ providers: [provideRouter(routes), provideRouterState()] });
    router = TestBed.inject(Router);
    store = TestBed.inject(Store);
  });

  async function visit(address: string): Promise<RouterState> {
    // For a guard's refusal the promise resolves to false instead of rejecting, so the state can
    // be read afterwards too.
    await router.navigateByUrl(address);
    // Here router is the store's slice; the parameter hides the Router outside.
    return store.selectSignal(({ router }) => router.state)();
  }

  function describeEntry({ label, routerPath, routerParams, visible }: Breadcrumb): string {
    // An entry brasil with the path /br/pre-jogos/ and the params 1, 2, futebol, brasil reads
    // "brasil pre-jogos/ 1 2 futebol brasil".
    return `${visible ? '' : 'hidden '}${label} ${[routerPath.replace('/br/', ''), ...routerParams].join(' ')}`.trim();
  }

  // Each row holds the address, the entries as describeEntry writes them, and the flags, with last
  // true unless given. The live section shows three entries, so serie-a and a-b at the indexes 3
  // and 4 are hidden. With two entries the back button depends on the first label: Resultados has
  // it, Bônus doesn't.
  it.each<[string, string[], { back: boolean; last?: boolean }]>([
    ['/br', [], { back: false }],
    ['/br/pre-jogos', ['Apostas Esportivas pre-jogos/'], { back: false }],
    ['/br/pre-jogos/futebol/--/1', ['Apostas Esportivas pre-jogos/', 'futebol pre-jogos/ 1 futebol'], { back: true }],
    [
      '/br/pre-jogos/futebol/brasil/--/1/2(modal:login)',
      ['Apostas Esportivas pre-jogos/', 'futebol pre-jogos/ 1 futebol', 'brasil pre-jogos/ 1 2 futebol brasil'],
      { back: true },
    ],
    [
      '/br/ao vivo/futebol/brasil/serie-a/a-b/--/1/2/3/4',
      [
        'AO-VIVO ao vivo/',
        'futebol ao vivo/ 1 futebol',
        'brasil ao vivo/ 1 2 futebol brasil',
        'hidden serie-a ao vivo/ 1 2 3 futebol brasil serie-a',
        'hidden a-b ao vivo/ 1 2 3 4 futebol brasil serie-a a-b',
      ],
      { back: true, last: false },
    ],
    ['/br/resultados/futebol/1', ['Resultados resultados/', 'futebol resultados/ 1 futebol'], { back: true }],
    ['/br/promocoes/12', ['Bônus promocoes/', '12 promocoes/ 12'], { back: false }],
    ['/br/minhas-apostas/K1', ['Minhas apostas minhas-apostas//'], { back: false }],
    ['/br/minhas-apostas/K1/0', ['Minhas apostas minhas-apostas//', 'K1 minhas-apostas// K1'], { back: false }],
    ['/br/conta/limites', ['Minha conta conta/', 'Limites conta/limites/'], { back: false, last: false }],
  ])('has the breadcrumb of %s', async (address, entries, { back, last = true }) => {
    const state = await visit(address);
    expect(state.breadcrumb.map(describeEntry)).toEqual(entries);
    // Identity matters, not equality: readers write into the entries, and a copy would miss what
    // they write.
    expect(state.lastBreadcrumb).toBe(state.breadcrumb.at(-1));
    expect(state.shouldShowBreadcrumbBackButton).toBe(back);
    expect(state.isLastBreadcrumbVisible).toBe(last);
  });

  it('takes the page keys from the deepest route that has them', async () => {
    // The limites route names no subPage, so settings comes from conta above it.
    expect(await visit('/br/conta/limites')).toMatchObject({
      subPage: 'settings',
      getSubSubPage: 'limits',
      routeData: { label: 'Limites', subSubPage: 'limits', breadcrumbVisible: false },
    });
    // The state is replaced whole, so nothing of the settings page is left over.
    const { subPage, getSubSubPage, routeData } = await visit('/br');
    expect([subPage, getSubSubPage, routeData]).toEqual([undefined, undefined, { topNavSportsVisible: true }]);
  });

  it('gives query and fragment to the entries, and follows a change of the query alone', async () => {
    const address = '/br/pre-jogos/futebol/brasil/--/1/2';
    await visit(`${address}?a=1#x`);
    const state = await visit(`${address}?a=2#x`);
    expect(state).toMatchObject({ url: `${address}?a=2#x`, params: { text: 'brasil', no: '1', id: '2' } });
    // The query goes to all three entries, the fragment only to the last two.
    expect(state.breadcrumb.map(({ queryParams, fragment }) => [queryParams, fragment])).toEqual([
      [{ a: '2' }, undefined],
      [{ a: '2' }, 'x'],
      [{ a: '2' }, 'x'],
    ]);
  });

  it('keeps what was asked for last when a guard refuses it, and lets readers complete the entries', async () => {
    await visit('/br/conta');
    // The routes are recognized before the guards run, so the slice already describes fechada
    // while the router stays at conta.
    const { breadcrumb } = await visit('/br/conta/fechada');
    expect(router.url).toBe('/br/conta');
    expect(breadcrumb.map(({ label }) => label)).toEqual(['Minha conta', 'Fechada']);

    // A frozen entry would throw here. With two entries, index 0 is also the last but one, so the
    // selector has to hand out this same object.
    breadcrumb[0]!.unsanitizedLabel = 'Conta de Marina';
    expect(store.selectSignal(selectors.selectPenultimateBreadcrumb)()?.unsanitizedLabel).toBe('Conta de Marina');
  });
});

describe('the selectors of the router', () => {
  // Puts the given fields over the initial state, under the key "router" that the feature selector
  // reads.
  const select = <T>(selector: (store: object) => T, state: Partial<RouterState>) =>
    selector({ router: { state: { ...initialRouterState, ...state } } });

  // The columns follow the chain of selectors: without dialog, then without query, then without
  // fragment. Cutting at "?" also takes a fragment behind it, while "#topo" as a part of its own
  // lasts until the final step.
  it.each<[string, string[], string[], string[]]>([
    ['/br/apostas/futebol/', ['br', 'apostas', 'futebol'], ['br', 'apostas', 'futebol'], ['br', 'apostas', 'futebol']],
    ['/br/futebol?data=1#topo', ['br', 'futebol?data=1#topo'], ['br', 'futebol'], ['br', 'futebol']],
    ['/br/futebol/#topo', ['br', 'futebol', '#topo'], ['br', 'futebol', '#topo'], ['br', 'futebol']],
    ['/br/ao%20vivo(modal:login)/', ['br', 'ao vivo'], ['br', 'ao vivo'], ['br', 'ao vivo']],
    ['/br/ajuda(modal:bet-detail/1/2)?a=1', ['br', 'ajuda?a=1'], ['br', 'ajuda'], ['br', 'ajuda']],
  ])('split %s', (url, parts, withoutQuery, withoutFragment) => {
    const state = { urlParts: url.slice(1).split('/') };
    expect(select(selectors.selectUrlParts, state)).toEqual(parts);
    expect(select(selectors.selectUrlPartsWithoutQuery, state)).toEqual(withoutQuery);
    expect(select(selectors.selectUrlPartsWithoutQueryAndFragment, state)).toEqual(withoutFragment);
  });

  // These addresses have slashes inside a dialog, a query, a fragment or an encoded segment; none
  // of them may split or lengthen the page's path.
  it.each([
    ['/br/pre-jogos/futebol/brasil/--/1/2/', 'br pre-jogos futebol brasil -- 1 2'],
    ['/br/pre-jogos/futebol/--/1(modal:bet-detail/5)/', 'br pre-jogos futebol -- 1'],
    ['/br/pre-jogos/futebol/--/1(modal:login)?de=a/b#modal/7', 'br pre-jogos futebol -- 1'],
    ['/br/pre-jogos/1%2F2%20liga/--/1#(modal:error)', 'br pre-jogos 1/2 liga -- 1'],
    ['/', ''],
  ])('name the page of %s', (url, page) => {
    expect(select(selectors.selectPageSegments, { url, urlParts: url.slice(1).split('/') }).join(' ')).toBe(page);
  });

  it('leave out the last entry and the labels that are not shown', () => {
    // The second label is in the initial state's labelsBlacklist.
    const breadcrumb = ['Apostas Esportivas', 'Visão Panorâmica', 'futebol'].map((label): Breadcrumb => ({
      label,
      routerPath: '/br/',
      routerParams: [],
      visible: true,
    }));
    const labels = (selector: (store: object) => readonly Breadcrumb[], isLastBreadcrumbVisible: boolean) =>
      select(selector, { breadcrumb, isLastBreadcrumbVisible }).map(({ label }) => label);

    expect(labels(selectors.selectVisibleBreadcrumb, true)).toHaveLength(3);
    expect(labels(selectors.selectVisibleBreadcrumb, false)).toEqual(['Apostas Esportivas', 'Visão Panorâmica']);
    expect(labels(selectors.selectVisibleBreadcrumbWithoutBlacklisted, false)).toEqual(['Apostas Esportivas']);
    // This selector ignores the flag for the last entry, so futebol stays although the flag is
    // false.
    expect(labels(selectors.selectBreadcrumbWithoutBlacklisted, false)).toEqual(['Apostas Esportivas', 'futebol']);
  });

  it('know the page before the first navigation', () => {
    expect(select(selectors.selectRouterUrl, {})).toBe(location.pathname);
    expect(select(selectors.selectBreadcrumb, {})).toEqual([]);
    // The initial lastBreadcrumb is an empty object, so its path is undefined.
    expect(select(selectors.selectLastBreadcrumbRouterPath, {})).toBeUndefined();
    expect(select(selectors.selectPenultimateBreadcrumb, {})).toBeUndefined();
  });
});
