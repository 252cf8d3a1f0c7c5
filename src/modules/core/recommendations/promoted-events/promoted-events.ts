import { classicMatchId } from '@modules/shared/helpers/classic-match-id';
import { RecommendedCompetition } from '../recommended-competition';
import { PromotedEventsTransformed } from './promoted-events-transformed';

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
