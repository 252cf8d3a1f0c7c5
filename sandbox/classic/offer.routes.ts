/*
 * Answers questions about matches, groups and markets in the first generation's form. Apart from
 * the TV stream, a route finds its things in the operator's world, turning numbers back into the
 * world's ids where needed, and has the OfferRecords of its request write them. Where a single
 * thing is asked for, known() refuses when there is none; lists leave out the ids that they can't
 * find.
 */
import type { MarketJson } from '@modules/shared/models/offer-json';
import { FastifyRequest } from 'fastify';
import { requireApiHeaders } from '../http/api-headers';
import { originOf } from '../http/origin';
import { Query, asks, listOf } from '../http/question';
import { known } from '../http/refusals';
import { findMatches } from '../offer/find-matches';
import type { Operator } from '../operator';
import type { Service } from '../services';
import { WorldMatch, groupIdOf, marketNumber, matchIdOf, rootNumber } from '../world';
import { OfferRecords, hasTvStream } from './offer-records';

interface ListRoute {
  Querystring: Query;
}

interface RecordRoute {
  Params: { id: string };
}

/** Under which the list of the most important coming matches shows them. */
const topGroup = { id: -1, name: 'Top', label: 'top' };

/**
 * Fastify runs onRequest before it validates the query, so the headers are checked before the keys
 * are.
 */
const question = (...keys: string[]) => ({
  // A language may be named, but needn't.
  ...asks({ keys: ['lang', ...keys], hasNoLanguage: true }),
  onRequest: requireApiHeaders,
});

/** The first-generation offer over HTTP. */
export const classicOffer: Service = async (app, { operator }) => {
  const records = (request: FastifyRequest): OfferRecords => new OfferRecords(operator.offer.world, originOf(request));
  // The TV filter is taken out of the query because it is applied here, after the search, and only
  // for the value 'true'. The root is looked for before numbers become ids; when it is among the
  // groups, those named beside it no longer count.
  const find = ({ sports_groups_ids: groups, tv_stream_booked: tv, ...query }: Query): WorldMatch[] =>
    findMatches(operator.offer.world, {
      ...query,
      sports_groups_ids: listOf(groups).includes(String(rootNumber)) ? '' : groupIds(groups).join(),
    }).filter((match) => tv !== 'true' || hasTvStream(match));

  app.get<ListRoute>(
    '/matches/',
    question('is_live', 'sports_groups_ids', 'date_from', 'date_to', 'tv_stream_booked'),
    async (request) => {
      const offer = records(request);
      return find(request.query).map((match) => offer.listedMatch(match));
    },
  );

  for (const [name, isLive] of Object.entries({ live: 'true', pre: 'false' })) {
    app.get<ListRoute>(`/matches/top/${name}/`, question('limit'), async (request) => {
      const offer = records(request);
      // The filter in find has made a new array, so sorting in place doesn't disturb the world. A
      // match without a rank counts as 0. A limit that is missing, 0 or not a number becomes
      // undefined, and slice then takes the whole list.
      return find({ is_live: isLive })
        .sort((a, b) => (b.match.rank ?? 0) - (a.match.rank ?? 0))
        .slice(0, Number(request.query['limit']) || undefined)
        .map((match) => offer.listedMatch(match))
        .map((match) => (match.isLive ? match : { ...match, group: topGroup }));
    });
  }

  app.get<RecordRoute>('/matches/:id', question(), async (request) =>
    records(request).match(found(operator, request.params.id)),
  );

  app.get<RecordRoute>('/matches/full/:id', question(), async (request) =>
    records(request).fullMatch(found(operator, request.params.id)),
  );

  app.get<RecordRoute>('/matches/tv-stream-v2/:id', question(), async (request) => {
    const { number, match } = found(operator, request.params.id);
    const stream = { hls_url: `${originOf(request)}/op/providers/streams/${number}.m3u8` };
    switch (match.streams?.stream_provider) {
      case 'bc':
        return { bc_stream: stream };
      case 'br':
        return { br_stream: stream };
      default:
        return {};
    }
  });

  app.get('/sports-groups/tree/', question(), async (request) => records(request).tree());

  app.get<ListRoute>('/sports-groups/', question('parent_id', 'sports_groups_ids'), async (request) => {
    const offer = records(request);
    // Named groups go before parents: when sports_groups_ids has any, parent_id has no effect.
    // With neither, the root is the parent, so the topmost groups come back.
    const ids = groupIds(request.query['sports_groups_ids']);
    const parentIds = groupIds(request.query['parent_id'] ?? String(rootNumber));
    return [...operator.offer.world.groups.values()]
      .filter(({ sports_group_id: id, parent_id: parentId }) =>
        ids.length > 0 ? ids.includes(id) : parentIds.includes(parentId),
      )
      .map((group) => offer.group(group));
  });

  // The root has a number but no record among the groups. Its id is null, which becomes NaN here
  // and finds nothing, so the root is refused like an unknown group.
  app.get<RecordRoute>('/sports-groups/:id', question(), async (request) =>
    records(request).group(known(operator.offer.world.groups.get(groupIdOf(Number(request.params.id)) ?? NaN))),
  );

  app.get<ListRoute>('/markets/', question('markets_list_ids'), async (request) => {
    const offer = records(request);
    return listOf(request.query['markets_list_ids'])
      .flatMap((id) => marketOf(operator, id) ?? [])
      .map((market) => offer.market(market));
  });

  app.get<RecordRoute>('/markets/:id', question(), async (request) =>
    records(request).market(known(marketOf(operator, request.params.id))),
  );
};

function groupIds(numbers: string | undefined): (number | null)[] {
  return listOf(numbers).map((number) => groupIdOf(Number(number)));
}

/** Recommendations name the matches by the ids of the second generation. */
function found({ offer }: Operator, id: string): WorldMatch {
  return known(offer.world.matches.get(id) ?? offer.world.matchesByNumber.get(Number(id)));
}

/** The number of a market begins with that of its match. */
function marketOf({ offer }: Operator, number: string): MarketJson | undefined {
  // The match narrows the search to its own markets, whose ids are turned into numbers to be
  // compared. An unknown match gives an empty list and so undefined, which the callers refuse or
  // leave out.
  const match = offer.world.matchesByNumber.get(Number(matchIdOf(number)));
  return [...(match?.markets.values() ?? [])].find(({ market_id: id }) => marketNumber(id) === Number(number));
}
