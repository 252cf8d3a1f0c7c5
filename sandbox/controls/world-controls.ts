import { FastifyReply } from 'fastify';
import { WorldStart } from '../living-world';
import type { Service } from '../services';
import {
  GroupPatch,
  MarketPatch,
  MatchPatch,
  SelectionPatch,
  WorldChanges,
  WorldMatch,
  addLiveMatch,
  setGroup,
  setMarket,
  setMatch,
  setSelection,
} from '../world';

interface WithId {
  readonly id: string;
}

/** A world that begins at no moment could serve nobody. */
const worldStart = { type: ['object', 'null'], properties: { seed: { type: 'integer' }, now: { type: 'integer' } } };
const timeStep = { type: 'object', required: ['seconds'], properties: { seconds: { type: 'number', minimum: 0 } } };

/** Tests begin a world of their own, move its clock, read its records and change them. */
export const worldControls: Service = async (app, { operator }) => {
  const { offer } = operator;

  app.post<{ Body: WorldStart | undefined }>('/world', { schema: { body: worldStart } }, async ({ body }) => {
    operator.forgetVisitors();
    offer.restart(body ?? {});
    return { now: offer.now };
  });

  app.post<{ Body: { seconds: number } }>('/time', { schema: { body: timeStep } }, async ({ body }) => {
    offer.advance(body.seconds);
    return { now: offer.now };
  });

  /** Bets on matches that end from now on are open for so many milliseconds more. */
  app.put<{ Body: { delay: number } }>('/outcomes', async ({ body }, reply) => {
    operator.bets.outcomeDelay = body.delay;
    return reply.code(204).send();
  });

  /** Moves odds of live matches, so many a second; answers when it is over. */
  app.post<{ Body: { perSecond: number; seconds: number } }>('/burst', async ({ body }) => ({
    changes: await offer.burst(body.perSecond, body.seconds),
  }));

  app.get('/matches', async () => [...offer.world.matches.values()].map(withMarkets));

  app.post<{ Body: { disciplineId?: number } | undefined }>('/matches', async ({ body }) => {
    const changes = addLiveMatch(offer.world, body?.disciplineId);
    offer.announce(changes);
    return changes.matches[0];
  });

  app.get<{ Params: WithId }>('/matches/:id', async ({ params }, reply) => {
    const match = offer.world.matches.get(params.id);
    return match ? withMarkets(match) : notFound(reply);
  });

  patchRoute<MatchPatch>('matches', (id, patch) => setMatch(offer.world, id, patch));
  patchRoute<GroupPatch>('sports-groups', (id, patch) => setGroup(offer.world, Number(id), patch));
  patchRoute<MarketPatch>('markets', (id, patch) => setMarket(offer.world, id, patch));
  patchRoute<SelectionPatch>('selections', (id, patch) => setSelection(offer.world, id, patch));

  /** With `silent` the sockets say nothing of the change. */
  function patchRoute<Patch extends object>(
    records: string,
    change: (id: string, patch: Patch) => WorldChanges | null,
  ): void {
    app.patch<{ Params: WithId }>(`/${records}/:id`, async ({ params, body }, reply) => {
      const { silent, ...patch } = body as Patch & { silent?: boolean };
      const changes = change(params.id, patch as unknown as Patch);
      if (!changes) {
        return notFound(reply);
      }
      if (!silent) {
        offer.announce(changes);
      }
      return changes;
    });
  }
};

function withMarkets({ match, statistics, markets }: WorldMatch): object {
  return { ...match, statistics, markets: [...markets.values()] };
}

function notFound(reply: FastifyReply): FastifyReply {
  return reply.code(404).send({ error: 'The world has no record with this id.' });
}
