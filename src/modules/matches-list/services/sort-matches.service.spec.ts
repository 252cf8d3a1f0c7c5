/*
 * Checks the order and grouping that `SortMatchesService` gives to small hand-made lists. The
 * helpers build matches whose group ids equal their positions, so an expected id also tells the
 * place in the sports tree. Most matches differ from the defaults in one or two fields, which are
 * what decides their place.
 */
import { Match } from '@modules/shared/models/match';
import { SportsGroup } from '@modules/shared/models/sports-group';
import { SortMatchesService } from './sort-matches.service';

interface Place {
  sport?: number;
  region?: number;
  league?: number;
  home?: string;
  /**
   * Goes into the date as it is, so it needs two digits.
   */
  hour?: number;
}

/** The ids of sports, regions and leagues are their positions. */
function match(
  id: number,
  { sport = 1, region = 1, league = 1, home = '', hour = 12 }: Place = {},
  fields = {},
): Match {
  // The order must be sport, region, league, since the service finds them by index.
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

/** As above, with names. The league may have no position. */
function named(id: number, place: Place, fields = {}, hasNoPosition = false): Match {
  const { sportsGroups, ...others } = match(id, place, fields);
  // Grouping by league leaves out leagues without a name or label, so cases that use it need
  // these.
  const groups = sportsGroups.map((group) => ({ ...group, name: `${group.id}`, label: `${group.id}` }));
  return {
    ...others,
    sportsGroups: hasNoPosition ? [...groups.slice(0, 2), { ...groups[2]!, position: undefined }] : groups,
  };
}

describe('the matches of a first-generation list', () => {
  // The service injects nothing, so it can be created without `TestBed`.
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
    // Match 6 starts earliest, and "Z" precedes "b" because names are compared by character code
    // here. League 2 and then region 2 follow. The limit of 1 cuts nothing, as nothing is promoted
    // or special.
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
    // Sport 9 leads because group ids are looked up in `leagueId` too. In sport 1, event 42 comes
    // first although its id is given as text; 43 isn't live, so it stays with the rest. Leagues 6
    // and 9 keep the order of the tree, not that of their promotion.
    expect(group(matches, promoted)).toEqual(['9: 7', '1: 42 6 2 1 3 43']);
    // The special league 3 now goes before event 42, and the limit cuts the sport after three
    // matches.
    expect(group(matches, promoted, { leagueId: [3] }, 3)).toEqual(['9: 7', '1: 3 42 6']);
  });

  it('stand by league, where a league without a position goes by its sport, and by local days', () => {
    // Without a zone these times are read as local, so the two matches, one hour apart, fall on
    // different days wherever the test runs.
    const late = '2026-05-01T23:30:00';
    const early = '2026-05-02T00:30:00';
    const leagues = sort.sortMatchesByDateAndGroupByLeague([
      named(1, { sport: 2, league: 4 }, { date: early }),
      named(2, { sport: 2, league: 4 }, { date: late }),
      named(3, { sport: 2, league: 3 }),
      named(4, { sport: 1, league: 9 }, {}, true),
      named(5, { sport: 1, league: 3 }, { isVisible: false }),
    ]);
    // League 9 has no position, so its sport 1 is compared with sport 2 and it comes first.
    // Leagues 3 and 4 are compared by their own positions.
    expect(leagues.map(({ id }) => id)).toEqual([9, 3, 4]);
    const days = [...(leagues.at(-1)?.matchesSortedByDate ?? [])].map(([day, { matches }]) => [day, matches[0]?.id]);
    expect(days).toEqual([
      ['2026-05-01', 2],
      ['2026-05-02', 1],
    ]);
  });

  it('stand by sport, each league of it in the order of time and names', () => {
    const disciplines = sort.groupMatchesByDisciplineSortedByLeagueAndDateOrAlphabetically([
      match(1, { sport: 2 }),
      match(2, { league: 7, home: 'z' }),
      match(3, { league: 5 }),
      match(4, { league: 7, home: 'Á' }),
      match(5, { league: 7, hour: 10 }),
    ]);
    // League 7 precedes league 5 because its match comes first in the input; positions order only
    // the sports. Within league 7 the earlier start wins, then "Á" goes before "z".
    expect(disciplines.map(({ matches }) => matches.map(({ id }) => id))).toEqual([[5, 4, 2, 3], [1]]);
  });

  it('stand by rank, and only those that have one', () => {
    const ranked = [match(1, { sport: 1 }, { rank: 80 }), match(2, { sport: 2 }, { rank: 90 }), match(3, { sport: 3 })];
    expect(sort.groupMatchesByRank(ranked).map(({ id }) => id)).toEqual([2, 1]);
    // A match without a rank counts as minus infinity, so it goes last here, while grouping by
    // rank drops it.
    expect(sort.sortMatchesByRank(ranked).map(({ id }) => id)).toEqual([2, 1, 3]);
  });

  it('give each day of a promoted league its place before the other leagues', () => {
    const next = { date: '2026-05-09T12:00:00' };
    const matches = [
      match(1, { league: 7 }),
      match(2, { league: 2 }),
      match(3, { league: 5 }),
      match(4, { league: 5 }, next),
    ];
    const leagues = sort.sortLeaguesByCms(sort.sortMatchesByLeaugesDate(matches), { leagueId: [5, 2] });
    // League 5 has matches on two days and so yields two entries, both before league 2. League 7
    // isn't promoted and ends the list.
    expect(leagues.map(({ leagueId }) => leagueId)).toEqual([5, 5, 2, 7]);
  });
});
