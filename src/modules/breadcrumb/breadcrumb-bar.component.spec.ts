/*
 * Renders the breadcrumb bar over a real router with a small route tree and reads its names,
 * pictures and links from the page. A visit navigates, lets fake time pass and renders again; a
 * press clicks and reports the address it led to. Sports groups come from mocked lookups, which
 * tests delay, fail or leave empty to see what the bar does without names. Matches are fed in
 * through MatchDetailsStorage.
 */
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { SportsGroupsRepository } from '@modules/core/api-repository/sports-groups-repository.service';
import { AppRoutes } from '@modules/shared/routing/app-route';
import { MatchDetailsStorage } from '@modules/shared/services/page/match-details-storage.service';
import { provideRouterState } from '@store/router-state.providers';
import { match } from '@testing/offer-records';
import { EMPTY, Observable, of, Subject, throwError } from 'rxjs';
import { BreadcrumbBarComponent } from './breadcrumb-bar.component';

/**
 * In the paths with parameters, names stand before the '--' and as many ids after it, so a level
 * is a pair: the second name belongs to the second id.
 */
const levels: AppRoutes = [
  { path: '', pathMatch: 'full', children: [] },
  { path: 'recomendações', label: 'Recomendado', children: [] },
  { path: 'multiple--', label: 'Selecionar esportes', children: [] },
  { path: ':text/--/:id', children: [] },
  { path: ':text/:text/--/:no/:id', children: [] },
  { path: ':text/:text/:text/--/:no/:no/:id', children: [] },
  { path: ':text/:text/:text/:text/--/:no/:no/:no/:id', children: [] },
];
/**
 * The subPage sits on a child with an empty path, so it applies to the section's own address as
 * well as to the levels below.
 */
const section = (path: string, label: string, subPage: string, children = levels) => ({
  path,
  label,
  children: [{ path: '', data: { subPage }, children }],
});
const routes: AppRoutes = [
  {
    path: 'br',
    children: [
      { path: '', pathMatch: 'full', children: [] },
      section('pre-jogos', 'Apostas Esportivas', 'pre-matches'),
      section('ao vivo', 'AO-VIVO', 'live'),
      section('betbuilder', 'Bet Builder', 'bet-builder', [...levels, { path: 'match/:id', children: [] }]),
      section('e-sport', 'E-sport', 'esport'),
      section('resultados', 'Resultados', 'virtual', [
        { path: '', pathMatch: 'full', children: [] },
        { path: 'virtual', label: 'Virtuais', children: [] },
      ]),
      section('ajuda', 'Ajuda', 'help', [
        { path: '', pathMatch: 'full', children: [] },
        { path: 'contato', label: 'Contato', children: [{ path: 'enviado', label: 'Enviado', children: [] }] },
      ]),
    ],
  },
  { path: '**', children: [] },
];

const LEAGUE = '/br/pre-jogos/futebol/brasil/liga/--/1/20/300';
/**
 * These differ from the words in the addresses ('Liga do Planalto' against 'liga'), so a test can
 * tell a name that was looked up from one taken from the address.
 */
const names: Readonly<Record<number, string>> = { 1: 'Futebol', 20: 'Brasil', 300: 'Liga do Planalto' };
/**
 * Used for the pictures, not the names: they turn up in the icon name and in the class of the
 * flag.
 */
const labels: Readonly<Record<number, string>> = { 1: 'football', 20: 'brazil', 300: 'planalto' };

describe('BreadcrumbBarComponent', () => {
  // Shared by all tests of this block; beforeEach puts the usual answer back after a test has
  // replaced it.
  const getSportsGroupById = vi.fn<(id: number) => Observable<object>>();
  let fixture: ComponentFixture<BreadcrumbBarComponent>;
  let router: Router;

  beforeEach(() => {
    // Comes before the component is created, so that its timers run on fake time from the start.
    vi.useFakeTimers();
    getSportsGroupById.mockImplementation((id) => of({ id, name: names[id] }));
    const getSportsGroupsByIds = (ids: number[]) => of(ids.map((id) => ({ id, label: labels[id] })));
    TestBed.configureTestingModule({
      providers: [
        provideRouter(routes),
        provideRouterState(),
        { provide: SportsGroupsRepository, useValue: { getSportsGroupById, getSportsGroupsByIds } },
      ],
    });
    router = TestBed.inject(Router);
    fixture = TestBed.createComponent(BreadcrumbBarComponent);
  });

  afterEach(() => vi.useRealTimers());

  // The async form of advancing also lets pending promises finish between timers; without
  // detectChanges the page would still show the former state.
  const settle = async (time = 10) => {
    await vi.advanceTimersByTimeAsync(time);
    fixture.detectChanges();
  };
  const visit = async (address: string) => {
    await router.navigateByUrl(address);
    await settle();
  };
  const find = (selector: string) => [...fixture.nativeElement.querySelectorAll(selector)] as HTMLElement[];
  const shown = () => find('.breadcrumb__name').map((name) => name.textContent);
  // The address is decoded because the router encodes spaces and accents, as in 'ao vivo'.
  const press = async (selector: string, index = 0) => {
    find(selector)[index]!.click();
    await settle(0);
    return decodeURI(router.url);
  };

  it('shows the path by the names and pictures of its sports groups', async () => {
    await visit(LEAGUE);
    expect(shown()).toEqual(['Apostas Esportivas', 'Futebol', 'Brasil', 'Liga do Planalto']);
    expect(find('.breadcrumb__icon zvk-icon').map((icon) => icon.getAttribute('name'))).toEqual(['sports', 'football']);
    // The country and its league both carry the flag of the country.
    expect(find('.sb-icon-flag.brazil')).toHaveLength(2);
    expect(await press('.breadcrumb__icon', 1)).toBe('/br/pre-jogos/futebol/--/1');
    await visit('/br/');
    expect(find('.breadcrumb')).toEqual([]);
  });

  it('shows the present page, however late the names for the former one come', async () => {
    // The lookup stays open while the user moves on to the help page, and answers only then. The
    // late 'Futebol' mustn't replace 'Ajuda'.
    const late = new Subject<object>();
    getSportsGroupById.mockImplementation((id) => (id === 1 ? late : throwError(() => new Error('502'))));
    await visit('/br/pre-jogos/futebol/--/1');
    await visit('/br/ajuda');
    late.next({ id: 1, name: 'Futebol' });
    late.complete();
    await settle(1000);
    expect(shown()).toEqual(['Ajuda']);

    // Two ways of getting no name: the lookup for 1 never answers, the one for 2 fails. In both
    // cases the bar falls back on the word in the address, 'golfe' and 'tenis'.
    getSportsGroupById.mockImplementation((id) => (id === 1 ? new Subject() : throwError(() => new Error('502'))));
    await visit('/br/pre-jogos/tenis/--/2');
    expect(shown()).toEqual(['Apostas Esportivas', 'tenis']);
    await visit('/br/pre-jogos/golfe/--/1');
    await settle(500);
    expect(shown()).toEqual(['Apostas Esportivas', 'golfe']);
  });

  it('names the open match after its teams', async () => {
    await visit('/br/ao vivo/futebol/ipe-vs-caju/--/1/m:5');
    expect(shown()).toEqual(['AO-VIVO', 'Futebol', 'Futebol']);
    await visit('/br/ao vivo/futebol/brasil/ipe-vs-caju/--/1/20/m:5');
    // The id equals the last one in the address. Once the match is there, its teams name the last
    // entry.
    TestBed.inject(MatchDetailsStorage).match$.next(match('m:5', { home: ['Ipê'], away: ['Caju'] }));
    await settle();
    expect(shown()).toEqual(['AO-VIVO', 'Futebol', 'Brasil', 'Ipê Caju']);
  });

  // Going back takes away one name together with its id: 'futebol/brasil/liga/--/1/20/300' becomes
  // 'futebol/brasil/--/1/20'. From a sport the step leads to the section, except in 'ao vivo',
  // where it leads to '/br'. The query of the 'multiple--' page is dropped.
  it.each([
    ['/br/ajuda', '/br'],
    ['/br/ajuda/contato/enviado', '/br/ajuda/contato'],
    ['/br/pre-jogos/recomendações', '/br/pre-jogos'],
    ['/br/pre-jogos/futebol/--/1', '/br/pre-jogos'],
    [LEAGUE, '/br/pre-jogos/futebol/brasil/--/1/20'],
    ['/br/pre-jogos/multiple--?leagues=300,301', '/br/pre-jogos'],
    ['/br/ao vivo/futebol/--/1', '/br'],
    ['/br/ao vivo/futebol/brasil/--/1/20', '/br/ao vivo/futebol/--/1'],
    ['/br/betbuilder/futebol/--/1', '/br/betbuilder'],
    ['/br/resultados/virtual', '/br/resultados'],
  ])('leads back from %s to %s', async (address, target) => {
    // Completes without a value, so the way back has to be found without any looked-up name.
    getSportsGroupById.mockReturnValue(EMPTY);
    await visit(address);
    expect(await press('.breadcrumb__back')).toBe(target);
  });

  it('keeps the path of the league above a match of the bet builder', async () => {
    // This visit matters: the address of the match holds no league, so the path can only come from
    // the page before.
    await visit(LEAGUE);
    TestBed.inject(MatchDetailsStorage).match$.next(match('m:5'));
    await visit('/br/betbuilder/match/m:5');
    expect(shown()).toEqual(['Bet Builder', 'Futebol', 'Brasil', 'Liga do Planalto']);
    // Back leads to the league under 'pre-jogos', where the user was, not to one under
    // 'betbuilder'.
    expect(await press('.breadcrumb__back')).toBe(LEAGUE);
  });

  it('leads a user who came from the e-sport section back there', async () => {
    // The query decides here: the section in the address is 'pre-jogos', yet the first entry reads
    // 'e-sport', and the sport's id moves into disciplineId.
    await visit('/br/pre-jogos/futebol/--/1?fromEsport=true');
    expect(shown()).toEqual(['e-sport', 'Futebol']);
    expect(await press('.breadcrumb__icon', 1)).toBe('/br/e-sport?disciplineId=1');
  });

  it('opens only groups that exist, and none after the user has gone elsewhere', async () => {
    await visit(LEAGUE);
    const lookup = new Subject<object>();
    // Set after the visit, whose own lookups would otherwise use up these two answers. The first
    // press gets the failure, the second the open lookup.
    getSportsGroupById.mockReturnValueOnce(throwError(() => new Error('404'))).mockReturnValueOnce(lookup);
    expect(await press('.breadcrumb__icon', 2)).toBe(LEAGUE);
    await press('.breadcrumb__icon', 2);
    await visit('/br/ajuda');
    // The group does exist, but the answer arrives after the user has left, so it must no longer
    // navigate.
    lookup.next({ id: 20 });
    await settle();
    expect(router.url).toBe('/br/ajuda');
  });
});
