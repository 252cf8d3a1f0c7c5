/*
 * Prints a shop's report: the period, three counts of transactions, four amounts for each of the
 * three groups, and the difference at the end. Counts and most amounts come from the summary in
 * the response, while the incomes and the difference lie ready in the coupon's data. Every figure
 * ends in addRow(), which picks the font for the printer. A group that the summary lacks prints as
 * 0.
 */
import { CouponTools } from '../drawing/coupon-tools';
import type { DailyReportCouponData } from '../models/coupon-data';
import type { DailyReportGroup } from '../models/daily-report';
import { CouponTextKey, translate } from '../texts';
import { CouponBlock } from './coupon-block';

const MARGIN = 15;

/** A shop's money of some days, for its cashiers, its kiosks, and together. */
export class DailyReportSummaryBlock extends CouponBlock<DailyReportCouponData> {
  add(): void {
    const { summary } = this.data.dailyReportResponse;
    const { cashIn, returns, cashOut } = summary;
    this.addVerticalElement(this.tools.createHalfLine(), MARGIN);
    this.addPeriod();
    this.addCount('cashInTransactions', cashIn);
    this.addCount('returnTransactions', returns);
    this.addCount('cashOutTransactions', cashOut);
    const incomes = {
      merchants: this.data.incomeMerchants,
      terminals: this.data.incomeTerminals,
      total: this.data.incomeTotal,
    };
    for (const group of ['merchants', 'terminals', 'total'] as const) {
      this.addLine(MARGIN);
      this.addCentred(translate(group), 'bold_18', 10);
      // The last argument lends no figure, just its currency. The incomes and the difference are
      // plain numbers without one, and so borrow that of the money paid in.
      this.addAmount('cashIn', cashIn?.[group]?.amount, cashIn);
      this.addAmount('return', returns?.[group]?.amount, returns);
      this.addAmount('income', incomes[group], cashIn);
      this.addAmount('cashOut', cashOut?.[group]?.amount, cashOut);
    }
    this.addLine(MARGIN);
    this.addAmount('difference', this.data.difference, cashIn);
  }

  private addPeriod(): void {
    const { dateFrom, dateTo } = this.data.dailyReportResponse;
    const [from, to] = [dateFrom, dateTo].map((date) => CouponTools.getDate(date));
    // The dates are compared as they print, so two that look alike stand there once, without the
    // word between them.
    this.addCentred(from === to ? `${from}` : `${from} ${translate('to')} ${to}`, 'semibold_22', MARGIN);
    this.addLine(MARGIN);
  }

  private addCount(label: CouponTextKey, group?: DailyReportGroup): void {
    this.addRow(label, String(group?.total?.transactionsCount ?? 0));
  }

  private addAmount(label: CouponTextKey, amount: number | string = 0, group?: DailyReportGroup): void {
    // Nothing is rounded or filled up here: 12.5 prints as "12,5" and 12 as "12".
    const text = String(amount).replace('.', ',');
    this.addRow(label, group?.currency ? `${text} ${group.currency}` : text);
  }

  private addRow(label: CouponTextKey, value: string): void {
    const style = this.paper.isMobilePrinter ? 'semibold_italic_24' : 'semibold_italic_18';
    this.addVerticalElement(this.row(`${translate(label)}: `, style, value, style), MARGIN);
  }
}
