/*
 * Makes up a payment history for one login and an empty one for others. Times are counted back
 * from the given moment, and the latest payments come first, the order in which the payment book
 * keeps its lists.
 */
import { TransactionStatus } from '@modules/shared/enums/transaction-status.enum';
import { TransactionTypes } from '@modules/shared/enums/transaction-types.enum';
import type { Payment } from './payment-book';
import { depositWays, withdrawalWays } from './ways';

const MINUTE = 60_000;
const DAY = 1440 * MINUTE;

const amounts = [50, 100, 20, 200, 75];

/** What players have paid before the operator's first moment. Only Marina has: 27 payments, two of which wait. */
export function firstPayments(login: string, now: number): Payment[] {
  if (login !== 'marina') {
    return [];
  }
  const [pix, bank] = withdrawalWays;
  const withdrawal = { type: TransactionTypes.withdrawal };
  return [
    { ...withdrawal, id: 6999, amount: 150, way: pix, time: now - 4 * MINUTE },
    { ...withdrawal, id: 6998, amount: 1200, way: bank, time: now - 11 * MINUTE },
    ...Array.from({ length: 25 }, (_, index) => pastPayment(index, now)),
  ];
}

/** Every fifth one was a withdrawal; a few came to nothing. */
function pastPayment(index: number, now: number): Payment {
  // Indexes 2, 7, 12, 17 and 22 are withdrawals. Of the indexes that came to nothing, 7 is a
  // withdrawal and so cancelled, while 15 and 23 are deposits and so failed.
  const isWithdrawal = index % 5 === 2;
  const ways = isWithdrawal ? withdrawalWays : depositWays;
  const failure = isWithdrawal ? TransactionStatus.CANCELLED : TransactionStatus.FAILED;
  return {
    id: 6900 - index,
    type: isWithdrawal ? TransactionTypes.withdrawal : TransactionTypes.deposit,
    amount: amounts[index % amounts.length] as number,
    way: ways[index % ways.length] as Payment['way'],
    time: now - (index + 1) * 2.3 * DAY,
    outcome: index % 8 === 7 ? failure : TransactionStatus.COMPLETED,
  };
}
