import { MarketApi2 } from '@modules/shared/models/market-api2';
import { MarketWithNamesApi2 } from '@modules/shared/models/market-with-names-api2';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { MatchStatsApi2 } from '@modules/shared/models/match-stats-api2';
import { MarketJson, MatchJson, MatchStateJson, MatchStatisticsJson } from '@modules/shared/models/offer-json';

/** The server's record of a live football match, with what matters to the test. */
export function matchJson(
  id: string,
  { state, ...changes }: Partial<Omit<MatchJson, 'state'>> & { state?: Partial<MatchStateJson> } = {},
): MatchJson {
  const groupsIds = changes.sports_groups_ids ?? [1, 20, 300];
  return {
    match_id: id,
    date: '2026-05-01T18:00:00Z',
    home: [`Casa ${id}`],
    away: [`Fora ${id}`],
    sports_groups_ids: groupsIds,
    sports_groups: groupsIds.map((groupId, level) => ({
      sports_group_id: groupId,
      parent_id: groupsIds[level - 1] ?? null,
      name: `Grupo ${groupId}`,
    })),
    state: { status: 'open', is_live: true, is_pre: false, is_stale: false, markets_count: 3, ...state },
    ...changes,
  };
}

/** The server's record of an open market in the primary column 21. */
export function marketJson(
  id: string,
  matchId: string,
  odds: readonly number[] = [1.5, 2.5],
  changes: Partial<MarketJson> = {},
): MarketJson {
  return {
    market_id: id,
    match_id: matchId,
    is_primary: true,
    primary_column: 21,
    markets_group: { markets_group_id: 2, name: 'Principais' },
    markets_class_id: 4,
    name: `Mercado ${id}`,
    state: { status: 'open' },
    selections: odds.map((decimal, index) => ({
      selection_id: `${id}-${index + 1}`,
      name: `Escolha ${id}-${index + 1}`,
      order: index + 1,
      status: 'open',
      rate: { decimal, fractional: `${Math.round(decimal * 100) - 100}/100`, american: '' },
    })),
    ...changes,
  };
}

export const match = (...json: Parameters<typeof matchJson>) => MatchApi2.fromJson(matchJson(...json));

export const market = (...json: Parameters<typeof marketJson>) => MarketApi2.fromJson(marketJson(...json));

export const marketNames = (...json: Parameters<typeof marketJson>) =>
  MarketWithNamesApi2.fromJson(marketJson(...json));

export function statistics(matchId: string, changes: Partial<MatchStatisticsJson> = {}): MatchStatsApi2 {
  return MatchStatsApi2.fromJson({
    match_statistics_id: 1,
    match_id: matchId,
    total_score: { home: 0, away: 0 },
    ...changes,
  });
}
