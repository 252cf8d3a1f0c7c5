import fastifyStatic from '@fastify/static';
import { resolve } from 'node:path';
import type { Service } from '../services';

/** The scripts of outside companies whose widgets and players the pages embed. */
export const providersService: Service = async (app) => {
  app.post<{ Body: Readonly<Record<string, unknown>> | undefined }>('/addCustomLog', async ({ body }, reply) => {
    const missing = ['cookies', 'date', 'logVersion'].filter((field) => !body?.[field]);
    return missing.length > 0 ? reply.code(400).send({ missing }) : {};
  });

  await app.register(fastifyStatic, { root: resolve('sandbox/providers/public'), decorateReply: false });
};
