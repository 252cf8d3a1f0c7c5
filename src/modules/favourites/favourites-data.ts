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
