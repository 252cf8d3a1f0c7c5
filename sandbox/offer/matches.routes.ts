/*
 * Answers requests for matches. A request first passes the check of asks; then a handler turns its
 * query into one for findMatches and shapes the result as records, statistics, markets or a
 * package of matches with their column markets. Routes for a single match look it up by its id
 * instead and end in a 404 when there is none.
 */
import { Query, asks } from '../http/question';
import { known } from '../http/refusals';
import type { Operator } from '../operator';
import type { Service } from '../services';
import { WorldMatch } from '../world';
import { columnMarkets, findMatches, openMarkets, packageOf, recordsOf, searchMatches } from './find-matches';

interface MatchRoute {
  /**
   * The name matters: asks looks for a parameter called "matchId" when it refuses ids without a
   * prefix.
   */
  Params: { matchId: string };
}

interface ListRoute {
  Querystring: Query;
}

/** "Em breve" ends after so many matches. */
const soonCount = 60;

const listKeys = [
  'is_live',
  'is_pre',
  'sports_groups_ids',
  'competition_id',
  'date_from',
  'date_to',
  'matches_ids',
  'limit',
  'tv_stream_booked',
];
/**
 * The order is that of texts, not of numbers: "10,9" passes and "9,10" is refused, since "9" comes
 * after "1".
 */
const sorted = ['sports_groups_ids', 'matches_ids'];

/** Matches, by lists and one by one, with their statistics and markets. */
export const matchesRoutes: Service = async (app, { operator }) => {
  const find = (query: Query): WorldMatch[] => findMatches(operator.offer.world, query);

  app.get<ListRoute>('/matches/', asks({ keys: listKeys, sorted }), async ({ query }) => recordsOf(find(query)));

  app.get<ListRoute>('/matches/by_date/', asks({ keys: ['competition_id', 'limit'] }), async ({ query }) =>
    recordsOf(find({ ...query, is_pre: 'true' })),
  );

  app.get<ListRoute>('/matches/statistics/', asks({ keys: ['matches_ids'], sorted }), async ({ query }) =>
    find(query).flatMap(({ statistics }) => statistics ?? []),
  );

  app.get<ListRoute>('/matches/primary-markets/', asks({ keys: ['matches_ids'], sorted }), async ({ query }) =>
    find(query).flatMap((match) => openMarkets(match).filter((market) => market.is_primary)),
  );

  app.get<ListRoute>('/matches/primary-column-markets/', asks({ keys: ['matches_ids'], sorted }), async ({ query }) =>
    find(query).flatMap(columnMarkets),
  );

  app.get<ListRoute>(
    '/matches/conference-view/',
    asks({ keys: ['limit', 'sports_groups_ids'], sorted }),
    async ({ query }) => {
      const live = find({ sports_groups_ids: query['sports_groups_ids'], is_live: 'true' });
      const limit = Number(query['limit']);
      // With a limit the highest ranks come first, a missing rank counting as 0; without one the
      // order by date stays. The sort may work in place, since findMatches gives a new array.
      return packageOf(limit ? live.sort((a, b) => (b.match.rank ?? 0) - (a.match.rank ?? 0)).slice(0, limit) : live);
    },
  );

  app.get<ListRoute>(
    '/matches/competition-view/',
    asks({ keys: ['sports_groups_ids', 'date_from', 'date_to', 'tv_stream_booked'] }),
    async ({ query }) => packageOf(find(query)),
  );

  app.get('/matches/soon/', asks(), async () => packageOf(find({ is_pre: 'true', limit: String(soonCount) })));

  app.get<ListRoute>(
    '/matches/calendar/pagination/',
    asks({ keys: ['date_from', 'date_to', 'sports_groups_ids', 'limit', 'offset'], hasNoLanguage: true }),
    async ({ query }, reply) => {
      // The limit and the offset stay out of the search, so that the header can tell the full
      // total.
      const { date_to: lastDay, limit, offset, ...rest } = query;
      // A bare day parses as its midnight, which would shut out the matches later that day, so its
      // last second is named. A missing day stays undefined and leaves the end open.
      const all = find({ ...rest, is_pre: 'true', date_to: lastDay && `${lastDay}T23:59:59Z` });
      const first = Number(offset) || 0;
      const page = all.slice(first, first + (Number(limit) || all.length));
      // With offset 10 and limit 10 of 25 matches this reads "items 10-19/25".
      reply.header('content-range', `items ${first}-${first + page.length - 1}/${all.length}`);
      return recordsOf(page);
    },
  );

  app.get<ListRoute>('/search/', asks({ keys: ['q'] }), async ({ query }) =>
    searchMatches(operator.offer.world, query['q'] ?? ''),
  );

  app.get<MatchRoute>('/matches/:matchId', asks(), async ({ params }) => found(operator, params.matchId).match);

  app.get<MatchRoute>('/matches/:matchId/markets', asks(), async ({ params }) =>
    openMarkets(found(operator, params.matchId)),
  );

  /** Before a match begins there is nothing to tell but whose record it is. */
  app.get<MatchRoute>('/matches/:matchId/statistics', asks(), async ({ params }) => {
    const { number, match, statistics } = found(operator, params.matchId);
    return statistics ?? { match_statistics_id: number, match_id: match.match_id };
  });
};

/**
 * An id that has its prefix but no match ends here with a 404, because known throws.
 */
function found({ offer }: Operator, matchId: string): WorldMatch {
  return known(offer.world.matches.get(matchId));
}
