import { Breadcrumb } from '@store/router/router-state';

/** What the breadcrumb reads of a match, whichever generation it is of. */
export interface PathMatch {
  readonly id: number | string;
  readonly home: string;
  readonly away: string;
  /** One name to bet on, without an opponent. */
  readonly isOutright: boolean;
}

/** The place of the match's entry: a page with fewer entries is none of a match. */
const MATCH_LEVELS: Readonly<Record<string, number>> = { 'pre-matches': 5, live: 4 };

export function isAboveMatches(entries: readonly Breadcrumb[], subPage: string | undefined): boolean {
  return entries.length < (MATCH_LEVELS[subPage ?? ''] ?? 0);
}

/** Names the last entry after the teams when it leads to the match. */
export function nameMatchEntry(
  entries: readonly Breadcrumb[],
  pageMatchId: number | string | null,
  match: PathMatch | undefined,
): readonly Breadcrumb[] {
  const entry = entries.at(-1);
  if (entry && match?.id === pageMatchId) {
    entry.unsanitizedLabel = match.home && match.away ? `${match.home} ${match.away}` : '';
  }
  return entries;
}

/** Shows the whole path of the match's page; of an outright only among the live ones. */
export function showMatchEntry(
  entries: readonly Breadcrumb[],
  subPage: string | undefined,
  pageMatchId: number | string | null,
  match: PathMatch | undefined,
): void {
  const isShown = subPage === 'live' || (subPage === 'pre-matches' && !match?.isOutright);
  if (isShown && match?.id === pageMatchId) {
    for (const entry of entries) {
      entry.visible = true;
    }
  }
}
