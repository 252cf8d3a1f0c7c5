import { Query, asks } from '../http/question';
import type { Service } from '../services';
import { ownBets, serveBets } from './bet-routes';
import { filterKeys, findBets } from './find-bets';
import { followOffers } from './follow-offers';

const listQuestion = asks({ keys: ['limit', 'page', ...filterKeys], hasNoLanguage: true });

/** The players' bets. */
export const betslipsService: Service = async (app, { operator }) => {
  serveBets(app, operator, 2);

  app.get<{ Querystring: Query }>('/paginated/', listQuestion, async (request) => {
    const bets = findBets(ownBets(operator, request, 2), request.query);
    const limit = Number(request.query['limit']) || 5;
    const first = limit * (Number(request.query['page']) || 0);
    return { data: bets.slice(first, first + limit), pages_count: Math.ceil(bets.length / limit), limit };
  });

  const subscription = followOffers(operator);
  app.addHook('onClose', async () => subscription.unsubscribe());
};
