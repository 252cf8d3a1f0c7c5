import fastifyStatic from '@fastify/static';
import { resolve } from 'node:path';
import type { Service } from '../services';

/** The script with the custom elements that the operator's other team delivers. */
export const elementsService: Service = async (app) => {
  await app.register(fastifyStatic, { root: resolve('sandbox/elements/public'), decorateReply: false });
};
