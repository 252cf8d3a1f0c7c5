/*
 * Answers requests for markets: a list picked by match ids or market ids, or a single one, which
 * ends in a 404 when it is unknown.
 */
import { Query, asks, listOf } from '../http/question';
import { known } from '../http/refusals';
import type { Service } from '../services';
import { findMarket } from '../world';
import { findMatches, openMarkets } from './find-matches';

/** Markets of matches, and single ones. */
export const marketsRoutes: Service = async (app, { operator }) => {
  app.get<{ Querystring: Query }>(
    '/markets/search/',
    asks({ keys: ['matches_ids', 'size', 'markets_ids', 'hide_unavailable'], sorted: ['matches_ids', 'markets_ids'] }),
    async ({ query }) => {
      const { world } = operator.offer;
      // Market ids win over match ids. With neither, the empty text selects no match, where
      // undefined would select the whole open offer. Named markets that are closed stay out unless
      // hide_unavailable is "false".
      const markets =
        query['markets_ids'] === undefined
          ? findMatches(world, { matches_ids: query['matches_ids'] ?? '' }).flatMap(openMarkets)
          : listOf(query['markets_ids'])
              .flatMap((id) => findMarket(world, id) ?? [])
              .filter(({ state }) => query['hide_unavailable'] === 'false' || state.status !== 'closed');
      return markets.slice(0, Number(query['size']) || undefined);
    },
  );

  app.get<{ Params: { id: string } }>('/markets/:id', asks(), async ({ params }) =>
    known(findMarket(operator.offer.world, params.id)),
  );
};
