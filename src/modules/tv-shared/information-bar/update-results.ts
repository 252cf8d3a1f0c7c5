import { Match } from '@modules/shared/models/match';

/** The place of a new result while the first one is still in view. */
const FIFTH = 4;

export interface Results {
  /** The matches of the bar's list. */
  readonly matches: readonly Match[];
  /** Those of them that the bar shows. */
  readonly shown: readonly Match[];
}

/**
 * What the bar shows once its matches have changed. A new list replaces the old one, without matches of a single side.
 * These come in when their score changes: behind the others, or in a full bar where `findPlace` says.
 */
export function updateResults(
  former: Results,
  matches: readonly Match[],
  limit: number,
  findPlace: () => number | undefined,
): readonly Match[] {
  const isSameList =
    former.matches.length === matches.length && former.matches.every(({ id }, index) => id === matches[index]!.id);
  if (!isSameList) {
    const withSides = matches.filter(({ participants }) => participants.away).slice(0, limit);
    return matches.length > 0 ? withSides : former.shown;
  }
  const latest = new Map(matches.map((match) => [match.id, match]));
  const shown = former.shown.map((match) => latest.get(match.id) ?? match);
  const ids = new Set(shown.map(({ id }) => id));
  matches
    .filter((match, index) => !ids.has(match.id) && hasOtherScore(former.matches[index]!, match))
    .forEach((match) => {
      const place = shown.length < limit ? shown.length : findPlace();
      if (place !== undefined && place < limit) {
        shown[place] = match;
      }
    });
  return shown;
}

/** The place of the result that has left the screen last, from how far the bar has moved; both in pixels. */
export function findLeftResult(moved: number, widthOfOne: number): number | undefined {
  if (!widthOfOne) {
    return undefined;
  }
  const last = Math.ceil(moved / widthOfOne) - 1;
  return last < 0 ? 0 : last === 0 ? FIFTH : last - 1;
}

function hasOtherScore(a: Match, b: Match): boolean {
  const [before, now] = [a.stats?.score, b.stats?.score];
  return !!now && (before?.home !== now.home || before?.away !== now.away);
}
