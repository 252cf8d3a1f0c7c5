import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { MenuLocation } from '@modules/shared/enums/menu-location.enum';
import { AppRoutes } from '@modules/shared/routing/app-route';
import { provideRouterState } from '@store/router-state.providers';
import { SportsGroupsMobileTopbarCommon } from './sports-groups-mobile-topbar-common';

const section = (path: string, subPage: string): AppRoutes[number] => ({
  path,
  data: { subPage },
  children: [{ path: '**', children: [] }],
});

describe('SportsGroupsMobileTopbarCommon', () => {
  it('tells which sport or region the address names', async () => {
    TestBed.configureTestingModule({
      providers: [
        SportsGroupsMobileTopbarCommon,
        provideRouterState(),
        provideRouter([section('pre', 'pre-matches'), section('live', 'live'), section('esport', 'esport')]),
      ],
    });
    const topbar = TestBed.inject(SportsGroupsMobileTopbarCommon);
    const seen: { pre: unknown[]; live: unknown[]; region: unknown[] } = { pre: [], live: [], region: [] };
    topbar.getActiveDisciplineIdFromUrl().subscribe((id) => seen.pre.push(id));
    topbar.getActiveLiveDisciplineIdFromQueryParams().subscribe((id) => seen.live.push(id));
    topbar.getActiveLiveRegionLabelFromQueryParams().subscribe((label) => seen.region.push(label));

    const addresses = ['/live?disciplineId=7&regionLabel=brazil', '/live?a=1', '/esport', '/pre', '/pre/2026/--/12/3'];
    for (const address of addresses) {
      await TestBed.inject(Router).navigateByUrl(address);
    }
    expect(seen).toEqual({
      pre: [null, 12],
      live: [null, 7, null, null, null],
      region: [null, 'brazil', null, null, null],
    });
  });

  it.each<[string, MenuLocation | null, boolean, string | undefined]>([
    ['promotions', MenuLocation.Live, true, 'Popular'],
    ['pre-matches', MenuLocation.PreMatches, false, 'Pre'],
    ['pre-matches', MenuLocation.PreMatches, true, 'Promoted'],
    ['live', MenuLocation.Live, true, 'Live'],
    ['live', MenuLocation.Esport, false, undefined],
    ['live', MenuLocation.Esport, true, 'Promoted'],
  ])('on %s, with the menu at %s and promoted leagues %s, the strip is %s', (subPage, location, isActive, type) => {
    expect(SportsGroupsMobileTopbarCommon.getSportsGroupsMobileTopbarType(subPage, location, isActive)).toBe(type);
  });
});
