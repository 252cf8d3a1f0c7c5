import { joinSorted, withoutEmptyIds } from './id-lists';
import { OfferQuery } from './offer-client';

/** Which matches are asked for. */
export interface MatchesQuery {
  readonly isLive?: boolean;
  readonly isPre?: boolean;
  readonly sportsGroupsIds?: readonly number[];
  /** A league. */
  readonly competitionId?: number;
  readonly dateFrom?: Date | null;
  readonly dateTo?: Date | null;
  readonly matchesIds?: readonly string[];
  readonly limit?: number;
  /** Only matches that can be watched. */
  readonly hasTv?: boolean;
}

export function prepareParams(query: MatchesQuery): OfferQuery {
  const { isLive, isPre, sportsGroupsIds = [], competitionId, dateFrom, dateTo, matchesIds, limit, hasTv } = query;
  return {
    is_live: isLive,
    is_pre: isPre,
    sports_groups_ids: withoutEmptyIds(sportsGroupsIds).length > 0 ? joinSorted(sportsGroupsIds) : undefined,
    competition_id: competitionId,
    date_from: dateFrom?.toISOString(),
    date_to: dateTo?.toISOString(),
    matches_ids: matchesIds && joinSorted(matchesIds),
    limit,
    tv_stream_booked: hasTv || undefined,
  };
}
