import { BreadcrumbManager } from '@modules/shared/services/navigation/breadcrumb-manager';
import { BreadcrumbPage } from './breadcrumb-page';

type Icons = Readonly<Partial<Record<string, string>>>;

/** The section's icon by the page it belongs to. */
const SECTION_ICONS: Icons = {
  'my-wallet': 'deposit',
  'player-bets': 'player-bets',
  games: 'game-cards',
  'virtual-sports': 'virtual-sports',
  'mobile-app': 'mobile-app',
  cashout: 'cashout',
  promotions: 'bonus',
  'my-bonuses': 'bonus',
  vip: 'vip',
  help: 'chat',
  live: 'live',
  'pre-matches': 'sports',
  recommendations: 'sports',
  esport: 'esport',
  favourites: 'favorites',
  article: 'my-documents',
  'bet-builder': 'bet-builder',
  'game-for-gold': 'game-for-gold',
  'about-us': 'about-us',
  'bonus-multiplier': 'bonus-multiplier',
  'results-center': 'my-documents',
  mundial: 'mundial',
  'korvano-builder': 'korvano-builder',
  'christmas-calendar': 'christmas-calendar',
};
const PARENT_ICONS: Icons = { settings: 'user', 'bet-on-action': 'boa' };
/** The icon of the page below the section. */
const PAGE_ICONS: Icons = {
  'my-documents': 'my-documents',
  promo: 'bonus',
  settings: 'settings',
  profile: 'user',
  inbox: 'inbox',
  'results-center': 'my-documents',
  recommendations: 'sports',
  'bet-on-action': 'boa',
};

/** The icon of the entry at a position; nothing for one that only a style sheet draws. */
export function getBreadcrumbZvkIconName(page: BreadcrumbPage, position: number): string | undefined {
  const { breadcrumbData, subPage = '', subPageParent = '' } = page;
  if (position === 0) {
    const icon = breadcrumbData[0]?.icon;
    return icon ? SECTION_ICONS[icon] : (PARENT_ICONS[subPageParent] ?? SECTION_ICONS[subPage]);
  }
  if (subPage === 'live') {
    // A league has the icon of its region.
    return iconSource(page, position === 3 ? 2 : position) || 'live';
  }
  if (position > 1) {
    return undefined;
  }
  switch (subPage) {
    case 'pre-matches':
      return iconSource(page, 1) || 'sports';
    case 'bet-builder':
      return iconSource(page, 1);
    default:
      return PAGE_ICONS[subPage];
  }
}

/** The class names by which the style sheets draw the entry at a position. */
export function getBreadcrumbCssClasses(page: BreadcrumbPage, position: number, isWebApp: boolean): string {
  const { breadcrumbData, subPage = '', customPageData } = page;
  const entry = breadcrumbData[position];
  const isLast = position === breadcrumbData.length - 1;
  if (subPage === 'customPage') {
    return customPageData?.iconCssClass ?? '';
  }
  if (entry?.icon) {
    return `sb-icon-${entry.icon}`;
  }
  if (isLast && subPage === 'games') {
    return 'sb-icon-game-cards';
  }
  switch (position) {
    case 0:
      return `sb-icon-${subPage === 'virtual' ? 'results-center' : subPage}`;
    case 1:
      return getSecondCssClasses(page, isLast && isWebApp);
    case 2:
    case 3:
      return getPlaceCssClasses(page, position);
    default:
      return isLast && subPage !== 'live' ? 'europe' : '';
  }
}

function getSecondCssClasses(page: BreadcrumbPage, isLastOfWebApp: boolean): string {
  const { breadcrumbData, subPage = '' } = page;
  if (subPage === 'pre-matches' && breadcrumbData[1]?.queryParams?.['recommended'] === 'true') {
    return 'all';
  }
  if (['pre-matches', 'results-center', 'bet-builder'].includes(subPage)) {
    return iconSource(page, 1) ?? '';
  }
  return subPage === 'settings' && isLastOfWebApp ? 'img-icon-balance' : `sb-icon-${subPage}`;
}

/** A region, or a league with its region's flag. */
function getPlaceCssClasses(page: BreadcrumbPage, position: 2 | 3): string {
  const { subPage = '' } = page;
  const region = iconSource(page, 2) ?? '';
  if (subPage === 'pre-matches' || subPage === 'bet-builder') {
    return `sb-icon-flag ${region}`;
  }
  if (subPage === 'live' || (subPage === 'match-details' && position === 2)) {
    return region;
  }
  return position === 2 ? 'world' : 'europe';
}

/** The label of the sports group to which the entry at a position leads. */
function iconSource({ breadcrumbData, terminalIconSources }: BreadcrumbPage, position: number): string | undefined {
  return terminalIconSources.get(BreadcrumbManager.extractLastSportsGroupId(breadcrumbData[position]) ?? 0);
}
