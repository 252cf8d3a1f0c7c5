/*
 * Joins the routes for bonuses, games and limits under common checks, and answers two questions
 * itself: the player's balance, and what outside providers learn of the session. The balance needs
 * a session; the provider's answer doesn't, and then holds only brand and language.
 */
import { walletApiAddresses } from '@modules/core/api/wallet-api-addresses';
import { refuseForgedRequest } from '../http/csrf-token';
import { requireUserManagerHeaders } from '../http/user-manager-headers';
import type { Service } from '../services';
import { bonusesRoutes } from './bonuses.routes';
import { gamesRoutes } from './games.routes';
import { limitsRoutes } from './limits.routes';

interface BalanceRequest {
  Querystring: { product_type?: string; page_refreshed?: string };
}

/** The signed-in players' money, and what outside providers learn of the user. */
export const walletService: Service = async (app, { operator }) => {
  // Added before the routes are registered, because in Fastify registered parts inherit the hooks
  // that exist by then. They run in this order.
  app.addHook('preHandler', refuseForgedRequest);
  app.addHook('preHandler', requireUserManagerHeaders);

  await app.register(bonusesRoutes, { operator });
  await app.register(gamesRoutes, { operator });
  await app.register(limitsRoutes, { operator });

  app.get<BalanceRequest>(`/${walletApiAddresses.balance}`, async (request, reply) => {
    const { account } = operator.sessions.require(request);
    const { product_type: product, page_refreshed: isRefreshed = '' } = request.query;
    // Both marks have to be sent. A missing refresh mark becomes an empty text and gets the 400 as
    // well.
    const isUnderstood = product === 'sportsbook' && ['true', 'false'].includes(isRefreshed);
    return isUnderstood
      ? account.purse.balance
      : reply.code(400).send({ detail: 'Product type or refresh mark is wrong.' });
  });

  app.get(`/${walletApiAddresses.dstGetSessionInfoUrl}`, async (request) => {
    const session = operator.sessions.of(request);
    return {
      brand: 'korvanocom',
      language: 'pt',
      ...(session && { jwtToken: session.providerToken, currency: session.account.purse.balance.currency }),
    };
  });
};
