/*
 * Checks the lines that the functions of bet-figures build, each flattened to a "label: value"
 * string. Two builders give a bet and a part with defaults that a case overrides, and a real
 * SummaryHelper made for the same bet decides on lines. Most lists are compared whole, so the
 * order of the lines counts, too.
 */
import { registerLocaleData } from '@angular/common';
import localePt from '@angular/common/locales/pt';
import { SummaryHelper } from '@modules/betslip-my-bets/placed-bet/summary-helper';
import type { MyBet, MyBetPart } from '@modules/shared/models/my-bet';
import { BetFigure, costsOfCombination, detailsOf, sumsOf, winningsOfCombination } from './bet-figures';

// formatNumber throws for a locale whose data isn't registered, so this has to run before the
// cases.
registerLocaleData(localePt);

const rate = (decimal: number) => ({ decimal, fractional: '', american: '' });
/**
 * The fields replace defaults only at the top level, and the cast hides what is missing: this part
 * has no status, for one.
 */
const part = (fields: object = {}) =>
  ({
    totalRate: rate(30),
    stake: { gross: 100, net: 76, tax: 24 },
    payout: { gross: 2280, net: 2000, tax: 280 },
    possibleWinnings: { min: 5, max: 1234.5 },
    betItems: [{ status: { label: 'won' } }, { status: { label: 'won' } }],
    ...fields,
  }) as MyBetPart;
/**
 * An override replaces a whole default: with "payout: {}" no net amount is left, and the case
 * expects the bare currency.
 */
const bet = (type: MyBet['type'], label: MyBet['status']['label'], fields: object = {}) =>
  ({
    type,
    status: { label, name: label },
    currency: 'BRL',
    totalRate: rate(2),
    totalStake: { gross: 10, net: 10, tax: 0 },
    possibleWinnings: { min: 5, max: 1234.5 },
    payout: { gross: 0, net: 0, tax: 0 },
    bets: [part()],
    ...fields,
  }) as MyBet;

/**
 * Each call makes its own helper, so nothing is carried from one case to the next.
 */
const summaryOf = (of: MyBet) => new SummaryHelper(false).of(of);
const written = (figures: readonly BetFigure[]) => figures.map(({ label, value }) => `${label}: ${value}`);

it.each([
  [bet('single', 'open'), ['taxa: 2.00', 'aposta: 10,00 BRL', 'pagamento possível: 1.234,50 BRL']],
  [bet('single', 'open', { bets: [part(), part()] }), ['aposta: 10,00 BRL', 'pagamento possível: 1.234,50 BRL']],
  [
    bet('combi', 'lost', { bonusInfo: { earlyCashout: false, bonusCode: 'B', rateBoost: { value: 1.15 } } }),
    ['total de taxas: 2.00', 'aposta: 10,00 BRL', 'bônus: sim', 'pagamento: 0,00 BRL', 'boost: 15%'],
  ],
  [
    bet('system', 'won', { bonusInfo: { earlyCashout: false, bonusCode: 'B' }, payout: {} }),
    ['total da aposta: 10,00 BRL', 'pagamento: BRL'],
  ],
])('sums up a bet by its type and state', (shown, lines) => {
  expect(written(sumsOf(shown, summaryOf(shown), 'decimal'))).toEqual(lines);
  // Two booleans are compared, so the line must be there for a bet that isn't open and must be
  // absent for an open one.
  expect(written(detailsOf(shown)).includes('total de ganhos: - BRL')).toBe(shown.status.label !== 'open');
});

it('tells what a bet, and a combination of a system, has paid after its tax', () => {
  // The gross 2280 less the tax of 280 is the net 2000, and the net is what "pagamento" has to
  // show.
  const payout = { gross: 2280, net: 2000, tax: 280 };
  const won = bet('system', 'won', { payout });
  expect(written(sumsOf(won, summaryOf(won), 'decimal'))).toContain('pagamento: 2.000,00 BRL');
  const winnings = winningsOfCombination(won, part({ status: won.status }), summaryOf(won));
  expect(written(winnings)).toEqual([
    'status: won',
    'total de ganhos: 2.280,00 BRL',
    'total de impostos sobre os ganhos: 280,00 BRL',
    'pagamento: 2.000,00 BRL',
  ]);

  const open = bet('system', 'open', { totalStake: { gross: 10, net: 9, tax: 1 } });
  expect(written(winningsOfCombination(open, part(), summaryOf(open)))).toEqual([
    'status: open',
    'possível valor máx. de pagamento: 1.234,50 BRL',
    'possível valor mín. de pagamento: 5,00 BRL',
  ]);
  const costs = (isOnlyOne: boolean) =>
    written(costsOfCombination(open, part(), isOnlyOne, summaryOf(open), 'decimal'));
  // The part has two picks, hence 2, and the tax of 24 is its own, not the 1 of the whole bet.
  expect(costs(false)).toEqual(['número de apostas: 2', 'aposta: 100,00 BRL', 'imposto sobre o valor: 24,00 BRL']);
  expect(costs(true)[0]).toBe('número de apostas: 1');
});
