/*
 * Feeds small made-up bets to the summary helper and checks which lines it shows and how it adds
 * up several bets. The builders fill only what the helper reads, hence the casts.
 */
import type { MyBet, MyBetPart, MyBetStatus } from '@modules/shared/models/my-bet';
import { SummaryHelper } from './summary-helper';

const part = (stake: number, ...labels: MyBetStatus[]) =>
  ({
    totalRate: { decimal: 2 },
    stake: { gross: stake, net: stake },
    payout: { gross: 10, net: 9 },
    betItems: labels.map((label) => ({ status: { label } })),
  }) as MyBetPart;
/**
 * The tax is always 1, so a payout after tax is one less than the gross.
 */
const bet = (type: MyBet['type'], label: MyBetStatus, gross: number, ...bets: MyBetPart[]) =>
  ({ type, status: { label }, payout: { gross, net: gross - 1, tax: 1 }, totalStake: { gross: 100 }, bets }) as MyBet;

const lines = ['showPossPayout', 'showMaxPossWin', 'showTotalWin', 'showTotalTaxWin', 'showTotalReturn', 'showPayout'];

// The 2280 and 2279.99 rows pin the tax line's limit, which is inclusive. In the last two rows a
// half won or half lost pick outweighs the label of the bet.
it.each([
  ['an open combination', bet('combi', 'open', 0, part(1, 'open')), ['showPossPayout']],
  ['several open singles', bet('single', 'open', 0, part(1, 'open'), part(1, 'open')), ['showMaxPossWin']],
  ['a high win', bet('single', 'won', 2280, part(1, 'won')), ['showTotalWin', 'showTotalTaxWin', 'showPayout']],
  ['a lower win', bet('single', 'won', 2279.99, part(1, 'won')), ['showTotalWin', 'showPayout']],
  ['a half win', bet('single', 'return', 5, part(1, 'half won')), ['showTotalWin', 'showPayout']],
  ['a half loss', bet('single', 'won', 5, part(1, 'half lost')), ['showTotalReturn', 'showPayout']],
])('has the lines of %s', (_, shown, expected) => {
  // Passing the flag keeps the constructor from calling `inject`, which would fail outside an
  // injection context.
  const summary = new SummaryHelper(false).of(shown);
  expect(lines.filter((line) => summary[line as keyof SummaryHelper])).toEqual(expected);
});

it('adds up the payouts of several bets, each after its tax', () => {
  const summary = new SummaryHelper(true);
  summary.setMultiMyBetsData([bet('single', 'won', 50, part(1)), bet('single', 'won', 30, part(1))]);
  // The payout covers both bets, but the commission only the first: its stake of 100 less its
  // gross 50.
  expect([summary.payoutCalculated, summary.commission]).toEqual([49 + 29, 50]);
});
