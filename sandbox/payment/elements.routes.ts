/*
 * Takes deposits and withdrawals, asks for a missing identity number and reports how earlier
 * withdrawals ended. Each handler first demands a session, and the payment book moves the money.
 * For both kinds of order, readOrder turns the raw body into a checked amount and way before
 * anything is booked. A refusal ends the request, so the lines after it can rely on what was
 * checked.
 */
import { TransactionStatus } from '@modules/shared/enums/transaction-status.enum';
import { TransactionTypes } from '@modules/shared/enums/transaction-types.enum';
import { refuse } from '../http/refusals';
import type { Service } from '../services';
import { depositBonus } from '../user/promo-codes.routes';
import { depositWays, Way, withdrawalWays } from './ways';

interface Order {
  Body: { readonly amount?: string; readonly way?: string; readonly code?: string } | undefined;
}

/** What the operator's own elements ask for: the app knows nothing of these addresses. */
export const elementsRoutes: Service = async (app, { operator }) => {
  const { payments, sessions } = operator;

  app.get('/deposit/', async (request) => {
    sessions.require(request);
    return { currency: 'BRL', ways: depositWays };
  });

  app.post<Order>('/deposit/', async (request) => {
    const { account } = sessions.require(request);
    const { amount, way } = readOrder(request.body, depositWays);
    const code = request.body?.code;
    // The code is judged before any money moves: one that brings no bonus refuses the whole order,
    // not just the bonus.
    const bonus = code ? depositBonus(code, account, amount) : 0;
    if (code && !bonus) {
      refuse('Este código não vale para este depósito.');
    }
    // The book can still refuse the deposit because of the user's limit, so the bonus must come
    // after it.
    payments.deposit(account, amount, way);
    if (bonus) {
      account.giveBonus(bonus, operator.time());
    }
    return { balance: account.purse.holds('real') };
  });

  app.get('/withdrawal/', async (request) => {
    sessions.require(request);
    return { currency: 'BRL', ways: withdrawalWays };
  });

  app.post<Order>('/withdrawal/', async (request) => {
    const { account } = sessions.require(request);
    const { amount, way } = readOrder(request.body, withdrawalWays);
    // Only the ways with the bank icon need a stored account to pay to.
    if (way.icon === 'bank' && !account.bankAccount) {
      refuse('Inclua primeiro uma conta bancária.');
    }
    payments.withdraw(account, amount, way);
    return { balance: account.purse.holds('real') };
  });

  /** What the operator had to know before a payment: it asks no more. */
  app.post<{ Body: { readonly national_id_number?: string } | undefined }>('/missing-data/', async (request) => {
    const session = sessions.require(request);
    // Dots and dashes are dropped before counting, so "000.000.000-00" has the 11 digits asked
    // for.
    const number = request.body?.national_id_number?.replace(/\D/g, '') ?? '';
    if (number.length !== 11) {
      refuse('Digite os 11 números do seu CPF.');
    }
    // The other personal fields are passed along with the number, so that they survive the change.
    session.account.change({
      profile: { personal: { ...session.account.profile.personal, national_id_number: number } },
    });
    session.learn({ missing_data_popup: [] });
    return {};
  });

  /** What has become of the withdrawals that don't wait any more. */
  app.get('/withdrawals/', async (request) => {
    const { account } = sessions.require(request);
    // The book lists the latest first, so cutting after both filters leaves the ten newest settled
    // withdrawals. Reversing the parts of the date puts the day first.
    return payments
      .of(account)
      .filter(({ type }) => type === TransactionTypes.withdrawal)
      .map((payment) => ({ payment, status: payments.statusOf(payment) }))
      .filter(({ status }) => status !== TransactionStatus.PENDING)
      .slice(0, 10)
      .map(({ payment, status }) => ({
        date: new Date(payment.time).toISOString().slice(0, 10).split('-').reverse().join('.'),
        way: payment.way.operator,
        sum: `${payment.amount.toFixed(2)} BRL`,
        isPaid: status === TransactionStatus.COMPLETED,
      }));
  });
};

/**
 * The way is matched by its id as text, since the body holds strings. A missing amount becomes NaN
 * and fails the test for at least 1; 12.5 passes, but 12.345 rounds to another number and is
 * refused.
 */
function readOrder(body: Order['Body'], ways: readonly Way[]): { readonly amount: number; readonly way: Way } {
  const amount = Number(body?.amount);
  const way = ways.find(({ id }) => String(id) === body?.way);
  if (!way) {
    refuse('Escolha como quer pagar.');
  }
  // Whole cents, and nothing that isn't a number.
  if (!(amount >= 1) || Math.round(amount * 100) / 100 !== amount) {
    refuse('Digite um valor a partir de 1.00 BRL.');
  }
  return { amount, way };
}
