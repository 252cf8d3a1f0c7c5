import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { EnvironmentHelper } from '@environments/environment-helper';
import { SingleViewType } from '@modules/shared/enums/single-view-type.enum';
import { SportsGroup } from '@modules/shared/models/sports-group';
import { EsportService } from '@modules/shared/services/page/esport.service';
import { PageScrollManagerService } from '@modules/shared/services/page/page-scroll-manager.service';
import { LocalStorageNamespace } from '@modules/shared/services/storage/local-storage-namespace.enum';
import { LocalStorageService } from '@modules/shared/services/storage/local-storage.service';
import { BehaviorSubject } from 'rxjs';
import { MaxSelectedErrorType } from './max-selected-error-type.enum';
import { SelectedSportsViewService } from './selected-sports-view.service';
import { SidebarSportsCheckboxDataControllerService } from './sidebar-sports-checkbox-data-controller.service';
import { SidebarSportsService } from './sidebar-sports.service';

const league = (id: number, prematch: number) => new SportsGroup({ id, count: { live: 0, prematch } });
const TREE = [
  new SportsGroup({
    id: 1,
    children: [
      new SportsGroup({ id: 11, children: [league(7, 60), league(8, 30), new SportsGroup({ id: 9 }), league(10, 11)] }),
    ],
  }),
];

describe('what is ticked in the sidebar', () => {
  const navigate = vi.fn();
  const scrollManager = { preventScroll: vi.fn(), checkIfShouldScroll: vi.fn() };
  const sidebar = { singleViewType: SingleViewType.standard, prematchSportsGroups: TREE };
  const limits = { sportsSidebarMatchesLimit: 100, sportsSidebarLeaguesLimit: 3 };
  let isFromEsport$: BehaviorSubject<boolean>;
  let view: SelectedSportsViewService;
  let service: SidebarSportsCheckboxDataControllerService;
  let errors: MaxSelectedErrorType[];

  beforeEach(() => {
    vi.useFakeTimers({ now: new Date('2026-05-01T12:00:00Z') });
    vi.clearAllMocks();
    isFromEsport$ = new BehaviorSubject(false);
    sidebar.singleViewType = SingleViewType.standard;
    const environment = { ...limits, sportsSidebarMatchesLimitEnabled: true, sportsSidebarLeaguesLimitEnabled: true };
    TestBed.configureTestingModule({
      providers: [
        { provide: EnvironmentHelper, useValue: { environment } },
        { provide: EsportService, useValue: { isFromEsport$ } },
        { provide: PageScrollManagerService, useValue: scrollManager },
        { provide: Router, useValue: { navigate } },
        { provide: SidebarSportsService, useValue: sidebar },
      ],
    });
    view = TestBed.inject(SelectedSportsViewService);
    service = TestBed.inject(SidebarSportsCheckboxDataControllerService);
    errors = [];
    service.getMaxSelectedError().subscribe((error) => errors.push(error));
  });
  afterEach(() => vi.useRealTimers());

  /** The last address, as "path query". */
  const address = () => {
    const [commands, extras] = navigate.mock.lastCall as [string[], { queryParams?: object }?];
    return [commands.join('+'), ...Object.values(extras?.queryParams ?? {})].join(' ');
  };

  it('opens the page of the leagues, region by region in the order of their first tick', () => {
    service.updateSelectedLeaguesIds(12, [5, 4]);
    service.updateSelectedLeaguesIds(11, [7]);
    service.updateSelectedLeaguesIds(12, [6, 4]);
    expect(address()).toBe('/en/pre-matches/+multiple-- 4,6,7');
    service.updateSelectedLeaguesIds(11, [8], true, true);
    expect(address()).toBe('/en/pre-matches/+multiple-- 4,6,7,8');

    const remote = { region: new SportsGroup({ id: 11 }), league: league(8, 1) };
    service.updateSidebarCheckboxesFromRemoteComponent(remote);
    expect(address()).toBe('/en/pre-matches/+multiple-- 4,6,7');
    service.updateSidebarCheckboxesFromRemoteComponent(remote, true, true);
    expect(address()).toBe('/en/pre-matches/+multiple-- 4,6,7,8');
    service.updateSidebarCheckboxesFromRemoteComponent(remote, true, false);
    isFromEsport$.next(true);
    service.updateSelectedLeaguesIds(12, [3]);
    expect(address()).toBe('/en/esport/+multiple-- 3');
    service.updateSelectedLeaguesIds(12, []);
    expect(address()).toBe('/en/esport/');
  });

  it('brings the page to its top some time after the last league', () => {
    service.updateSelectedLeaguesIds(11, [7]);
    vi.advanceTimersByTime(1499);
    service.updateSelectedLeaguesIds(11, [7, 8]);
    vi.advanceTimersByTime(1499);
    expect([scrollManager.preventScroll, scrollManager.checkIfShouldScroll].map((f) => f.mock.calls.length)).toEqual([
      2, 0,
    ]);
    vi.advanceTimersByTime(1);
    expect(scrollManager.checkIfShouldScroll.mock.calls).toEqual([[]]);
  });

  it.each([
    ['room', [7], [8], 0, []],
    ['too many leagues', [4, 5, 6], [8], 0, [MaxSelectedErrorType.leagues]],
    ['a group with too many leagues', [7], [8, 9], 2, [MaxSelectedErrorType.leagues]],
    ['too many matches before too many leagues', [7, 8, 5], [10], 0, [MaxSelectedErrorType.matches]],
  ])('knows about %s', (_, selected, added, extra, expected) => {
    service.updateSelectedLeaguesIds(11, selected);
    expect([service.canAddNewIdToLeaguesIds(added, extra), errors]).toEqual([expected.length === 0, expected]);
  });

  it('forgets the leagues when their page closes, and keeps the matches', () => {
    service.updateSelectedLeaguesIds(11, [7]);
    service.updateSelectedMatchesIds(1, ['a']);
    view.visible.next(true);
    expect(service.getAllSelectedLeaguesIds()).toEqual([7]);
    view.visible.next(false);
    expect(service.getAllSelectedLeaguesIds()).toEqual([]);
    expect(service.getAllSelectedMatchesIds(SingleViewType.standard)).toEqual(['a']);
  });

  it('opens the live matches outside the coming ones, and keeps them on the device', () => {
    service.updateSelectedMatchesIds(1, [5]);
    expect(navigate).not.toHaveBeenCalled();
    service.setIsPrematchView(false);
    service.updateSelectedMatchesIds(4, [9, 8]);
    expect(address()).toBe('/en/live/multiple-- 5,9,8');
    const stored = TestBed.inject(LocalStorageService).getLocalStorage(LocalStorageNamespace.STANDARD_SINGLE_VIEW);
    expect(stored).toEqual({ matches: '5,9,8', last_update: '2026-05-01T12:00:00.000Z' });
  });

  describe('for the view of several matches', () => {
    const box = { setValue: vi.fn() };
    const show = (count: number) => view.setSelectedMatches(Array.from({ length: count }, (_, index) => `${index}`));

    beforeEach(() => {
      sidebar.singleViewType = SingleViewType.multi;
      service.lastSelectedCheckboxFormControl = box;
    });

    it.each([
      ['a tick with room', 9, [1], true, false, true],
      ['a tick without room', 10, [1], true, false, false],
      ['an untick without room', 10, [], false, false, true],
      ['a whole group with room', 7, [1, 2, 3], true, true, true],
      ['a whole group without room', 8, [1, 2, 3], true, true, false],
    ])('handles %s', (_, shown, ids, checked, isWholeGroup, isAllowed) => {
      show(shown);
      service.updateSelectedMatchesIds(1, ids, true, checked, isWholeGroup);
      expect(service.getAllSelectedMatchesIds(SingleViewType.multi)).toEqual(isAllowed ? ids : []);
      expect(errors).toEqual(isAllowed ? [] : [MaxSelectedErrorType.multiSingle]);
      expect(box.setValue.mock.calls).toEqual(isAllowed ? [] : [[false]]);
    });

    it('shows the others when one is closed', () => {
      service.updateSelectedMatchesIds(1, [5, 6]);
      show(10);
      service.removeMultiSingleMatch('5');
      expect(address()).toBe('/en/live/multi-single 6');
      service.removeMultiSingleMatch('6');
      expect(address()).toBe('/en/live/multi-single ');
    });
  });
});
