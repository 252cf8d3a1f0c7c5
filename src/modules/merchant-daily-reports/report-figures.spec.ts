/*
 * Runs figuresOf on small summaries and compares its four results, in the order merchants,
 * terminals, total, difference. Amounts are given both as numbers and as strings.
 */
import type { DailyReportResponse } from '@modules/coupon/models/daily-report';
import { figuresOf } from './report-figures';

const group = (...[merchants, terminals, total]: (number | string)[]) => ({
  currency: 'BRL',
  merchants: entry(merchants),
  terminals: entry(terminals),
  total: entry(total),
});
/**
 * An amount left out gives no entry at all, rather than an entry of zero.
 */
const entry = (amount?: number | string) => (amount === undefined ? undefined : { amount, transactionsCount: 1 });

it.each<[string, DailyReportResponse['summary'], (number | string)[]]>([
  [
    'all groups',
    { cashIn: group('100.10', 50, '150.10'), returns: group('-20.05', 0, '-20.05'), cashOut: group(0, 0, '200.2') },
    ['80.05', '50.00', '130.05', '-70.15'],
  ],
  ['no returns', { cashIn: group('100.1', 50, 150.1) }, ['100.1', 50, 150.1, 150.1]],
  ['nothing taken', { cashOut: group(0, 0, 5) }, ['0.00', '0.00', '0.00', '-5.00']],
])('works out income and difference: %s', (_, summary, expected) => {
  const figures = figuresOf({ dateFrom: '', dateTo: '', summary });
  expect([figures.incomeMerchants, figures.incomeTerminals, figures.incomeTotal, figures.difference]).toEqual(expected);
});
