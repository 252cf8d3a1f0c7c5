import { SportsGroup } from '@modules/shared/models/sports-group';

/** The ids of promoted leagues and matches, each in promotion order. */
export interface PromotedEventsTransformed {
  readonly leagueId: readonly number[];
  /** Of the first generation; those from editors may be texts. */
  readonly eventId: readonly (number | string)[];
}

/** A promoted league with the groups above it, as the first-generation sports tree holds them. */
export interface PromotedLeagueEntry {
  readonly sport: SportsGroup;
  readonly region: SportsGroup;
  readonly league: SportsGroup;
}

/** Both fields are missing while there are no special events. */
export interface SpecialEvents {
  readonly name?: string;
  readonly cmsPromotedEventsTransformed?: PromotedEventsTransformed;
}
