import { requireApiHeaders } from '../http/api-headers';
import { Query, asks } from '../http/question';
import type { Service } from '../services';
import { ownBets, serveBets } from './bet-routes';
import { rateBoostSettings } from './betslip-rules';
import { filterKeys, findBets } from './find-bets';
import { followOffers } from './follow-offers';
import { servePlacement } from './placement.routes';

const listQuestion = asks({ keys: ['limit', 'page', ...filterKeys], hasNoLanguage: true });

/** The players' bets. */
export const betslipsService: Service = async (app, { operator }) => {
  serveBets(app, operator, 2);
  servePlacement(app, operator, 2);
  app.get('/rate_boost_settings', { preHandler: requireApiHeaders }, async () => rateBoostSettings);

  app.get<{ Querystring: Query }>('/paginated/', listQuestion, async (request) => {
    const bets = findBets(ownBets(operator, request, 2), request.query);
    const limit = Number(request.query['limit']) || 5;
    const first = limit * (Number(request.query['page']) || 0);
    return { data: bets.slice(first, first + limit), pages_count: Math.ceil(bets.length / limit), limit };
  });

  const subscription = followOffers(operator);
  app.addHook('onClose', async () => subscription.unsubscribe());
};
