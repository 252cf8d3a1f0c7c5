import { Breadcrumb } from '@store/router/router-state';
import { NavigateFromTypes } from '../../enums/navigate-from-types.enum';
import { Match } from '../../models/match';
import { SportsGroup } from '../../models/sports-group';
import { BreadcrumbManager } from './breadcrumb-manager';

const group = (id: number, name: string, children: number, prematch: number) =>
  new SportsGroup({ id, name, label: name.toLowerCase(), childrenCount: children, count: { live: 0, prematch } });
const groups = [
  group(1, 'Futebol', 9, 80),
  group(2, 'Brasil', 1, 40),
  group(3, 'Liga', 0, 1),
  group(4, 'Copa', 0, 2),
  group(5, 'Malta', 1, 1),
];
const result = (id: number, name: string) => ({ id, name, label: name.toLowerCase(), position: 1 });

/** The entries of an address: the section, then one for each name. */
function path(names: string[], ids: (number | string)[], fragment?: string): Breadcrumb[] {
  const entry = (label: string, routerParams: string[]): Breadcrumb => ({
    label,
    routerPath: '/br/pre-jogos/',
    routerParams,
    fragment,
    visible: routerParams.length < 8,
  });
  return [
    entry('Apostas Esportivas', []),
    ...names.map((name, index) => entry(name, [...ids.slice(0, index + 1).map(String), ...names.slice(0, index + 1)])),
  ];
}
const toMatch = () => path(['futebol', 'brasil', 'liga', 'ipe-vs-caju'], [1, 2, 3, 70]);

describe('BreadcrumbManager', () => {
  const manager = new BreadcrumbManager();
  manager.setFlattenedSportsGroup(groups);

  it.each([
    ['pre-matches', ['1', '2', 'futebol', 'brasil'], ['/br/', 'futebol', 'brasil', '--', '1', '2']],
    ['pre-matches', ['1', 'futebol', 'brasil'], ['/br/', 'futebol', 'brasil', '--', '1']],
    ['pre-matches', [], ['/br/']],
    ['my-bets-detail', ['12', '3'], ['/br/', '12', '3']],
  ])('leads to the page of an entry of "%s" with the parameters %j', (subPage, routerParams, commands) => {
    expect(manager.getSeoRouterParams({ routerPath: '/br/', routerParams }, subPage)).toEqual(commands);
  });

  it.each([
    ['pre-matches', [undefined, 'Futebol', 'Velódromo']],
    ['virtual', [undefined, undefined, 'Galgos']],
    ['promotions', [undefined, undefined, undefined]],
  ])('names the sports groups of "%s" after %j', (subPage, names) => {
    const entries = path(['futebol', 'velodromo'], [1, 8]);
    manager.unSanitizeSportsGroupsLabels(groups, [result(8, 'Velódromo')], [result(8, 'Galgos')], entries, subPage);
    expect(entries.map(({ unsanitizedLabel }) => unsanitizedLabel)).toEqual(names);
  });

  it.each([
    ['the match of the page', new Match({ id: 70, participants: { home: 'Ipê', away: 'Caju' } }), 'Ipê Caju', true],
    ['an outright', new Match({ id: 70, participants: { home: 'Campeão', away: '' } }), '', false],
    ['another match', new Match({ id: 71, participants: { home: 'Ipê', away: 'Caju' } }), undefined, false],
  ])('names and shows the last entry for %s', (_, match, name, visible) => {
    const entries = toMatch();
    manager.unSanitizeMatchLabel(entries, 'pre-matches', match);
    manager.hideOutrightMatchBreadcrumb(entries, 'pre-matches', match);
    expect([entries[4]!.unsanitizedLabel, entries[4]!.visible]).toEqual([name, visible]);
  });

  it('knows no match above the level of matches', () => {
    const league = path(['futebol', 'brasil', 'liga'], [1, 2, 3]);
    expect(manager.getBreadcrumbMatchId(league, 'pre-matches')).toBeNull();
    expect(manager.getBreadcrumbMatchId(league, 'live')).toBe(3);
    expect(manager.getBreadcrumbMatchId(league.slice(0, 3), 'live')).toBeNull();
  });

  it('passes over pages with a single entry on the way back', () => {
    const backFrom = (entries: Breadcrumb[]) => manager.getLastNotEmptyBreadcrumbToSportsGroup(entries)?.label;
    expect(backFrom(toMatch())).toBe('brasil');
    expect(backFrom(path(['futebol', 'malta', 'copa'], [1, 5, 4]))).toBe('futebol');
    expect(backFrom(path(['futebol', 'gone'], [1, 99]))).toBe('futebol');
    const { NAVIGATE_FROM_SINGLE_SPORTS_GROUP } = NavigateFromTypes;
    expect(backFrom(path(['futebol', 'brasil'], [1, 2], NAVIGATE_FROM_SINGLE_SPORTS_GROUP))).toBe('Apostas Esportivas');
  });

  it('puts the labels of the groups on the last entries', () => {
    const entries = path(['soccer', 'brazil', 'unknown'], [1, 2, 99]);
    const labels = manager.overrideLabelsFromSportsGroups(entries, groups).map(({ label }) => label);
    expect(labels).toEqual(['Apostas Esportivas', 'futebol', 'brasil', 'unknown']);
    expect(entries[1]!.label).toBe('soccer');
  });
});
