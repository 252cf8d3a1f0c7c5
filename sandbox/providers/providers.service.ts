import fastifyStatic from '@fastify/static';
import { resolve } from 'node:path';
import type { Service } from '../services';

/** The scripts of outside companies whose widgets and players the pages embed. */
export const providersService: Service = async (app) => {
  await app.register(fastifyStatic, { root: resolve('sandbox/providers/public'), decorateReply: false });
};
