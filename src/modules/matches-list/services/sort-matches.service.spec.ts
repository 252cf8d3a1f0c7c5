import { Match } from '@modules/shared/models/match';
import { SportsGroup } from '@modules/shared/models/sports-group';
import { SortMatchesService } from './sort-matches.service';

interface Place {
  sport?: number;
  region?: number;
  league?: number;
  home?: string;
  hour?: number;
}

/** The ids of sports, regions and leagues are their positions. */
function match(
  id: number,
  { sport = 1, region = 1, league = 1, home = '', hour = 12 }: Place = {},
  fields = {},
): Match {
  const groups = [sport, region, league].map((position) => new SportsGroup({ id: position, position }));
  return new Match({
    id,
    date: `2026-05-01T${hour}:00:00Z`,
    isVisible: true,
    isLive: true,
    isPre: false,
    participants: { home, away: '' },
    sportsGroups: groups,
    group: groups[0],
    ...fields,
  });
}

describe('the matches of a first-generation list', () => {
  const sort = new SortMatchesService();
  const group = (...args: Parameters<SortMatchesService['groupMatchesByPositionSortByPositionAndCms']>) =>
    sort
      .groupMatchesByPositionSortByPositionAndCms(...args)
      .map(({ id, matches }) => `${id}: ${matches.map((shown) => shown.id).join(' ')}`);

  it('stand by sport in the order of the sports tree, then of their start and names', () => {
    const matches = [
      match(1, { sport: 2 }),
      match(2, { region: 2 }),
      match(3, { league: 2 }),
      match(4, { home: 'b' }),
      match(5, { home: 'Z' }),
      match(6, { hour: 10, home: 'z' }),
      match(7, {}, { isVisible: false }),
      match(8, {}, { group: undefined }),
    ];
    expect(group(matches, undefined, undefined, 1)).toEqual(['1: 6 5 4 3 2', '2: 1']);
  });

  it('begin with what is special, then with what is promoted, up to a limit for each sport', () => {
    const matches = [
      match(1),
      match(2, { league: 9 }),
      match(3, { league: 3 }),
      match(42, { league: 4 }),
      match(43, { league: 5 }, { isLive: false, isPre: true }),
      match(6, { league: 6 }),
      match(7, { sport: 9 }),
    ];
    const promoted = { leagueId: [9, 6], eventId: ['42', 43] };
    expect(group(matches, promoted)).toEqual(['9: 7', '1: 42 6 2 1 3 43']);
    expect(group(matches, promoted, { leagueId: [3] }, 3)).toEqual(['9: 7', '1: 3 42 6']);
  });
});
