/*
 * Renders the menu with a real router and store and replaces the sources of offer data: sports,
 * live sports and recommendations. openPage sets up one address and has to run first in each test,
 * because the other helpers read the component it creates. After that, entries, active and press
 * look at the list and act on it by its visible text.
 */
import { Component } from '@angular/core';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { SportsGroupsService } from '@modules/core/api/classic/sports-groups.service';
import { MyBetsService } from '@modules/core/api/my-bets/my-bets.service';
import { RecommendationsShared } from '@modules/core/recommendations/recommendations-shared.service';
import { SportsGroup } from '@modules/shared/models/sports-group';
import { PageScrollManagerService } from '@modules/shared/services/page/page-scroll-manager.service';
import { SelectedSportsViewService } from '@modules/sidebar-sports/selected-sports-view.service';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { Store } from '@ngrx/store';
import { provideRouterState } from '@store/router-state.providers';
import { Breadcrumb, initialRouterState, RouterState } from '@store/router/router-state';
import { routesRecognized } from '@store/router/router.reducer';
import { BehaviorSubject, of } from 'rxjs';
import { MobileAppQuickMenuComponent } from './mobile-app-quick-menu.component';
import { MobileMenuLiveService } from './mobile-menu-live.service';

@Component({ template: '' })
class PageComponent {}

describe('the quick menu', () => {
  const group = (id: number, name: string, prematch: number, children?: SportsGroup[]) =>
    new SportsGroup({ id, name, label: name.toLowerCase(), count: { live: 0, prematch }, children });
  // A league, its region and its sport are nested in each other, so the ids 10, 20 and 30 form one
  // path.
  const league = group(30, 'Série A', 2);
  const region = group(20, 'Brasil', 2, [league]);
  const football = group(10, 'Futebol', 2, [region]);
  // Xadrez has a prematch count of 0 and must not show up among the sports.
  const sports = [football, group(11, 'Xadrez', 0), group(12, 'Tênis', 1)];
  const live = { sportsGroup: group(12, 'Tênis', 1) };

  let menu: ComponentFixture<MobileAppQuickMenuComponent>;

  // The address goes to the router and, split into parts, to the store: '/br/ajuda' becomes ['br',
  // 'ajuda']. The menu needs both, as its links follow the router and its breadcrumb and subpage
  // come from the store.
  const openPage = async (address: string, page: Partial<RouterState> = {}) => {
    TestBed.configureTestingModule({
      providers: [
        provideRouter([{ path: '**', component: PageComponent }]),
        provideRouterState(),
        { provide: MobileMenuLiveService, useValue: { packages: new BehaviorSubject([live]) } },
        {
          provide: SportsGroupsService,
          useValue: {
            getTreeData: () => of(sports),
            getFlattenedData: () => of([football, region, league]),
            getLinkToSportsGroupFromAnywhere: (id: number) => of(`/br/pre-jogos/--/${id}`),
          },
        },
        {
          provide: RecommendationsShared,
          useValue: { resolvedGeneralRecommended$: of([{ league: { id: 99 } }, { league: { id: 30 } }]) },
        },
      ],
    });
    await TestBed.inject(Router).navigateByUrl(address);
    const state = { ...initialRouterState, urlParts: address.slice(1).split('/'), ...page };
    // Dispatched before the component is created, so its first reading already finds this page.
    TestBed.inject(Store).dispatch(routesRecognized({ state, navigationId: 1 }));
    menu = TestBed.createComponent(MobileAppQuickMenuComponent);
  };
  const entries = (list = '.mobile-quick-menu'): HTMLElement[] => {
    // Change detection runs on each call, so a caller sees the state after the last press.
    menu.detectChanges();
    return [...(menu.nativeElement as HTMLElement).querySelectorAll<HTMLElement>(`${list} li`)];
  };
  const text = (entry: HTMLElement) => entry.textContent.replace(/\s+/g, ' ').trim();
  const active = () =>
    entries()
      .filter((entry) => entry.classList.contains('is-active'))
      .map(text);
  // An unknown name makes no click and raises no error; only the expectations after it would
  // notice.
  const press = (name: string) =>
    entries()
      .find((entry) => text(entry) === name)
      ?.querySelector<HTMLElement>('a, button')
      ?.click();

  it('leads to common pages while the user is outside the offer', async () => {
    await openPage('/br/ajuda');
    const fixed = ['Cassino', 'Cassino ao Vivo', 'esportes', 'ao vivo', 'recomendado'];
    const pages = ['promoções', 'depósito', 'Termos e condições', 'ajuda'];
    expect(entries().map(text)).toEqual([...fixed, ...pages]);
    // RouterLinkActive sets its class in a later microtask, so the highlight has to be waited for.
    await vi.waitFor(() => expect(active()).toEqual(['ajuda']));

    TestBed.inject(AuthorizationService).isLoggedIn.next(true);
    TestBed.inject(MyBetsService).earlyCashoutCount$.next(2);
    expect(entries().map(text)).toContain('minhas apostas Cash-out');
  });

  it('shows the sports with coming matches, or the recommended leagues once they are chosen', async () => {
    await openPage('/br/pre-jogos/tenis/--/12/', { subPage: 'pre-matches' });
    // The first five entries are the fixed ones, so the slice leaves just the sports.
    expect(entries().slice(5).map(text)).toEqual(['Futebol', 'Tênis']);
    expect(active()).toEqual(['esportes', 'Tênis']);

    press('recomendado');
    // League 99 is recommended but isn't in the flattened data, so only 30 reaches the address.
    expect(TestBed.inject(Router).currentNavigation()?.initialUrl.queryParams).toEqual({ leagues: '30' });
    expect(active()).toEqual(['recomendado']);
    press('Série A');
    expect(active()).toEqual(['recomendado', 'Série A']);

    const { visible } = TestBed.inject(SelectedSportsViewService);
    // The press made the choice without touching visible. Only a change of that source sets the
    // choice anew, so visible goes to true and is read before false can end it.
    visible.next(true);
    expect(active()).toContain('recomendado');
    visible.next(false);
    expect(active()).toContain('esportes');
  });

  it('opens the live matches of a sport from their top', async () => {
    await openPage('/br/ao vivo', { subPage: 'live' });
    const scrollToTop = vi.spyOn(TestBed.inject(PageScrollManagerService), 'scrollToTop').mockReturnValue();
    press('Tênis');
    expect(active()).toEqual(['ao vivo', 'Tênis']);
    expect(scrollToTop).toHaveBeenCalledWith('auto');
  });

  it("shows the way to a league's page without changing the page's own breadcrumb", async () => {
    const step = (label: string, ...routerParams: string[]): Breadcrumb => ({
      label,
      routerPath: '/br/pre-jogos/',
      routerParams,
      visible: true,
    });
    const breadcrumb = [
      step('Apostas Esportivas'),
      step('futebol', '10', 'futebol'),
      step('brasil', '10', '20', 'futebol', 'brasil'),
      step('serie-a', '10', '20', '30', 'futebol', 'brasil', 'serie-a'),
    ];
    // A copy is needed, because comparing the breadcrumb with itself would pass even after a
    // change to it.
    const kept = structuredClone(breadcrumb);
    await openPage('/br/pre-jogos/futebol/brasil/serie-a/--/10/20/30', {
      subPage: 'pre-matches',
      breadcrumb,
      isLastBreadcrumbVisible: true,
    });
    // The empty text belongs to the entry that folds the path. The names come with capitals and
    // accents from the offer data, not from labels such as 'serie-a', and the first step is left
    // out.
    expect(entries('.is-expanded').map(text)).toEqual(['', 'Futebol', 'Brasil', 'Série A']);
    expect(breadcrumb).toEqual(kept);

    const navigate = vi.spyOn(TestBed.inject(Router), 'navigate').mockResolvedValue(true);
    press('Brasil');
    // Of the params 10, 20, futebol and brasil, the names go before '--' and the ids after it.
    expect(navigate).toHaveBeenCalledWith(['/br/pre-jogos/', 'futebol', 'brasil', '--', '10', '20']);
    press('');
    expect(entries('.breadcrumb').map(text)).toEqual(['']);
  });
});
