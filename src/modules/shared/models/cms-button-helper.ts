import { CmsButtonJson } from './cms-json';

export interface CmsButtonLink {
  /** "." for the current page. */
  readonly routerLink?: string;
  readonly routerFragment?: string;
}

/** Where a button leads; nowhere unless it is a link. */
export function cmsButtonHelper({ type, payload }: CmsButtonJson): CmsButtonLink {
  if (type !== 'link' || payload === undefined || payload === null) {
    return {};
  }
  const [path, routerFragment] = String(payload).split('#');
  return { routerLink: path || '.', routerFragment };
}
