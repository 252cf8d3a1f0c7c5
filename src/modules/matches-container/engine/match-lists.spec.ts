import { Type } from '@angular/core';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap, Params, provideRouter } from '@angular/router';
import { BetslipSelectionsApi2Service } from '@modules/betslip/services/picks/betslip-selections-api2.service';
import { FullPackageApi2 } from '@modules/core/api-providers/full-package-api2';
import { MatchesRepository } from '@modules/core/api-repository/matches-repository.service';
import { SportsGroupsRepository } from '@modules/core/api-repository/sports-groups-repository.service';
import { RateService } from '@modules/core/api/rate/rate.service';
import { RecommendationsShared } from '@modules/core/recommendations/recommendations-shared.service';
import { WebsocketRepository } from '@modules/core/websocket-client/websocket-repository.service';
import { PlayerBetsService } from '@modules/player-bets/player-bets.service';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { MatchStatsApi2 } from '@modules/shared/models/match-stats-api2';
import { CmsService } from '@modules/shared/services/cms/cms.service';
import { MobileIsMatchesService } from '@modules/shared/services/page/mobile-is-matches.service';
import { provideRouterState } from '@store/router-state.providers';
import { FakeOfferSocket } from '@testing/fake-offer-socket';
import { match, statistics } from '@testing/offer-records';
import { provideUser } from '@testing/test-user';
import { BehaviorSubject, firstValueFrom, NEVER, of, Subject, throwError } from 'rxjs';
import { LiveConferenceContainerComponent } from '../live-conference/live-conference-container.component';
import { LiveConferenceUpdaterContainer } from '../live-conference/live-conference-updater-container.service';
import { PrematchesListContainerComponent } from '../prematches-list/prematches-list-container.component';
import { SelectedSportsViewContainerComponent } from '../selected-sports-view/selected-sports-view-container.component';

const NOW = new Date('2026-05-01T12:00:00Z');

const packageOf = (...matches: readonly MatchApi2[]): FullPackageApi2 => ({ matches, markets: [], marketsDesc: [] });

const inLeague = (id: string, league: number, isLive = false) =>
  match(id, { sports_groups_ids: [1, 20, league], state: { is_live: isLive, is_pre: !isLive } });

describe('The lists of matches', () => {
  let queryParams: BehaviorSubject<Params>;
  let repository: Record<
    | 'getLiveConferenceFullPackage'
    | 'getPrematchesViewFullPackage'
    | 'getPrematchesViewFiltered'
    | 'getMatchesStatisticsByMatchesIds',
    ReturnType<typeof vi.fn>
  >;
  let fixture: ComponentFixture<unknown>;

  beforeEach(() => {
    vi.useFakeTimers({ now: NOW });
    queryParams = new BehaviorSubject<Params>({});
    const ofLeagues = ([id]: readonly number[]) => of(packageOf(inLeague(`m${id}`, id!)));
    repository = {
      getLiveConferenceFullPackage: vi.fn(() => of(packageOf(inLeague('a', 1, true), inLeague('b', 1, true)))),
      getPrematchesViewFullPackage: vi.fn(ofLeagues),
      getPrematchesViewFiltered: vi.fn(ofLeagues),
      getMatchesStatisticsByMatchesIds: vi.fn((ids: string[]) => of(ids.map((id) => statistics(id)))),
    };
    const socket = Object.assign(new FakeOfferSocket(), { reopened$: NEVER, closed$: NEVER });
    const recommendations = {
      leaguesRecommended$: of([]),
      generalLeaguesRecommended$: of([]),
      eventsRecommended$: of([]),
    };
    const noParams$ = of(convertToParamMap({}));
    TestBed.configureTestingModule({
      providers: [
        provideRouter([]),
        provideRouterState(),
        { provide: ActivatedRoute, useValue: { queryParams, queryParamMap: noParams$, paramMap: noParams$ } },
        { provide: WebsocketRepository, useValue: socket },
        { provide: MatchesRepository, useValue: repository },
        { provide: SportsGroupsRepository, useValue: { primaryColumnConfigsForAllDisciplines$: of([]) } },
        { provide: RecommendationsShared, useValue: recommendations },
        { provide: CmsService, useValue: { seoExtra$: NEVER, getEsports: () => NEVER } },
        { provide: RateService, useValue: { type: of('decimal') } },
        { provide: BetslipSelectionsApi2Service, useValue: { getActiveSelections: () => of([]) } },
        provideUser(),
      ],
    });
  });
  afterEach(() => {
    TestBed.resetTestingModule();
    vi.useRealTimers();
  });

  function open(list: Type<unknown>, inputs: object = {}): void {
    fixture = TestBed.createComponent(list);
    change(inputs);
  }

  function change(inputs: object): void {
    Object.entries(inputs).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
    fixture.detectChanges();
  }

  /** The home sides of the rows, or what stands in their place. */
  function shown(): string {
    fixture.detectChanges();
    const element = fixture.nativeElement as HTMLElement;
    const names = [...element.querySelectorAll('.single-game-participants__entry:first-child')];
    return names.length > 0 ? names.map(({ textContent }) => textContent).join(' ') : element.textContent.trim();
  }

  it.each<[Params, Date | null, boolean]>([
    [{ filterByMatchTime: '3' }, new Date('2026-05-01T15:00:00Z'), false],
    [{ filterByTv: 'true' }, null, true],
    [{ filterByMatchTime: 'abc', filterByTv: 'true' }, null, true],
  ])('ask for the coming matches that the address wants: %j', (params, dateTo, hasTv) => {
    queryParams.next(params);
    open(PrematchesListContainerComponent, { selectedLeagueId: 7 });
    expect(repository.getPrematchesViewFiltered.mock.calls).toEqual([[[7], null, dateTo, hasTv]]);
    queryParams.next({ page: 2, filterByMatchTime: 'abc' });
    expect(repository.getPrematchesViewFullPackage.mock.calls).toEqual([[[7]]]);
  });

  it('never show one league under the address of another', () => {
    open(PrematchesListContainerComponent, { selectedLeagueId: NaN });
    expect([shown(), repository.getPrematchesViewFullPackage.mock.calls]).toEqual(['A list está vazia', []]);
    change({ selectedLeagueId: 7 });
    expect(shown()).toBe('Casa m7');

    const answer = new Subject<FullPackageApi2>();
    repository.getPrematchesViewFullPackage.mockReturnValueOnce(answer);
    change({ selectedLeagueId: 8 });
    expect(shown()).toBe('');
    answer.error(new Error());
    expect(shown()).toContain('Não foi possível carregar os jogos.');
    change({ selectedLeagueId: 9 });
    vi.advanceTimersByTime(250);
    expect(shown()).toBe('Casa m9');
  });

  it('keep the chosen leagues while none are given, and follow the statistics of all their matches', () => {
    const checkPlayerBets = vi.spyOn(TestBed.inject(PlayerBetsService), 'checkIsPlayerBetAvailableForSingleLeague');
    open(SelectedSportsViewContainerComponent, { selectedLeaguesIds: [7] });
    expect(shown()).toBe('Casa m7');
    expect(repository.getMatchesStatisticsByMatchesIds.mock.calls.map(([ids]) => ids)).toEqual([['m7']]);
    change({ selectedLeaguesIds: [] });
    change({ selectedLeaguesIds: undefined });
    expect([shown(), repository.getPrematchesViewFullPackage.mock.calls.length]).toEqual(['Casa m7', 1]);
    expect(checkPlayerBets.mock.calls).toEqual([[[7]], [[]], [undefined]]);
    change({ selectedMatchesIds: ['m8'] });
    expect(shown()).toBe('');
  });

  it('say so when what the address newly asks for can’t load, and keep a list that is still the right one', () => {
    open(SelectedSportsViewContainerComponent, { selectedLeaguesIds: [7] });
    repository.getPrematchesViewFullPackage.mockReturnValueOnce(throwError(() => new Error('offline')));
    queryParams.next({ searchMatchesModal: 'true' });
    expect(shown()).toBe('Casa m7');

    repository.getPrematchesViewFullPackage.mockReturnValueOnce(throwError(() => new Error('offline')));
    change({ selectedLeaguesIds: [8] });
    expect(shown()).toContain('Não foi possível carregar os jogos.');
    const answer = new Subject<FullPackageApi2>();
    repository.getPrematchesViewFullPackage.mockReturnValueOnce(answer);
    vi.advanceTimersByTime(2000);
    fixture.nativeElement.querySelector('load-failed button').click();
    expect(shown()).toBe('');
    of(packageOf(inLeague('m8', 8))).subscribe(answer);
    expect(shown()).toBe('Casa m8');

    repository.getPrematchesViewFiltered.mockReturnValueOnce(throwError(() => new Error('offline')));
    queryParams.next({ filterByMatchTime: '3' });
    expect(shown()).toContain('Não foi possível carregar os jogos.');
    change({ selectedLeaguesIds: [] });
    expect(shown()).toBe('Casa m8');
  });

  it('are empty, not loading, when they begin without leagues', () => {
    open(SelectedSportsViewContainerComponent, { selectedLeaguesIds: [] });
    vi.advanceTimersByTime(1000);
    expect([shown(), fixture.nativeElement.querySelector('[role=status]')]).toEqual(['', null]);
    change({ selectedLeaguesIds: [7] });
    vi.advanceTimersByTime(1000);
    expect(shown()).toBe('Casa m7');
  });

  it('share what the live conference began with, until it closes', async () => {
    const { matches$, matchStats$ } = TestBed.inject(LiveConferenceUpdaterContainer);
    const ids: unknown[] = [];
    matches$.subscribe((matches) => ids.push(matches && matches.map(({ id }) => id)));
    open(LiveConferenceContainerComponent, { selectedMatchesIds: ['b'] });
    expect(shown()).toBe('Casa b');
    change({ selectedMatchesIds: [] });
    expect(shown()).toBe('Casa a Casa b');
    expect((await firstValueFrom(matchStats$)).map(({ matchId }: MatchStatsApi2) => matchId)).toEqual(['a', 'b']);

    const isListActive = () => firstValueFrom(TestBed.inject(MobileIsMatchesService).isMatchesListActive$);
    expect(await isListActive()).toBe(true);
    fixture.destroy();
    expect([ids, await isListActive()]).toEqual([[['a', 'b'], null], false]);
  });
});
