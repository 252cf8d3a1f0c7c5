import { CustomPageData } from '@modules/custom-page/custom-page-events.service';
import { Breadcrumb } from '@store/router/router-state';
import { BreadcrumbPage } from './breadcrumb-page';

/** The addresses of results have the group's id before its name. */
export function updateResultsBreadcrumbData({ breadcrumbData: [, sport], subPage }: BreadcrumbPage): void {
  if (subPage === 'results-center' && sport) {
    sport.label = sport.routerParams[0] ?? sport.label;
  }
}

/** The bet builder and the coming matches share the path of the league that the user came by. */
export function updateAlternativeLabels({ breadcrumbData, url }: BreadcrumbPage): void {
  for (const entry of breadcrumbData) {
    if (entry.label === 'Apostas Esportivas' && url.includes('betbuilder')) {
      Object.assign(entry, { label: 'Bet Builder', routerPath: '/en/betbuilder/' });
    } else if (entry.label === 'betbuilder' && url.includes('pre-matches')) {
      Object.assign(entry, { label: 'Apostas Esportivas', routerPath: '/en/pre-matches/' });
    }
  }
}

export function mapAlternativeLabels(entries: readonly Breadcrumb[], customPage: CustomPageData | undefined): void {
  for (const entry of entries) {
    if (entry.label === 'Custom Page' && customPage) {
      entry.label = entry.unsanitizedLabel = customPage.name;
    } else if (entry.label === 'Promocode') {
      entry.label = 'Promo code';
    }
  }
}
