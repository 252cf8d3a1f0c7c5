import type { MyBet } from '@modules/shared/models/my-bet';
import { FastifyInstance, FastifyRequest } from 'fastify';
import { requireApiHeaders } from '../http/api-headers';
import { Query } from '../http/question';
import { known, refuse } from '../http/refusals';
import type { Operator } from '../operator';
import { Generation, betRecord } from './bet-record';
import { CashoutOrder, cashOut } from './cash-out';
import { Ticket } from './ticket';

interface BetRoute {
  Params: { uuid: string };
  Body: CashoutOrder;
}

const refusal = {
  title: 'A oferta mudou',
  detail: 'Este valor de cash-out já não é válido. Verifique a nova oferta e tente novamente.',
};

/** What the betslips API of both generations has in common. */
export function serveBets(app: FastifyInstance, operator: Operator, generation: Generation): void {
  const withHeaders = { preHandler: requireApiHeaders };
  const recordOf = (ticket: Ticket): MyBet => betRecord(ticket, operator.offer.world, generation);

  /** Whoever has the link of a shared bet may read it, but only its player is offered a cash-out. */
  app.get<BetRoute>('/details/:uuid', withHeaders, async (request) => {
    const ticket = known(operator.bets.find(request.params.uuid));
    const { login = '' } = operator.sessions.of(request)?.details ?? {};
    const isOwn = operator.bets.of(login).includes(ticket);
    return isOwn ? recordOf(ticket) : { ...recordOf(ticket), active: false, earlyAmount: 0 };
  });

  /** What waits for a machine's printer; the machine says what has come out. */
  app.get('/details/unprinted', withHeaders, async (request) => {
    const { login } = operator.sessions.require(request).details;
    return operator.bets.unprinted.of(login);
  });
  app.route<{ Params: { id: string } }>({
    method: generation === 1 ? 'PUT' : 'DELETE',
    url: generation === 1 ? '/:id' : '/unprinted/:id',
    ...withHeaders,
    handler: async (request) => {
      const { login } = operator.sessions.require(request).details;
      known(operator.bets.unprinted.confirm(login, request.params.id) || undefined);
      return {};
    },
  });

  app.get('/cashout/early/info', withHeaders, async (request) => ({
    count: ownBets(operator, request, generation).filter(({ active }) => active).length,
  }));

  app.get('/count/', withHeaders, async (request) => {
    const bets = ownBets(operator, request, generation);
    return {
      ecAllowed: bets.filter(({ active }) => active).length,
      open: bets.filter(({ status }) => status.label === 'open').length,
    };
  });

  app.route<BetRoute>({
    method: generation === 1 ? 'PUT' : 'POST',
    url: '/cashout/:uuid',
    ...withHeaders,
    handler: async (request) => {
      const { details, purse } = operator.sessions.require(request).account;
      const ticket = known(operator.bets.of(details.login).find(({ uuid }) => uuid === request.params.uuid));
      if (!cashOut(ticket, request.body, operator.offer.world)) {
        refuse(refusal);
      }
      // A shop pays out what the player's purse has got already.
      if (ticket.payout?.label === 'early cashout') {
        purse.book('cash-out', ticket.payout.amount, operator.time());
      }
      operator.bets.paid$.next({ login: details.login, ticket });
      return recordOf(ticket);
    },
  });
}

/** The bets of the player who asks, the latest first; of one place, if the question names it. */
export function ownBets({ bets, offer, sessions }: Operator, request: FastifyRequest, generation: Generation): MyBet[] {
  const { login } = sessions.require(request).details;
  const { creation_terminal: wanted } = request.query as Query;
  return bets
    .of(login)
    .filter(({ place }) => !wanted || place === wanted)
    .map((ticket) => betRecord(ticket, offer.world, generation));
}
