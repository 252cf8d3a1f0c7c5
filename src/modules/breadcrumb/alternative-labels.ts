import { ResultMatch } from '@modules/core/api/results/result-records';
import { CustomPageData } from '@modules/custom-page/custom-page-events.service';
import { Breadcrumb } from '@store/router/router-state';
import { BreadcrumbPage } from './breadcrumb-page';

/** The addresses of results have the ids of sport and match before their names, which the breadcrumb is to show. */
export function updateResultsBreadcrumbData(
  { breadcrumbData: entries, subPage }: BreadcrumbPage,
  matches: readonly ResultMatch[],
): void {
  const isVirtual = subPage === 'virtual';
  if (!isVirtual && subPage !== 'results-center') {
    return;
  }
  for (const entry of entries) {
    const { routerParams } = entry;
    const name = routerParams[routerParams.length / 2 - 1];
    const isSport = routerParams.length === 2;
    if (name && isSport && !isVirtual) {
      entry.label = name;
    } else if (name && !(isSport && entry.unsanitizedLabel)) {
      const match = isSport ? undefined : matches.find(({ id }) => String(id) === routerParams.at(-1));
      entry.unsanitizedLabel = match ? nameOf(match) : nameFromAddress(name);
    }
  }
}

function nameOf({ name, participants }: ResultMatch): string {
  return name ?? [participants?.home, participants?.away].filter(Boolean).join(' vs ');
}

/**
 * A name as it can be told from an address, which is in small letters: for whoever hasn't come by the list of matches.
 */
function nameFromAddress(name: string): string {
  return name.replace('-vs-', ' vs ').replace(/(^|\s)(?!vs\s)\p{L}/gu, (letter) => letter.toUpperCase());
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
