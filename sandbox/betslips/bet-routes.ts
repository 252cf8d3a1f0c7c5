/*
 * Registers the routes by which bets are read, counted, printed, cashed out and paid, for
 * whichever generation of the API the caller names. The generation decides HTTP methods and URLs
 * where they differ, and the form in which a ticket is returned. A ticket stays the single source:
 * a handler finds it, a cash-out changes it in place, and the answer is built from it afterwards.
 * `ownBets` does the same for lists, and the two counts here use it as well.
 */
import { UserType } from '@modules/shared/enums/user-type.enum';
import type { MyBet } from '@modules/shared/models/my-bet';
import { FastifyInstance, FastifyRequest } from 'fastify';
import { requireApiHeaders } from '../http/api-headers';
import { Query } from '../http/question';
import { known, refuse } from '../http/refusals';
import type { Operator } from '../operator';
import { payOutInShop, voucherRecord } from '../shop/payouts';
import { Generation, betRecord } from './bet-record';
import { CashoutOrder, cashOut } from './cash-out';
import { Ticket } from './ticket';

/**
 * Types for the compiler alone: no schema is registered with them, so handlers have to test the
 * body's fields themselves.
 */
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
  // The world is read at the moment of the call, so a record built after a cash-out shows the
  // ticket as it has become.
  const recordOf = (ticket: Ticket): MyBet => betRecord(ticket, operator.offer.world, generation);

  /** Whoever has the link of a shared bet may read it, but only its player is offered a cash-out. */
  app.get<BetRoute>('/details/:uuid', withHeaders, async (request) => {
    // The uuid may name a shop voucher instead of a bet. Vouchers come first, because the search
    // below insists on finding a bet.
    const voucher = operator.shop.findVoucher(request.params.uuid);
    if (voucher) {
      return voucherRecord(voucher);
    }
    const ticket = known(operator.bets.find(request.params.uuid));
    // `sessions.of` may give nothing here, where other handlers use `sessions.require`: a request
    // without a session still gets the bet, with its cash-out fields overwritten.
    const { login = '' } = operator.sessions.of(request)?.details ?? {};
    // `includes` compares references, so `bets.find` and `bets.of` must hand out the same ticket
    // objects. With copies, players would no longer be offered a cash-out on their own bets.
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
      // A false result becomes undefined, the form in which a failed search reaches `known`
      // elsewhere.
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
      const { account, info } = operator.sessions.require(request);
      // A cashier's order without an amount pays out a bet in the shop; one with an amount goes on
      // as an early cash-out.
      if (info.user_type === UserType.merchant && request.body.early_amount === undefined) {
        return payOutInShop(operator, request, generation);
      }
      const { details, purse } = account;
      const ticket = known(operator.bets.of(details.login).find(({ uuid }) => uuid === request.params.uuid));
      // `cashOut` changes the ticket, so it comes last and runs once. A missing amount has to be
      // caught before it, or the order could take the branch that marks a finished bet as paid.
      if (request.body.early_amount === undefined || !cashOut(ticket, request.body, operator.offer.world)) {
        refuse(refusal);
      }
      // This needs the payout that `cashOut` has just set; booked earlier, the amount would be 0.
      // It also relies on `refuse` never returning.
      purse.book('cash-out', ticket.payout?.amount ?? 0, operator.time());
      operator.bets.paid$.next({ login: details.login, ticket });
      return recordOf(ticket);
    },
  });

  /** Who has received the money of a bet. */
  app.put<{ Params: { id: string }; Body: Readonly<Partial<Record<'first_name' | 'last_name' | 'pesel', string>>> }>(
    '/confirmation_document/:id',
    withHeaders,
    async (request) => {
      const { first_name: name, last_name: surname, pesel } = request.body;
      const isCashier = operator.sessions.require(request).info.user_type === UserType.merchant;
      return isCashier && name && surname && /^\d{11}$/.test(pesel ?? '')
        ? {}
        : refuse({ detail: 'The person is not understood.' });
    },
  );
}

/**
 * The bets of the player who asks, the latest first; a cashier's list has those of the shop's kiosks, too. Only those of
 * one place, if the question names it.
 */
export function ownBets(
  { accounts, bets, offer, sessions }: Operator,
  request: FastifyRequest,
  generation: Generation,
): MyBet[] {
  const { details, info } = sessions.require(request);
  const kiosks = info.user_type === UserType.merchant ? accounts.ofType(UserType.terminal) : [];
  const { creation_terminal: wanted } = request.query as Query;
  // `flatMap` builds a new array, so sorting in place leaves the stored lists alone. The creation
  // times are ISO strings in UTC, whose text order is their time order.
  return [details.login, ...kiosks.map((kiosk) => kiosk.details.login)]
    .flatMap((login) => bets.of(login))
    .sort((a, b) => b.created.localeCompare(a.created))
    .filter(({ place }) => !wanted || place === wanted)
    .map((ticket) => betRecord(ticket, offer.world, generation));
}
