import { Params } from '@angular/router';
import type { RouteData } from '@modules/shared/routing/app-route';

/** Where the app is: one record for each navigation, replaced whole. */
export interface RouterState {
  /** As the address bar shows it, with query and fragment. */
  readonly url: string;
  readonly queryParams: Params;
  /** The path parameters of the deepest route. */
  readonly params: Params;
  readonly urlParts: readonly string[];
  readonly breadcrumb: readonly Breadcrumb[];
  readonly subPage?: string;
  readonly getSubSubPage?: string;
  readonly routeData?: RouteData;
  readonly isLastBreadcrumbVisible: boolean;
  readonly labelsBlacklist: readonly string[];
  readonly breadcrumbBackButtonForFirstLabel: readonly string[];
  /** Without any field until the first navigation. */
  readonly lastBreadcrumb?: Partial<Breadcrumb>;
  readonly shouldShowBreadcrumbBackButton: boolean;
}

/**
 * One entry of the breadcrumb. All readers of one state share its entries: the breadcrumb bar writes display names,
 * paths and visibility into them.
 */
export interface Breadcrumb {
  label: string;
  /** The route patterns from the root down to the entry's page. */
  routerPath: string;
  /** For an entry that comes from the address: the ids down to it, then as many slugs. */
  routerParams: string[];
  icon?: string | null;
  fragment?: string | null;
  queryParams?: Params;
  visible: boolean;
  /** The display name, once somebody has found it; it takes the label's place. */
  unsanitizedLabel?: string;
}

export const initialRouterState: RouterState = {
  url: location.pathname,
  queryParams: {},
  params: {},
  urlParts: [],
  breadcrumb: [],
  isLastBreadcrumbVisible: false,
  labelsBlacklist: ['Visão Panorâmica', 'código promocional'],
  breadcrumbBackButtonForFirstLabel: ['Apostas Esportivas', 'Resultados'],
  lastBreadcrumb: {},
  shouldShowBreadcrumbBackButton: false,
};
