import { TestBed } from '@angular/core/testing';
import { EnvironmentHelper } from '@environments/environment-helper';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { Store } from '@ngrx/store';
import { BehaviorSubject, firstValueFrom, ReplaySubject } from 'rxjs';
import { EsportService } from './esport.service';
import { LimitedAccessToStreamsService } from './limited-access-to-streams.service';
import { LinkActiveService } from './link-active.service';
import { PageService } from './page.service';

it.each([
  ['live', { betslip: true, left: true, sports: true, results: false }],
  ['my-bets', { betslip: false, left: true, sports: true, results: false }],
  ['settings', { betslip: false, left: true, sports: false, results: false }],
  ['kr-points', { betslip: false, left: false, sports: true, results: false }],
  ['virtual', { betslip: false, left: true, sports: true, results: true }],
  [undefined, { betslip: true, left: true, sports: true, results: false }],
])('the section "%s" has %o beside it', (subPage, expected) => {
  const page = new PageService();
  page.subPage = subPage;
  expect({
    betslip: page.betslipVisible(),
    left: page.leftSidebarVisible(),
    sports: page.sportsgroupVisible(),
    results: page.isResultsCenterOrVirtual(),
  }).toEqual(expected);
});

it.each([
  ['live', false, 'isLiveBettingLinkActive$'],
  ['pre-matches', false, 'isSportsBettingLinkActive$'],
  ['esport', false, 'isEsportLinkActive$'],
  ['live', true, 'isEsportLinkActive$'],
] as const)(
  'in the section "%s" (from e-sport: %s) one link is active: %s',
  async (subPage, isFromEsport, expected) => {
    const isSubPageEsport$ = new BehaviorSubject(subPage === 'esport');
    TestBed.configureTestingModule({
      providers: [
        { provide: Store, useValue: { select: () => new BehaviorSubject(subPage) } },
        { provide: EsportService, useValue: { isFromEsport$: new BehaviorSubject(isFromEsport), isSubPageEsport$ } },
      ],
    });
    const links = TestBed.inject(LinkActiveService);
    const names = [
      'isPlayerBetsLinkActive$',
      'isBOALinkActive$',
      'isLiveBettingLinkActive$',
      'isSportsBettingLinkActive$',
      'isBetbuilderLinkActive$',
      'isEsportLinkActive$',
    ] as const;
    const states = await Promise.all(names.map((name) => firstValueFrom(links[name])));
    expect(names.filter((_, index) => states[index])).toEqual([expected]);
  },
);

it('limits the streams by the country where the app was started', () => {
  const country$ = new ReplaySubject<string>();
  const edition = new EnvironmentHelper();
  const environment = { ...edition.environment, countriesWithLimitedAccessToStreams: ['GB'] };
  TestBed.configureTestingModule({
    providers: [
      { provide: EnvironmentHelper, useValue: { environment } },
      { provide: AuthorizationService, useValue: { getUserCountryIP: () => country$ } },
    ],
  });
  const streams = TestBed.inject(LimitedAccessToStreamsService);
  expect(streams.userHasLimitation).toBe(false);
  country$.next('GB');
  country$.next('BR');
  expect(streams.userHasLimitation).toBe(true);
});
