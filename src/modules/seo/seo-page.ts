import { ActivatedRoute, Params, PRIMARY_OUTLET } from '@angular/router';
import { isMatchId } from '@modules/shared/helpers/is-match-id';
import { findLastActivatedRouteChild } from '@store/router/find-last-activated-route-child';
import { SeoExtraEntry } from './seo-extra-entry';

/** What search engines are told of a page is made from its deepest route. */
export interface SeoPage {
  readonly subPage?: string;
  /** The route's own part of the address, as the router writes it. */
  readonly segments: readonly string[];
  readonly params: Params;
  readonly leagueId?: number;
  /** A text in the second generation. */
  readonly matchId?: number | string;
}

/** Nothing while only a dialog is open. */
export function readSeoPage(root: ActivatedRoute, api2Enabled: boolean): SeoPage | undefined {
  const { outlet, data, url, params } = findLastActivatedRouteChild(root).snapshot;
  if (outlet !== PRIMARY_OUTLET) {
    return undefined;
  }
  const subPage = data['subPage'] as string | undefined;
  const id = params['id'] as string | undefined;
  const matchId = api2Enabled ? readMatchId(id) : url.length === 0 ? readNumber(id) : undefined;
  return {
    subPage,
    segments: url.map(String),
    params,
    leagueId: subPage === 'pre-matches' ? readNumber(id) : undefined,
    matchId,
  };
}

export function findSeoExtra(
  extras: readonly SeoExtraEntry[],
  { leagueId, matchId }: SeoPage,
): SeoExtraEntry | undefined {
  return (
    (leagueId && extras.find((extra) => extra.leagueId === leagueId)) ||
    (matchId && extras.find((extra) => extra.matchId === matchId)) ||
    undefined
  );
}

function readMatchId(id: string | undefined): string | undefined {
  return id && isMatchId(id) ? id : undefined;
}

/** Neither 0 nor a text is an id. */
function readNumber(id: string | undefined): number | undefined {
  return Number(id) || undefined;
}
