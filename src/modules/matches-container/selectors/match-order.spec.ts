/*
 * Checks the sort functions by running them over one shared list and comparing the ids that
 * result, joined into a string. The entries are built so that several tie on start or on sports
 * groups, which makes the later sort keys decide. Grouping by day and the order of leagues and
 * disciplines have small lists of their own.
 */
import { match } from '@testing/offer-records';
import { groupByDay, Matches } from './match-groups';
import {
  disciplinesOf,
  sortByLeagueAndStart,
  sortBySportsGroups,
  sortByStartAndHome,
  sortByStartAndPlayers,
  sortByStartAndSportsGroups,
  sortLeaguesByOrderAndName,
} from './match-order';

/** A match at the hour, in the groups of these orders, between the two sides. */
function entry(id: string, hour: number, orders: readonly [number, number, number], home = 'A', away = 'B') {
  return match(id, {
    date: `2026-05-01T${hour}:00:00Z`,
    home: [home],
    away: [away],
    sports_groups: orders.map((order) => ({ sports_group_id: order, parent_id: null, name: `Grupo ${order}`, order })),
  });
}

const idsOf = (matches: Matches) => matches.map(({ id }) => id).join(' ');

describe('The order of matches', () => {
  // By character code É comes after Z, so 'Éden' stands before 'Zeta' only if names are compared
  // by language rules. The two Éden entries differ in the away side alone: sorts that ignore it
  // leave them as they stand here.
  const matches = [
    entry('late', 20, [1, 1, 1]),
    entry('tennis', 12, [2, 1, 1]),
    entry('zeta', 18, [1, 2, 3], 'Zeta'),
    entry('éden', 18, [1, 2, 3], 'Éden', 'Z'),
    entry('éden-a', 18, [1, 2, 3], 'Éden', 'A'),
    entry('cup', 18, [1, 2, 2], 'Zico'),
  ];

  it.each<[string, (matches: Matches) => Matches, string]>([
    ['sports groups, then start and first name', sortBySportsGroups, 'late cup éden éden-a zeta tennis'],
    ['start, then sports groups and name', sortByStartAndSportsGroups, 'tennis cup éden éden-a zeta late'],
    ['start, then name', sortByStartAndHome, 'tennis éden éden-a zeta cup late'],
    ['start, then both sides', sortByStartAndPlayers, 'tennis éden-a éden zeta cup late'],
    ['league, then start and name', sortByLeagueAndStart, 'tennis late cup éden éden-a zeta'],
  ])('follows %s', (_, sort, order) => {
    // The rows share one array, so a sort in place would disturb the rows that follow.
    const before = idsOf(matches);
    expect(idsOf(sort(matches))).toBe(order);
    expect(idsOf(matches)).toBe(before);
  });

  it('puts leagues by order and name, and each discipline once', () => {
    const named = (id: string, order: number, name: string) =>
      match(id, {
        sports_groups: [1, 2, order].map((each) => ({ sports_group_id: each, parent_id: null, name, order: each })),
      });
    // Order 4 puts z first; a and b tie at 5, and Alfa precedes Beta.
    const leagues = [[named('b', 5, 'Beta')], [named('a', 5, 'Alfa')], [named('z', 4, 'Zeta')]];
    expect(sortLeaguesByOrderAndName(leagues).map(idsOf)).toEqual(['z', 'a', 'b']);
    expect(disciplinesOf(matches).map(({ id }) => id)).toEqual([1, 2]);
  });

  it('splits days at the midnight of the device', () => {
    // Built from local time, where month 4 is May, so the expected split holds in whatever time
    // zone the test runs.
    const at = (id: string, day: number, hour: number) =>
      match(id, { date: new Date(2026, 4, day, hour, 30).toISOString() });
    const days = groupByDay([at('evening', 1, 23), at('night', 2, 0), at('noon', 1, 12)]);
    expect(days.map(idsOf)).toEqual(['evening noon', 'night']);
  });
});
