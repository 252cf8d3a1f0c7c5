/*
 * Puts together the second generation of the betslips API: the routes it shares with the first,
 * the boost settings, and two ways to page through a player's bets. Both lists take the bets from
 * `ownBets`, narrow them with `findBets` and cut out a page last. While the app runs, it also
 * follows the offers.
 */
import { requireApiHeaders } from '../http/api-headers';
import { Query, asks } from '../http/question';
import type { Service } from '../services';
import { ownBets, serveBets } from './bet-routes';
import { rateBoostSettings } from './betslip-rules';
import { filterKeys, findBets } from './find-bets';
import { followOffers } from './follow-offers';
import { servePlacement } from './placement.routes';
import { serveStoredBetslips } from './stored-betslips';

const listQuestion = asks({ keys: ['limit', 'page', ...filterKeys], hasNoLanguage: true });
/**
 * There is no `sort` among these keys: the key marks a place in the latest-first order, and
 * another order would skip or repeat bets.
 */
const keyedQuestion = asks({
  keys: ['limit', 'id_to', 'date_from', 'date_to', 'status', 'early_cashout'],
  hasNoLanguage: true,
});

/** The players' bets. */
export const betslipsService: Service = async (app, { operator }) => {
  serveBets(app, operator, 2);
  servePlacement(app, operator, 2);
  serveStoredBetslips(app, operator, 2);
  app.get('/rate_boost_settings', { preHandler: requireApiHeaders }, async () => rateBoostSettings);

  app.get<{ Querystring: Query }>('/paginated/', listQuestion, async (request) => {
    const bets = findBets(ownBets(operator, request, 2), request.query);
    const limit = Number(request.query['limit']) || 5;
    const first = limit * (Number(request.query['page']) || 0);
    return { data: bets.slice(first, first + limit), pages_count: Math.ceil(bets.length / limit), limit };
  });

  /** The key names the bet with which the next page begins: a bet that is placed meanwhile moves nothing. */
  app.get<{ Querystring: Query }>('/', keyedQuestion, async (request) => {
    const bets = ownBets(operator, request, 2);
    // The key is sought before filtering. A missing or unknown one gives -1, which the next line
    // turns into a start at the top.
    const first = bets.findIndex(({ id }) => id === Number(request.query['id_to']));
    const found = findBets(bets.slice(Math.max(0, first)), request.query);
    const limit = Number(request.query['limit']) || 5;
    // The bet at index `limit` is the first that no longer fits; when there is none, the key is
    // null and the list ends.
    return { data: found.slice(0, limit), next_key: found[limit]?.id ?? null };
  });

  const subscription = followOffers(operator);
  app.addHook('onClose', async () => subscription.unsubscribe());
};
