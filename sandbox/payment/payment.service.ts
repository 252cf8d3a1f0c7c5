/*
 * Puts the payment routes into two groups behind a shared check for forged requests. That hook
 * comes first, because Fastify hands a hook down only to scopes registered after it.
 */
import { refuseForgedRequest } from '../http/csrf-token';
import { requireUserManagerHeaders } from '../http/user-manager-headers';
import type { Service } from '../services';
import { bankAccountsRoutes } from './bank-accounts.routes';
import { elementsRoutes } from './elements.routes';
import { historyRoutes } from './history.routes';
import { providerDepositRoutes } from './provider-deposit.routes';

/** Money in and out. */
export const paymentService: Service = async (app, { operator }) => {
  app.addHook('preHandler', refuseForgedRequest);
  await app.register(elementsRoutes, { prefix: '/elements', operator });
  // A scope of its own keeps the header check away from the routes under `/elements`.
  await app.register(async (api) => {
    api.addHook('preHandler', requireUserManagerHeaders);
    for (const routes of [bankAccountsRoutes, historyRoutes, providerDepositRoutes]) {
      await api.register(routes, { operator });
    }
  });
};
