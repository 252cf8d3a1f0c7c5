import fastifyStatic from '@fastify/static';
import { resolve } from 'node:path';
import type { Service } from '../services';
import type { ProviderOutcome } from './payment-provider';

/** The scripts of outside companies whose widgets and players the pages embed. */
export const providersService: Service = async (app, { operator }) => {
  app.post<{ Body: Readonly<Record<string, unknown>> | undefined }>('/addCustomLog', async ({ body }, reply) => {
    const missing = ['cookies', 'date', 'logVersion'].filter((field) => !body?.[field]);
    return missing.length > 0 ? reply.code(400).send({ missing }) : {};
  });

  app.post<{ Body: ProviderOutcome & { readonly token: string } }>('/plix/outcome', async ({ body }, reply) => {
    const { token, ...outcome } = body;
    return operator.paymentProvider.endVisit(token, outcome) ? {} : reply.code(404).send({});
  });

  await app.register(fastifyStatic, { root: resolve('sandbox/providers/public'), decorateReply: false });
};
