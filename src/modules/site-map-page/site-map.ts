import { entriesOf, isObject } from '@modules/shared/helpers/pure-utils';

export interface SiteMapLink {
  readonly name?: string;
  /** An outside address or a page of the app. */
  readonly redirectUrl?: string;
}

export interface SiteMapSection {
  readonly heading: unknown;
  readonly links: readonly SiteMapLink[];
}

export interface SiteMap {
  readonly heading: unknown;
  readonly main: SiteMapSection;
  readonly offer: SiteMapSection;
}

/** null for a blank or missing file. */
export function readSiteMap(file: unknown): SiteMap | null {
  return isObject(file) && Object.keys(file).length > 0
    ? {
        heading: file['sitemapHeading'],
        main: { heading: file['sitemapHeadingMain'], links: entriesOf(file['sitemapListsMain'], isObject) },
        offer: { heading: file['sitemapHeadingOffer'], links: entriesOf(file['sitemapListsOffer'], isObject) },
      }
    : null;
}
