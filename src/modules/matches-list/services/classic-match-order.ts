import { compareNames } from '@modules/shared/helpers/compare-names';
import { Match } from '@modules/shared/models/match';

/** A match whose start has been read once, however often it is compared. */
export interface DatedMatch {
  readonly match: Match;
  readonly start: number;
}

type Compare = (a: DatedMatch, b: DatedMatch) => number;

export const SPORT = 0;
export const REGION = 1;
export const LEAGUE = 2;

/** A new list. Matches that compare equal keep their order. */
export function sortMatches(matches: readonly Match[], compare: Compare): Match[] {
  return matches
    .map((match) => ({ match, start: Date.parse(match.date) }))
    .sort(compare)
    .map(({ match }) => match);
}

/** By start, then by the home side's name. */
export function compareByTime(a: DatedMatch, b: DatedMatch): number {
  return a.start - b.start || compareNames(a.match.participants.home ?? '', b.match.participants.home ?? '');
}

/** By region, league, start and name. A missing position or date decides nothing. */
export function compareByTree(a: DatedMatch, b: DatedMatch): number {
  return (
    positionOf(a.match, REGION) - positionOf(b.match, REGION) ||
    positionOf(a.match, LEAGUE) - positionOf(b.match, LEAGUE) ||
    a.start - b.start ||
    compareCodes(a.match.participants.home, b.match.participants.home)
  );
}

export function positionOf(match: Match | undefined, level: number): number {
  return match?.sportsGroups?.[level]?.position ?? NaN;
}

function compareCodes(a: string, b: string): number {
  return a === b ? 0 : a < b ? -1 : 1;
}
