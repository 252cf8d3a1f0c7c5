import { Match } from '@modules/shared/models/match';
import { SportsGroup } from '@modules/shared/models/sports-group';

/** A sport with those of its matches that a list shows. */
export type SportMatches = SportsGroup & { matches: Match[] };

/** A sport, or a league, with its matches. */
export interface MatchesGroup extends Pick<SportsGroup, 'id' | 'name' | 'label' | 'position'> {
  readonly matches: readonly Match[];
}

export interface DayMatches {
  readonly matches: readonly Match[];
  /** The start of the day's first match. */
  readonly date: string;
}

/** By the local day, "yyyy-MM-dd", the earliest first. */
export type MatchesByDay = ReadonlyMap<string, DayMatches>;

export interface LeagueMatches extends MatchesGroup {
  readonly matchesSortedByDate: MatchesByDay;
}

/** A league by name, with its matches of some days. */
export interface LeagueDays {
  readonly matchesSortedByDate: MatchesByDay;
  readonly league: string;
  readonly leagueId: number;
  readonly region: string;
  readonly sport: string;
  /** Of the region. */
  readonly label: string;
}
