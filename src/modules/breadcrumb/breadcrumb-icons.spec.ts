/*
 * Pins down which icon each entry of a path gets. `page` builds a path of the wanted length, and
 * `iconsOf` asks first for an icon name and then for class names, so one table covers both
 * functions and the order between them. The last test asks for the class names alone.
 */
import { Breadcrumb } from '@store/router/router-state';
import { getBreadcrumbCssClasses, getBreadcrumbZvkIconName } from './breadcrumb-icons';
import { BreadcrumbPage } from './breadcrumb-page';

/**
 * Keyed by number, though the entries carry their ids as strings.
 */
const terminalIconSources = new Map([
  [1, 'football'],
  [20, 'brazil'],
  [300, 'highland-league'],
]);
/**
 * One list of parameters per position, so a path has at most five entries. The last one ends in
 * `m:5`, yet a live page expects `highland-league` there: the icon comes from group 300.
 */
const ids = [[], ['1'], ['1', '20'], ['1', '20', '300'], ['1', '20', '300', 'm:5']];

/** A page below a section, with as many entries as wanted; the first may have an icon of its own. */
function page(subPage: string, count: number, changes: Partial<BreadcrumbPage> = {}, icon?: string): BreadcrumbPage {
  const breadcrumbData = ids.slice(0, count).map((routerParams, position): Breadcrumb => ({
    label: '',
    routerPath: '/br/',
    routerParams,
    icon: position === 0 ? icon : undefined,
    visible: true,
  }));
  // The changes come last, so a case can replace any default, such as the icon sources.
  return {
    breadcrumbData,
    breadcrumbDataWithoutBlacklistedLabels: breadcrumbData,
    subPage,
    url: '/br/',
    sportsGroupsIds: [],
    terminalIconSources,
    isBBMatchView: false,
    ...changes,
  };
}

/** The icon's name, or the class names where it has none. */
function iconsOf(of: BreadcrumbPage, isWebApp = false): string[] {
  // The dot marks class names, so a case can't pass by taking its icon from the wrong function.
  return of.breadcrumbData.map(
    (_, position) => getBreadcrumbZvkIconName(of, position) ?? `.${getBreadcrumbCssClasses(of, position, isWebApp)}`,
  );
}

// In the first case positions 2 and 3 have no icon name and both get the flag of region 20;
// position 4 is last and gets `europe`. With an empty map, the second live entry falls back to
// `live`.
it.each<[BreadcrumbPage, string[]]>([
  [page('pre-matches', 5), ['sports', 'football', '.sb-icon-flag brazil', '.sb-icon-flag brazil', '.europe']],
  [page('live', 5), ['live', 'football', 'brazil', 'brazil', 'highland-league']],
  [page('live', 2, { terminalIconSources: new Map() }), ['live', 'live']],
  [page('bet-builder', 3), ['bet-builder', 'football', '.sb-icon-flag brazil']],
  [page('results-center', 3), ['my-documents', 'my-documents', '.world']],
  [page('virtual', 2), ['.sb-icon-results-center', '.sb-icon-virtual']],
  [page('games', 1), ['game-cards']],
  [page('limits', 2, { subPageParent: 'settings' }), ['user', '.sb-icon-limits']],
  [page('faq', 1, {}, 'help'), ['chat']],
  [page('faq', 1, {}, 'rules'), ['.sb-icon-rules']],
  [page('customPage', 1, { customPageData: { name: 'Copa', iconCssClass: 'trophy' } }), ['.trophy']],
])('draws the entries of %#', (of, icons) => {
  expect(iconsOf(of)).toEqual(icons);
});

it('draws by class names alone where a dialog shows the path', () => {
  const classes = page('pre-matches', 4).breadcrumbData.map((_, position) =>
    getBreadcrumbCssClasses(page('pre-matches', 4), position, false),
  );
  // The league at position 3 takes its region's flag, so `highland-league` doesn't appear.
  expect(classes).toEqual(['sb-icon-pre-matches', 'football', 'sb-icon-flag brazil', 'sb-icon-flag brazil']);
});
