import { userApiAddresses } from '@modules/core/api/user-api-addresses';
import { refuse } from '../http/refusals';
import type { Service } from '../services';
import type { Account } from './accounts';

/** So many are worth one unit of the account's currency. */
const RATE = 100;
const MINIMUM = 200;

/** Bets earn points, and points become money, a full hundred at a time. */
export const pointsRoutes: Service = async (app, { operator }) => {
  const { sessions } = operator;

  app.get(`/${userApiAddresses.points}`, async (request) => offerFor(sessions.require(request).account));

  app.post(`/${userApiAddresses.points}`, async (request) => {
    const { account } = sessions.require(request);
    const { ffp_points: points, equivalent_money: money } = offerFor(account);
    if (points < MINIMUM) {
      refuse('Você não tem pontos suficientes.');
    }
    account.purse.set({ points: pointsOf(account) - points });
    account.purse.book('points', money, operator.time());
    return {};
  });
};

function offerFor(account: Account) {
  const hundreds = Math.floor(pointsOf(account) / RATE);
  return { ffp_points: hundreds * RATE, equivalent_money: hundreds };
}

function pointsOf({ purse }: Account): number {
  return Number(purse.balance.points ?? 0);
}
