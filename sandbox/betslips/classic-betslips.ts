/*
 * Puts together the first generation of the betslips API from the same parts as the second, but
 * its list is cut by a range header instead of page numbers or keys.
 */
import { requireApiHeaders } from '../http/api-headers';
import { Query, asks } from '../http/question';
import { sendRange } from '../http/range';
import type { Service } from '../services';
import { ownBets, serveBets } from './bet-routes';
import { filterKeys, findBets } from './find-bets';
import { servePlacement } from './placement.routes';
import { serveStoredBetslips } from './stored-betslips';

/**
 * `onRequest` is Fastify's earliest hook, so the headers are checked before the query is
 * validated.
 */
const listQuestion = { ...asks({ keys: filterKeys, hasNoLanguage: true }), onRequest: requireApiHeaders };

/** The players' bets in the first generation. */
export const classicBetslips: Service = async (app, { operator }) => {
  serveBets(app, operator, 1);
  servePlacement(app, operator, 1);
  serveStoredBetslips(app, operator, 1);

  app.get<{ Querystring: Query }>('/', listQuestion, async (request, reply) =>
    sendRange(request, reply, '', findBets(ownBets(operator, request, 1), request.query)),
  );
};
