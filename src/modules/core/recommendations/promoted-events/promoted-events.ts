import { classicMatchId } from '@modules/shared/helpers/classic-match-id';
import { operatorNow } from '@modules/shared/helpers/operator-time';
import { Match } from '@modules/shared/models/match';
import { SportsGroup } from '@modules/shared/models/sports-group';
import { RecommendedCompetition } from '../recommended-competition';
import { PromotedEventsTransformed, PromotedLeagueEntry } from './promoted-events-transformed';

/** Recommendations name matches of the second generation, and the lists here are those of the first. */
export function transformRecommendations(recommended: readonly RecommendedCompetition[]): PromotedEventsTransformed {
  return {
    leagueId: recommended.flatMap(({ league }) => league?.id ?? []),
    eventId: recommended.flatMap(({ match }) => (match ? classicMatchId(match.id) : [])),
  };
}

/** One list for each field that any item has. */
export function transformEvents(items: readonly object[]): PromotedEventsTransformed {
  const lists = new Map<string, unknown[]>([
    ['leagueId', []],
    ['eventId', []],
  ]);
  for (const [field, value] of items.flatMap((item) => Object.entries(item))) {
    const list = lists.get(field) ?? [];
    lists.set(field, list);
    list.push(value);
  }
  return Object.fromEntries(lists) as unknown as PromotedEventsTransformed;
}

/** For each id that is found, the last place of the tree where it stands. */
export function findPromotedLeagues(
  tree: readonly SportsGroup[],
  leaguesIds: readonly number[],
  sportIds?: readonly number[],
): PromotedLeagueEntry[] {
  const regions = tree
    .filter(({ id, count }) => count.prematch && (!sportIds || sportIds.includes(id)))
    .flatMap((sport) => (sport.children ?? []).map((region) => ({ sport, region })));
  return leaguesIds.flatMap((leagueId) => {
    const places = regions.flatMap(({ sport, region }) => {
      const league = region.children?.find(({ id }) => id === leagueId);
      return league ? { sport, region, league } : [];
    });
    return places.slice(-1);
  });
}

export function isMatchToCome(match: Match, sportIds?: readonly number[]): boolean {
  const isOpen = match.isLive || Date.parse(match.date) > operatorNow();
  return isOpen && (!sportIds || sportIds.includes(match.sportsGroups?.[0]?.id ?? NaN));
}
