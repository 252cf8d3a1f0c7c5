/*
 * Checks the promotion functions on short match ids, joined into one string so that a whole order
 * can be compared at a glance.
 */
import { match } from '@testing/offer-records';
import { Matches } from './match-groups';
import { putLeaguesFirstInDisciplines, putPromotedFirst, putRegionsFirstInDisciplines } from './promoted-order';

const inLeague = (id: string, league: number, region = 20) => match(id, { sports_groups_ids: [1, region, league] });

const idsOf = (matches: Matches) => matches.map(({ id }) => id).join(' ');

describe('Promoted matches', () => {
  const matches = [inLeague('x1', 9), inLeague('b1', 2), inLeague('b2', 2), inLeague('a1', 1), inLeague('m7', 9)];

  // In the third row the leagues go first, giving a1 b1 x1 b2 m7. Then b2 and a1 are pulled out in
  // front: b2 a1 b1 x1 m7.
  it.each([
    ['nothing promoted', [], [], 'x1 b1 b2 a1 m7'],
    ['one match of each league, behind the promoted matches', [1, 2], ['m7'], 'm7 a1 b1 x1 b2'],
    ['a match of a promoted league', [1, 2], ['b2', 'a1'], 'b2 a1 b1 x1 m7'],
    ['what the list lacks', [77], ['m8'], 'x1 b1 b2 a1 m7'],
  ])('come first: %s', (_, leaguesIds, matchesIds, order) => {
    expect(idsOf(putPromotedFirst(matches, leaguesIds, matchesIds))).toBe(order);
  });

  it('bring their leagues, or the regions of these, forward inside each discipline', () => {
    const tennis = [inLeague('t1', 50), inLeague('t2', 51)];
    // Id 51 leads the list but moves t2 only within tennis; the disciplines keep their places.
    expect(putLeaguesFirstInDisciplines([matches, tennis], [51, 1, 2]).map(idsOf)).toEqual(['a1 b1 b2 x1 m7', 't2 t1']);

    const leagues = [inLeague('a', 1, 10), inLeague('b', 2, 11), inLeague('c', 3, 12), inLeague('d', 4, 12)];
    const [football] = putRegionsFirstInDisciplines([leagues.map((league) => [league])], [4, 2]);
    // League 4 brings its region 12 forward, and c comes along, still ahead of d.
    expect(football?.map(idsOf)).toEqual(['c', 'd', 'b', 'a']);
  });
});
