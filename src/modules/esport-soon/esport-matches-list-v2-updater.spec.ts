import { TestBed } from '@angular/core/testing';
import { FullPackageApi2 } from '@modules/core/api-providers/full-package-api2';
import { MatchesRepository } from '@modules/core/api-repository/matches-repository.service';
import { Loader } from '@modules/core/loading/loader';
import { DataStorage } from '@modules/matches-container/updaters/data-storage';
import { pluck } from '@modules/shared/helpers/pure-utils';
import { EsportsData, EsportService } from '@modules/shared/services/page/esport.service';
import { market, match } from '@testing/offer-records';
import { EMPTY, map, Observable, of } from 'rxjs';
import { EsportMatchesListV2Updater } from './esport-matches-list-v2-updater';

const live = match('live', { state: { is_live: true, is_pre: false } });
const coming = match('coming', { state: { is_live: false, is_pre: true } });
const packageOf = (...matches: (typeof live)[]) =>
  of({ matches, markets: matches.map(({ id }) => market(`of ${id}`, id, [1.5])), marketsDesc: [] });

it.each<[string, Observable<EsportsData>, string[]]>([
  ['games', of({ esports: [{ sportId: 61 }, { sportId: 62 }] }), ['live', 'coming']],
  ['no games', of({ esports: [] }), []],
  ['no word of games', EMPTY, []],
])('holds each match once where the editors name %s', (_, data$, expected) => {
  const repository = {
    getLiveConferenceFilteredFullPackage: vi.fn(() => packageOf(live)),
    getPrematchesViewFullPackage: vi.fn(() => packageOf(coming, live)),
  };
  const storage = {
    subscribeMatchesBy: vi.fn(),
    setAddMarketFilter: vi.fn(),
    setupFromPackages: vi.fn(),
    init: vi.fn(),
  };
  TestBed.configureTestingModule({
    providers: [
      EsportMatchesListV2Updater,
      { provide: MatchesRepository, useValue: repository },
      { provide: DataStorage, useValue: storage },
      { provide: Loader, useValue: { followWithChannels: (request: () => unknown) => request() } },
      {
        provide: EsportService,
        useValue: { getDisciplinesIds: () => data$.pipe(map(({ esports }) => pluck(esports, 'sportId'))) },
      },
    ],
  });
  TestBed.inject(EsportMatchesListV2Updater).init();
  const packages: FullPackageApi2[] = [];
  (storage.setupFromPackages.mock.lastCall![0] as Observable<FullPackageApi2>).subscribe((one) => packages.push(one));
  expect(packages.map(({ matches }) => pluck(matches, 'id'))).toEqual([expected]);
  expect(repository.getPrematchesViewFullPackage.mock.calls).toEqual(expected.length > 0 ? [[[61, 62]]] : []);
});
