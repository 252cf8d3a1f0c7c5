import { Match } from '@modules/shared/models/match';
import { SportsGroup } from '@modules/shared/models/sports-group';
import { SidebarMatchPackageManager } from './sidebar-match-package-manager';

const match = (id: number, sportId: number, fields: Partial<Match> = {}) =>
  new Match({ id, isLive: true, isPre: false, isVisible: true, group: new SportsGroup({ id: sportId }), ...fields });

it.each([
  ['a listed match that is hidden', match(1, 5, { isVisible: false }), '5: 1 2 (1)', true],
  ['a hidden match that is not listed', match(3, 5, { isVisible: false }), '5: 1 2 (2)', true],
  ['a new match', match(3, 5), '5: 1 2 3 (3)', true],
  ['an ended match', match(1, 5, { isLive: false, isVisible: false }), '5: 2 (1)', true],
  ['a coming match', match(1, 5, { isLive: false, isPre: true }), '5: 1 2 ()', false],
  ['the first match of a sport', match(3, 6), '5: 1 2 () | 6: 3 ()', false],
  ['a match of no real sport', match(3, 0), '5: 1 2 ()', false],
  ['a match without a sport', match(1, 5, { group: undefined }), '5: 1 2 ()', false],
])('takes over %s', (_, update, expected, isUpdated) => {
  const sport = new SportsGroup({ id: 5 });
  const packages = [{ sportsGroup: sport, group: { ...sport, matches: [match(1, 5), match(2, 5)] } }];
  const manager = new SidebarMatchPackageManager(packages, [sport]);
  manager.update(update);
  const tree = packages.map(
    ({ sportsGroup, group }) =>
      `${group.id}: ${group.matches.map(({ id }) => id).join(' ')} (${sportsGroup.count?.live ?? ''})`,
  );
  expect([tree.join(' | '), manager.isUpdated]).toEqual([expected, isUpdated]);
});
