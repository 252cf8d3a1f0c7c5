/*
 * Lists a user's payments and waiting withdrawals page by page, and cancels a withdrawal by its
 * id. The payment book holds the payments and works out their status from the current time; the
 * handlers here only put them into the form the app reads. Whether a withdrawal can still be
 * stopped is the book's decision, both in the list and when cancelling.
 */
import { paymentApiAddresses } from '@modules/core/api/payment-api-addresses';
import { TransactionStatus } from '@modules/shared/enums/transaction-status.enum';
import type { UserTransaction, UserWithdrawal } from '@modules/user-manager/models/payments';
import type { Service } from '../services';
import { pageOf } from './page-of';
import type { Payment } from './payment-book';

const CURRENCY = 'BRL';

const statusNames: Partial<Record<TransactionStatus, string>> = {
  [TransactionStatus.PENDING]: 'Pendente',
  [TransactionStatus.COMPLETED]: 'Concluída',
  [TransactionStatus.CANCELLED]: 'Cancelada',
  [TransactionStatus.FAILED]: 'Recusada',
};

interface PageRequest {
  Querystring: { readonly page?: string };
}

/** What the user has paid and been paid, and what can still be stopped. */
export const historyRoutes: Service = async (app, { operator }) => {
  const { payments, sessions } = operator;

  app.get<PageRequest>(`/${paymentApiAddresses.usertransactionsUrl}`, async (request) => {
    const { account } = sessions.require(request);
    const entry = (payment: Payment): UserTransaction => {
      const status = payments.statusOf(payment);
      return {
        date: written(payment.time),
        transaction_type: payment.type,
        transaction_value: payment.amount.toFixed(2),
        transaction_currency: CURRENCY,
        status,
        get_status_display: statusNames[status] ?? '',
        operator: { id: payment.way.id, name: payment.way.operator },
      };
    };
    return pageOf(payments.of(account).map(entry), request.query.page);
  });

  app.get<PageRequest>(`/${paymentApiAddresses.userwithdrawalsUrl}`, async (request) => {
    const { account } = sessions.require(request);
    // A withdrawal waits for 60 minutes but can be cancelled only in the first 50, so for the last
    // ten it is still listed, as restricted.
    const entry = (payment: Payment): UserWithdrawal => ({
      id: payment.id,
      date: written(payment.time),
      transaction_value: payment.amount.toFixed(2),
      transaction_currency: CURRENCY,
      fee_value: payment.way.fee.toFixed(2),
      fee_currency: CURRENCY,
      operator: { name: payment.way.operator },
      restricted: !payments.canBeCancelled(payment),
    });
    return pageOf(payments.waiting(account).map(entry), request.query.page);
  });

  app.post<{ Params: { readonly id: string } }>(`/${paymentApiAddresses.withdrawalsCancel}:id/`, async (request) => {
    // The book searches only this user's waiting withdrawals, so the id of another user's payment,
    // or text that becomes NaN, is refused.
    payments.cancel(sessions.require(request).account, Number(request.params.id));
    return { success: true };
  });
};

/** Without a zone: it is UTC. */
function written(time: number): string {
  // The first 16 characters reach as far as the minutes: a time of 18:45:12 is written 18:45.
  return new Date(time).toISOString().slice(0, 16).replace('T', ' ');
}
