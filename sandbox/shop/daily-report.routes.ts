/*
 * Sums up the shop's money over a period for a cashier. What came in is read from the deposits in
 * the purses of merchants and terminals, what went out from shop.payouts, which payOutInShop
 * fills. Each part of the summary passes through group, so all figures share one filter and one
 * format.
 */
import type { DailyReportEntry, DailyReportResponse } from '@modules/coupon/models/daily-report';
import { UserType } from '@modules/shared/enums/user-type.enum';
import { refuse } from '../http/refusals';
import type { Service } from '../services';
import type { Booking } from '../user/purse';

interface ReportQuestion {
  Querystring: Readonly<Partial<Record<'date_from' | 'date_to', string>>>;
}

type Movement = Pick<Booking, 'amount' | 'time'>;

/** The money that went through the shop: what came into its tills and kiosks, and what its cashiers gave out. */
export const dailyReportRoutes: Service = async (app, { operator }) => {
  const { accounts, sessions, shop } = operator;
  const deposits = (type: UserType): Movement[] =>
    accounts.ofType(type).flatMap(({ purse }) => purse.bookings.filter(({ kind }) => kind === 'deposit'));

  app.get<ReportQuestion>('/daily-report/', async (request): Promise<DailyReportResponse> => {
    if (sessions.require(request).info.user_type !== UserType.merchant) {
      refuse({ detail: 'Only a cashier can read this.' }, 403);
    }
    const { date_from: dateFrom = '', date_to: dateTo = '' } = request.query;
    const [from, to] = [Date.parse(dateFrom), Date.parse(dateTo)];
    // An unreadable date parses to NaN, and a comparison with NaN is false. The negated form
    // therefore refuses such a date together with a period that ends before it starts; two equal
    // dates pass.
    if (!(from <= to)) {
      refuse({ detail: 'The period is not understood.' });
    }
    const group = (merchants: readonly Movement[], terminals: readonly Movement[], sign = 1) => {
      const add = (movements: readonly Movement[]): DailyReportEntry => {
        // Both ends belong to the period. With an end of 23:59:59Z, a movement half a second later
        // is left out.
        const inPeriod = movements.filter(({ time }) => Date.parse(time) >= from && Date.parse(time) <= to);
        const amount = sign * inPeriod.reduce((sum, movement) => sum + movement.amount, 0);
        // Minus one times an empty sum is minus zero, which becomes a plain zero here. A single
        // returned stake of 15 reads "-15.00" with a count of 1, as the sign touches the amount
        // alone.
        return { amount: (amount || 0).toFixed(2), transactionsCount: inPeriod.length };
      };
      return {
        currency: 'BRL',
        merchants: add(merchants),
        terminals: add(terminals),
        total: add([...merchants, ...terminals]),
      };
    };
    // A payout has one kind, so it counts in one place only: returned stakes in the returns, bets
    // and vouchers in the two columns of the cash out.
    const paid = (kind: string): Movement[] => shop.payouts.filter((payout) => payout.kind === kind);
    return {
      dateFrom,
      dateTo,
      summary: {
        cashIn: group(deposits(UserType.merchant), deposits(UserType.terminal)),
        // They lessen the income.
        returns: group(paid('return'), [], -1),
        cashOut: group(paid('bet'), paid('voucher')),
      },
    };
  });
};
