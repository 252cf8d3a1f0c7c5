/*
 * Runs the header service against a real router and router state, with a stubbed tree of groups
 * fed by hand. The test moves through four pages and arrivals in a fixed order and reads the
 * header's class attribute after each. Every step builds on the one before, so the steps can't be
 * reordered.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { EnvironmentHelper } from '@environments/environment-helper';
import { CLASSIC_OFFER } from '@modules/core/api/classic-offer';
import { SportsGroup } from '@modules/shared/models/sports-group';
import { AppRoutes } from '@modules/shared/routing/app-route';
import { provideRouterState } from '@store/router-state.providers';
import { BehaviorSubject } from 'rxjs';
import { HeaderManagerService } from './header-manager.service';

const routes: AppRoutes = [
  { path: 'br', children: [] },
  { path: 'br/ajuda', label: 'Ajuda', data: { subPage: 'help' }, children: [] },
  { path: 'br/jogos', label: 'Jogos', data: { subPage: 'live' }, children: [{ path: ':text/--/:id', children: [] }] },
];

it('names the page in the classes of a header that holds the carousel', async () => {
  const tree$ = new BehaviorSubject<readonly SportsGroup[]>([]);
  // The header has to stand in the document before the service is injected, because the service
  // looks for it once, while it is being built.
  document.body.innerHTML = '<header class="is-moved"></header>';
  const environmentHelper = new EnvironmentHelper();
  Object.assign(environmentHelper, {
    environment: { ...environmentHelper.environment, carouselLocation: 'headerComponent' },
  });
  TestBed.configureTestingModule({
    providers: [
      provideRouter(routes),
      provideRouterState(),
      { provide: EnvironmentHelper, useValue: environmentHelper },
      { provide: CLASSIC_OFFER, useValue: { sportsGroups: { getFlattenedData: () => tree$ } } },
    ],
  });
  TestBed.inject(HeaderManagerService);

  // The returned text is the whole class attribute, so the patterns can also check the order of
  // the classes.
  const classesOn = async (url: string): Promise<string> => {
    await TestBed.inject(Router).navigateByUrl(url);
    return document.querySelector('header')!.className;
  };
  // The number is drawn at random, hence the range. The match from the very start shows that
  // "is-moved" is gone: the service overwrites the attribute.
  expect(await classesOn('/br/ajuda')).toMatch(/^subpage background-default-[1-4] background-help$/);
  expect(await classesOn('/br/jogos/futebol/--/1')).toMatch(/background-live$/);
  // The open address holds only id 1, so "football" is added to the classes already there and
  // "tennis" is not.
  tree$.next([new SportsGroup({ id: 1, label: 'football' }), new SportsGroup({ id: 2, label: 'tennis' })]);
  expect(document.querySelector('header')!.className).toMatch(/background-live football$/);
  expect(await classesOn('/br')).toBe('');
});
