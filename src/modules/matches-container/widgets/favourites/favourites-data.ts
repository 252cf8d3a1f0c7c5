import { Match } from '@modules/shared/models/match';
import { MatchApi2 } from '@modules/shared/models/match-api2';

/** What the user has marked with a heart, in the order in which it was marked. */
export interface FavouritesData {
  readonly leagues: readonly number[];
  readonly matches: readonly FavouriteMatch[];
}

export interface FavouriteMatch {
  readonly id: number | string;
  /** The match's league when it was marked. */
  readonly leagueId: number;
}

/** A match of either generation. */
export type OfferedMatch = Pick<Match | MatchApi2, 'id' | 'sportsGroups'>;

export function leagueIdOf({ sportsGroups: [, , league] }: OfferedMatch): number {
  return league?.id ?? 0;
}

/** How many favourites can be bet on: matches, and leagues with at least one match. */
export function countOffered({ leagues, matches }: FavouritesData, offered: readonly OfferedMatch[]): number {
  const openLeagues = new Set(offered.map(leagueIdOf));
  const openMatches = new Set(offered.map(({ id }) => `${id}`));
  return (
    leagues.filter((id) => openLeagues.has(id)).length + matches.filter(({ id }) => openMatches.has(`${id}`)).length
  );
}

/** Of a stored record that is partly broken the sound entries count. */
export function readFavourites(stored: unknown): FavouritesData {
  const { leagues, matches } = isRecord(stored) ? stored : {};
  return {
    leagues: entriesOf(leagues).filter((id) => typeof id === 'number'),
    matches: entriesOf(matches).flatMap((match) => {
      const { id, leagueId } = isRecord(match) ? match : {};
      const isSound = (typeof id === 'number' || typeof id === 'string') && typeof leagueId === 'number';
      return isSound ? [{ id, leagueId }] : [];
    }),
  };
}

function isRecord(value: unknown): value is Record<string, unknown> {
  return typeof value === 'object' && value !== null;
}

function entriesOf(value: unknown): readonly unknown[] {
  return Array.isArray(value) ? value : [];
}
