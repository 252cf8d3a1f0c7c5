import fastifyStatic from '@fastify/static';
import { resolve } from 'node:path';
import type { Service } from '../services';
import { liveList } from './live-list';

/** The page "/sandbox/": what is being played in the operator's world just now. */
export const overview: Service = async (app, { operator }) => {
  await app.register(fastifyStatic, { root: resolve('sandbox/overview/public'), decorateReply: false });

  app.get('', async (_request, reply) => reply.redirect('/sandbox/'));

  app.get<{ Querystring: { sport?: string } }>('/live', async ({ query }) =>
    liveList(operator.offer.world, query.sport ? Number(query.sport) : undefined),
  );
};
