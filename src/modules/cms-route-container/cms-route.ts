import type { RestrictedCmsItem } from '@modules/shared/services/helpers/cms-item-restrictions';

/** One page that editors have added to the app: an entry of the content service's routes file. */
export interface CmsRoute extends RestrictedCmsItem {
  /** The page's path below "/br/". */
  readonly path: string;
  /** The address of the page's content. */
  readonly urlToFetch: string;
  /** The content takes the place of the whole page area. */
  readonly withMainFrame?: boolean;
  readonly label?: string;
  readonly icon?: string;
}

/** What such a page shows. */
export interface CmsRouteContent {
  readonly content?: string | null;
  /** Addresses of scripts that run as long as the page is open. */
  readonly scripts?: readonly string[] | null;
}

/** The entries that the router can take; a broken one costs no other page. */
export function readCmsRoutes(file: unknown): CmsRoute[] {
  return Array.isArray(file) ? file.filter(isCmsRoute) : [];
}

function isCmsRoute(entry: Partial<CmsRoute> | null): boolean {
  const isRoute = !!entry && isText(entry.path) && !entry.path.startsWith('/') && isText(entry.urlToFetch);
  if (!isRoute) {
    console.error('The content service names a page without a usable path or address:', entry);
  }
  return isRoute;
}

function isText(value: unknown): value is string {
  return typeof value === 'string' && value !== '';
}
