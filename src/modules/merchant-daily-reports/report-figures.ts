/*
 * Works out the income of each column and the difference left after payouts. The total income is
 * found first, because the difference starts from it.
 */
import type { DailyReportFigures, DailyReportResponse } from '@modules/coupon/models/daily-report';

/** The columns of a report. */
export type DailyReportSummaryType = 'merchants' | 'terminals' | 'total';

/** What the server leaves to the app. */
export function figuresOf(report: DailyReportResponse): DailyReportFigures {
  const incomeTotal = getIncome(report, 'total');
  return {
    incomeMerchants: getIncome(report, 'merchants'),
    incomeTerminals: getIncome(report, 'terminals'),
    incomeTotal,
    difference: getDifference(report, incomeTotal),
  };
}

function getIncome({ summary: { cashIn, returns } }: DailyReportResponse, type: DailyReportSummaryType) {
  const [taken, returned] = [cashIn?.[type], returns?.[type]];
  if (!taken) {
    return '0.00';
  }
  // Returns carry their own sign, so they are added: 100.10 and -20.05 give "80.05". Number keeps
  // string amounts from being joined as text.
  return returned ? (Number(taken.amount) + Number(returned.amount)).toFixed(2) : taken.amount;
}

function getDifference({ summary }: DailyReportResponse, income: number | string) {
  const paid = summary.cashOut?.total;
  // With an income of "0.00" and 5 paid out the result is "-5.00"; without payouts the income is
  // passed on as it is.
  return paid ? (Number(income) - Number(paid.amount)).toFixed(2) : income;
}
