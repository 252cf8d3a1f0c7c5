/*
 * Checks which part of the offer and which sport the quick menu's service derives from an address.
 * The router and its store state are real, while the tree of sports and the live packages are
 * stubs. `start` goes to the address before it injects the service, so the first tests cover what
 * the service reads on creation, and the last one covers later navigation.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router, Routes } from '@angular/router';
import { SportsGroupsService } from '@modules/core/api/classic/sports-groups.service';
import { MenuLocation } from '@modules/shared/enums/menu-location.enum';
import { SportsGroup } from '@modules/shared/models/sports-group';
import { provideRouterState } from '@store/router-state.providers';
import { firstValueFrom, of, ReplaySubject } from 'rxjs';
import { MobileMenuLiveService } from './mobile-menu-live.service';
import { MobileQuickMenuService } from './mobile-quick-menu.service';

@Component({ template: '' })
class PageComponent {}

/**
 * The wildcard child accepts whatever follows the section. That is why the bare "br" section has
 * to come last in the list: placed first, it would match the other addresses too.
 */
const section = (path: string, subPage?: string): Routes[number] => ({
  path,
  data: { subPage },
  children: [{ path: '**', component: PageComponent }],
});

describe("the quick menu's place in the offer", () => {
  // Replays its latest tree, so the service gets the sports as soon as it subscribes, although
  // they were sent before it existed.
  const tree$ = new ReplaySubject<readonly SportsGroup[]>(1);

  const start = async (address: string) => {
    TestBed.configureTestingModule({
      providers: [
        provideRouter([section('br/pre-jogos', 'pre-matches'), section('br/ao vivo', 'live'), section('br')]),
        provideRouterState(),
        { provide: SportsGroupsService, useValue: { getTreeData: () => tree$ } },
        { provide: MobileMenuLiveService, useValue: { packages: of([]) } },
      ],
    });
    const router = TestBed.inject(Router);
    await router.navigateByUrl(address);
    const menu = TestBed.inject(MobileQuickMenuService);
    // In the order of the expected values below: location, position of the coming sport, id of the
    // live sport.
    const state = async () => [
      menu.location$.value,
      await firstValueFrom(menu.selectedPrematchSportIndex$),
      await firstValueFrom(menu.selectedLiveSportId$),
    ];
    return { menu, state, router };
  };

  // Sport 5 has no coming matches and drops out, which leaves 3, 8 and 10. Sport 10 therefore
  // stands at index 2, not 3.
  beforeEach(() =>
    tree$.next([3, 5, 8, 10].map((id) => new SportsGroup({ id, count: { live: 0, prematch: id === 5 ? 0 : 2 } }))),
  );

  // A second id, such as 77, doesn't count. Sport 99 isn't in the tree and gives null, and so does
  // "todas", which isn't a number.
  it.each([
    ['/br/pre-jogos/futebol/--/10/', MenuLocation.PreMatches, 2, null],
    ['/br/pre-jogos/futebol/brasil/--/10/77/', MenuLocation.PreMatches, 2, null],
    ['/br/pre-jogos/xadrez/--/99/', MenuLocation.PreMatches, null, null],
    ['/br/pre-jogos', MenuLocation.PreMatches, null, null],
    ['/br/ao vivo/única/futebol/--/10/', MenuLocation.Live, null, 10],
    ['/br/ao vivo/única?disciplineId=7', MenuLocation.Live, null, 7],
    ['/br/ao vivo/única?disciplineId=todas', MenuLocation.Live, null, null],
    ['/br/ajuda', null, null, null],
  ])('follows %s', async (address, ...expected) => {
    const { state } = await start(address);
    expect(await state()).toEqual(expected);
  });

  it('keeps the chosen live sport until the user leaves the live matches', async () => {
    const { menu, state, router } = await start('/br/ao vivo');
    menu.changeLiveSport(4);
    // This address names no sport, so the 4 chosen by hand has to survive it.
    await router.navigateByUrl('/br/ao vivo/única');
    expect(await state()).toEqual([MenuLocation.Live, null, 4]);
    await router.navigateByUrl('/br/');
    expect(await state()).toEqual([null, null, null]);
  });
});
