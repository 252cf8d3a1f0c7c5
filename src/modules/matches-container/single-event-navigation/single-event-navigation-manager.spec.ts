/*
 * Runs the manager against a real router, with three nested addresses that stand for the levels of
 * a sports menu. Each test first arrives in a certain way (forward, by the browser's back button
 * or by the breadcrumb) and then reports a list, as a page would. The outcome is read from the
 * router's address or from the mock that opens sports groups.
 */
import { Location } from '@angular/common';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { SportsGroupsApi2Service } from '@modules/core/api-repository/sports-groups-api2.service';
import { NavigationDirectionTypes } from '@modules/shared/enums/navigation-direction-types.enum';
import { AppRoutes } from '@modules/shared/routing/app-route';
import { NavigationDirectionService } from '@modules/shared/services/navigation/navigation-direction.service';
import { provideRouterState } from '@store/router-state.providers';
import { match } from '@testing/offer-records';
import { firstValueFrom, of } from 'rxjs';
import { MatchesDataSelectors } from '../selectors/matches-data-selectors';
import { SingleEventNavigationManager } from './single-event-navigation-manager';

const levels: AppRoutes = [
  { path: '', pathMatch: 'full', children: [] },
  { path: ':text/--/:id', children: [] },
  { path: ':text/:text/--/:no/:id', children: [] },
];
const routes: AppRoutes = [
  { path: 'br/pre-jogos', label: 'Apostas Esportivas', data: { subPage: 'pre-matches' }, children: levels },
];

const TOP = '/br/pre-jogos';
const FOOTBALL = '/br/pre-jogos/futebol/--/1';
const BRAZIL = '/br/pre-jogos/futebol/brasil/--/1/33';

describe('A page with a single entry', () => {
  const openSportsGroupFromAnywhere = vi.fn();
  let router: Router;
  let directions: NavigationDirectionService;
  let manager: SingleEventNavigationManager;

  beforeEach(async () => {
    // The mock is shared by all tests, so calls of an earlier one would otherwise count here.
    openSportsGroupFromAnywhere.mockClear();
    TestBed.configureTestingModule({
      providers: [
        SingleEventNavigationManager,
        provideRouter(routes),
        provideRouterState(),
        { provide: SportsGroupsApi2Service, useValue: { openSportsGroupFromAnywhere } },
        { provide: MatchesDataSelectors, useValue: { getMatchLink: () => of(BRAZIL) } },
      ],
    });
    router = TestBed.inject(Router);
    // No application is bootstrapped here, so the router has to be told to listen to the browser's
    // history. Without this, Location.back() would change the address but start no navigation.
    router.setUpLocationChangeListener();
    directions = TestBed.inject(NavigationDirectionService);
    manager = TestBed.inject(SingleEventNavigationManager);
    // Puts an entry at the bottom of the history, to which the test of the back button returns.
    await router.navigateByUrl(TOP);
  });

  it('opens that entry on the way forward, and keeps the query', async () => {
    await router.navigateByUrl(`${FOOTBALL}?filterByTv=true`);
    manager.checkNavigationForSportsGroups([{ id: 33 }]);
    expect(openSportsGroupFromAnywhere.mock.calls).toEqual([[33, null, { queryParamsHandling: 'preserve' }]]);

    manager.checkNavigationForMatches([match('a')]);
    // The link from the mock has no query, so filterByTv can come only from the current address.
    // The manager doesn't hand out its navigation, hence the waiting.
    await vi.waitFor(() => expect(router.url).toBe(`${BRAZIL}?filterByTv=true`));
  });

  it('is passed over when the browser goes back', async () => {
    await router.navigateByUrl(FOOTBALL);
    await router.navigateByUrl(BRAZIL);
    // The history is now top, football, Brazil. This step leads to football, and the manager has
    // to take the next one to the top by itself.
    TestBed.inject(Location).back();
    await vi.waitFor(() => expect(router.url).toBe(FOOTBALL));
    manager.checkNavigationForSportsGroups([{ id: 33 }]);
    await vi.waitFor(() => expect(router.url).toBe(TOP));
    expect(openSportsGroupFromAnywhere).not.toHaveBeenCalled();
  });

  it('is passed over when the breadcrumb leads back, up to the first entry', async () => {
    directions.setNavigateFromBreadcrumb();
    await router.navigateByUrl(BRAZIL);
    // From Brazil the rounds lead to football and then to the top. In the third round no entry
    // lies above, so the address stays. The direction must remain that of the breadcrumb
    // throughout, or the next round would not go on upwards.
    for (const above of [FOOTBALL, TOP, TOP]) {
      manager.checkNavigationForMatches([match('a')]);
      await vi.waitFor(() => expect(router.url).toBe(above));
      expect(await firstValueFrom(directions.getDirection())).toBe(NavigationDirectionTypes.backByBreadcrumb);
    }
  });

  it('is none with two entries, or with nothing', () => {
    manager.checkNavigationForSportsGroups([{ id: 33 }, { id: 34 }]);
    manager.checkNavigationForSportsGroups([]);
    manager.checkNavigationForMatches([]);
    expect(openSportsGroupFromAnywhere).not.toHaveBeenCalled();
  });
});
