/*
 * Checks the grouping of bets through a short notation: picks are written as words, turned into
 * bets, grouped, and written back as text, with a comma between groups.
 */
import { bet } from '@testing/betslip';
import { BetsGroup, groupBetsByMatchId, groupBetsByMatchIdAndActivity } from './group-bets';

/** "A1" is the first pick on match A; one in lower case is left out. */
const pick = (name: string) => {
  // The case of the name carries the activity: "b1" becomes an inactive bet named "B1", and
  // names() writes it back as "b1".
  const isActive = name === name.toUpperCase();
  const created = bet(name.toUpperCase(), 2, { isActive });
  return { ...created, match: { ...created.match, id: created.selection.id.toString()[0]! } };
};
/**
 * Splitting an empty string gives one empty name, which the filter drops, so '' stands for no
 * picks.
 */
const picks = (names: string) => names.split(' ').filter(Boolean).map(pick);
const names = (groups: readonly BetsGroup[]) =>
  groups
    .map((group) => group.map(({ selection, isActive }) => (isActive ? selection.name : selection.name.toLowerCase())))
    .map((group) => group.join(' '))
    .join(', ');

describe('groups of bets', () => {
  it.each([
    ['a pick joins those of its match', 'A1 B1', 'A1 B1 A2', 'A1 A2, B1'],
    ['a match stays in its place without its first pick', 'A1 B1 A2', 'B1 A2', 'A2, B1'],
    ['a match goes with its last pick', 'A1 B1 C1', 'A1 C1', 'A1, C1'],
    ['several go at once', 'A1 B1 A2 B2', 'B2', 'B2'],
    ['a change moves nothing', 'A1 B1 A2', 'A1 b1 A2', 'A1 A2, b1'],
    ['other picks in the place of all', 'A1 B1', 'C1 D1', 'C1, D1'],
    ['no pick is left', 'A1', '', ''],
  ])('%s', (_name, former, now, expected) => {
    // Groups twice, as a live list does. For "A1 B1 A2" and then "B1 A2", the old order A1 A2 B1
    // loses A1, which leaves "A2, B1".
    expect(names(groupBetsByMatchId(groupBetsByMatchId([], picks(former)), picks(now)))).toBe(expected);
  });

  it('has the picks that are left out below the others of their match', () => {
    const groups = groupBetsByMatchId([], picks('a1 A2 b1 C1 A3'));
    expect(names(groupBetsByMatchIdAndActivity(groups))).toBe('A2 A3, a1, b1, C1');
  });
});
