/*
 * Answers questions about a betslip and turns orders into tickets, on the routes that
 * servePlacement adds for one generation of the API. A question comes in the query in generation 1
 * and in the body otherwise; checkQuestion guards both forms, which end as the same
 * BetslipQuestion for validate. An order first becomes a draft in place, then passes the player's
 * limits, and after that the purse books it and the bets take it in. This order means that a
 * refusal by these checks leaves no booking behind.
 */
import { BetMode } from '@modules/betslip/enums/bet-mode.enum';
import type { PlaceBetRequest } from '@modules/betslip/models/place-bet';
import { UserType } from '@modules/shared/enums/user-type.enum';
import { FastifyInstance, FastifyRequest } from 'fastify';
import { requireApiHeaders } from '../http/api-headers';
import { Query, listOf } from '../http/question';
import { refuse } from '../http/refusals';
import type { Operator } from '../operator';
import { Generation, betRecord } from './bet-record';
import { BetslipType, isBetslipType } from './betslip-rules';
import { checkLimits } from './check-limits';
import { moneyFor, place } from './placement';
import { Ticket, picksOf, stakeOf } from './ticket';
import { BetslipQuestion, validate } from './validation';

interface ValidationRoute {
  Params: { type: string };
  Querystring: Query;
  Body: Partial<Omit<BetslipQuestion, 'type'>> | undefined;
}

const withHeaders = { preHandler: requireApiHeaders };

/** Checks betslips and places them, in both generations of the betslips API. */
export function servePlacement(app: FastifyInstance, operator: Operator, generation: Generation): void {
  const { bets, offer, sessions } = operator;

  app.route<ValidationRoute>({
    method: generation === 1 ? 'GET' : 'POST',
    url: '/validate/:type/',
    ...withHeaders,
    handler: async (request) => {
      const question = generation === 1 ? questionInQuery(request) : questionInBody(request);
      const login = sessions.of(request)?.details.login ?? '';
      // Looks for the selection in the player's own tickets, so the same question can get another
      // answer once the bet is placed.
      const isPlaced = (id: string): boolean =>
        bets.of(login).some((ticket) => picksOf(ticket).some(({ selectionId }) => selectionId === id));
      return validate(question, offer.world, generation, isPlaced);
    },
  });

  app.post<{ Body: PlaceBetRequest }>('/', withHeaders, async (request) => {
    const { account, client, info } = sessions.require(request);
    const isPaidInCash = info.user_type === UserType.merchant;
    const { purse, details } = account;
    const draft = place(request.body, {
      world: offer.world,
      generation,
      settings: operator.settings,
      oddsChanges: client.oddsBetslipBehavior,
      currency: purse.balance.currency ?? 'BRL',
      purse,
      isPaidInCash,
    });
    const money = moneyFor(request.body);
    // The player's limits count for real money; a stake from a bonus skips them.
    if (money === 'real') {
      checkLimits(account.limits, stakeOf(draft), offer.now);
    }
    // The cash goes in as a deposit before the stake goes out, because place didn't ask whether
    // the purse holds it. The two bookings have the same amount.
    if (isPaidInCash) {
      purse.book('deposit', stakeOf(draft), operator.time());
    }
    purse.book('stake', stakeOf(draft), operator.time(), money);
    const ticket = bets.add(details.login, { ...draft, place: placeOf(info.user_type) });
    const record = betRecord(ticket, offer.world, generation);
    // The same record that answers a terminal also waits in the unprinted list under the login.
    if (info.user_type === UserType.terminal) {
      bets.unprinted.add(details.login, record);
    }
    return record;
  });
}

/** The shop's part in which somebody bets, if it isn't online. */
function placeOf(type: string | undefined): Ticket['place'] {
  return type === UserType.merchant ? 'POS' : type === UserType.terminal ? 'terminal' : undefined;
}

/** The parts of the query that are there stand in this order. */
const queryParts = ['selections', 'variants', 'bankers', 'bet_mode'];

function questionInQuery({ params, query, url }: FastifyRequest<ValidationRoute>): BetslipQuestion {
  const keys = Object.keys(query);
  // Leaving out a part is fine, but a wrong order or an unknown key makes the two joined lists
  // differ. With selections, variants, bankers, bet_mode it passes; with bet_mode in front it is
  // refused.
  checkQuestion(url, keys.join() === queryParts.filter((key) => keys.includes(key)).join(), params.type, query);
  const numbers = (key: string): number[] => listOf(query[key]).map(Number);
  return {
    type: params.type as BetslipType,
    selections: numbers('selections'),
    bankers: numbers('bankers'),
    variants: numbers('variants'),
  };
}

function questionInBody({ params, query, body, url }: FastifyRequest<ValidationRoute>): BetslipQuestion {
  const { selections = [], bankers = [], variants = [] } = body ?? {};
  // Here the query may hold bet_mode and nothing else, and the body needs at least one selection.
  checkQuestion(url, selections.length > 0 && Object.keys(query).join() === 'bet_mode', params.type, query);
  return { type: params.type as BetslipType, selections, bankers, variants };
}

function checkQuestion(url: string, isUnderstood: boolean, type: string, { bet_mode: mode }: Query): void {
  if (!isUnderstood || !isBetslipType(type) || !Object.values<unknown>(BetMode).includes(mode)) {
    console.warn(`Refused: ${url}: the operator can't validate this`);
    refuse({ Error: { Details: 'The betslip is not understood' } });
  }
}
