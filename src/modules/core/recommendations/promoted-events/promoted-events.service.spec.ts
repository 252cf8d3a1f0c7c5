import { TestBed } from '@angular/core/testing';
import { Match } from '@modules/shared/models/match';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { SportsGroup } from '@modules/shared/models/sports-group';
import { SportsGroupWithCountApi2 } from '@modules/shared/models/sports-group-with-count-api2';
import { EsportService } from '@modules/shared/services/page/esport.service';
import { firstValueFrom, of } from 'rxjs';
import { MatchesService } from '../../api/classic/matches.service';
import { SportsGroupsService } from '../../api/classic/sports-groups.service';
import { RecommendationsShared } from '../recommendations-shared.service';
import { RecommendedCompetition } from '../recommended-competition';
import { ClassicPromotedEventsService } from './classic-promoted-events.service';
import { PromotedEventsService } from './promoted-events.service';

const group = (id: number, prematch: number, children: SportsGroup[] = []) =>
  new SportsGroup({ id, count: { live: 0, prematch }, children });
const TREE = [
  group(1, 5, [group(11, 1, [group(7, 1), group(9, 1)]), group(12, 1, [group(7, 1)])]),
  group(2, 0, [group(21, 0, [group(8, 0)])]),
  group(3, 1, [group(31, 1, [group(5, 1)])]),
];

const NOW = '2026-05-01T12:00:00Z';
const MATCHES: Record<string, Partial<Match>> = {
  begun: { date: NOW },
  7001: { date: NOW, isLive: true, sportsGroups: [group(1, 1)] },
  soon: { date: '2026-05-01T12:00:01Z', sportsGroups: [group(3, 1)] },
  empty: {},
};

describe('promoted events', () => {
  let service: PromotedEventsService;
  let classic: ClassicPromotedEventsService;

  beforeEach(() => {
    vi.useFakeTimers({ now: new Date(NOW) });
    const recommended = [
      new RecommendedCompetition({ id: 'm:7001' } as MatchApi2, null, ''),
      new RecommendedCompetition(null, new SportsGroupWithCountApi2(7, '', null, null, 1, ''), ''),
    ];
    const getMatchById = async (id: number | string) => {
      const match = MATCHES[id];
      if (!match) {
        throw new Error('unknown');
      }
      return match;
    };
    TestBed.configureTestingModule({
      providers: [
        {
          provide: RecommendationsShared,
          useValue: {
            resolvedGeneralRecommended$: of(recommended),
            generalRecommended$: of({ leagues: [7, 70], matches: ['m:7001', 'm:1'] }),
          },
        },
        { provide: EsportService, useValue: {} },
        { provide: SportsGroupsService, useValue: { getTreeData: () => of(TREE) } },
        { provide: MatchesService, useValue: { getMatchById } },
      ],
    });
    service = TestBed.inject(PromotedEventsService);
    classic = TestBed.inject(ClassicPromotedEventsService);
  });
  afterEach(() => vi.useRealTimers());

  it('come from the recommendations, and are found in the first-generation offer', async () => {
    expect(await firstValueFrom(service.getEvents())).toEqual({ leagueId: [7], eventId: [7001] });
    expect(await firstValueFrom(service.getEventsByIds())).toEqual({ leagueId: [7, 70], eventId: [7001, 1] });
    const [leagues, matches] = await firstValueFrom(classic.getRecommended());
    expect(leagues).toEqual([{ sport: TREE[0], region: TREE[0]!.children![1], league: group(7, 1) }]);
    expect(matches).toEqual([MATCHES[7001]]);
  });

  it.each([
    [undefined, [7, 9, 7, 5]],
    [[3, 2], [5]],
    [[], []],
  ])('have leagues of the sports %j', async (sportIds, ids) => {
    const leagues = await firstValueFrom(classic.getLeagues({ leagueId: [7, 8, 9, 7, 5], eventId: [] }, sportIds));
    expect(leagues.map(({ league }) => league.id)).toEqual(ids);
  });

  it('have matches that are live or to come, or none when one cannot be loaded', async () => {
    const find = (eventId: string[], sportIds?: number[]) =>
      firstValueFrom(classic.getMatches({ leagueId: [], eventId }, sportIds));
    expect(await find(['soon', 'begun', 'empty', '7001'])).toEqual([MATCHES['soon'], MATCHES[7001]]);
    expect(await find(['soon', '7001'], [1])).toEqual([MATCHES[7001]]);
    await expect(find(['soon', 'gone'])).rejects.toThrow('unknown');
  });

  it('can be put together by editors', () => {
    expect(service.transformEventsInput([{ leagueId: 5 }, { eventId: 9 }, { leagueId: 7 }])).toEqual({
      leagueId: [5, 7],
      eventId: [9],
    });
    const special = [{ name: 'Copa', items: [{ eventId: '9' }] }];
    expect(service.transformSpecialEventsInput(special)).toEqual({
      name: 'Copa',
      cmsPromotedEventsTransformed: { leagueId: [], eventId: ['9'] },
    });
  });
});
