/*
 * Checks what `CombinationItem` works out from several bets of one size, using made-up bets that
 * hold just the fields it reads.
 */
import { CombinationItem } from './combination-item';
import type { MyBetPart } from './my-bet';

const part = (decimal: number, fractional: string, gross: number, bonusCode?: string) =>
  ({
    betItems: [{}, {}],
    stake: { gross, net: gross },
    totalRate: { decimal, fractional, american: '' },
    possibleWinnings: { min: decimal, max: gross * decimal },
    bonusInfo: { bonusCode },
  }) as MyBetPart;

// By decimal odds the order is 2.5, 4, 11, hence "3/2" and "10/1"; sorted as texts, "10/1" would
// come first. The highest payout is 5 × 11 = 55.
it('sums up the combinations of one size', () => {
  const bets = [part(4, '3/1', 2), part(11, '10/1', 5, 'freebet'), part(2.5, '3/2', 2)];
  expect(new CombinationItem(0, 3, bets, 'fractional')).toMatchObject({
    description: '2/3',
    numberOfCombinations: 3,
    stakePerCombination: 2,
    stake: 6,
    minRate: '3/2',
    maxRate: '10/1',
    minPayout: 2.5,
    maxPayout: 55,
    bonus: '-',
  });
  // With 0 unique selections the size itself stands in, giving "2/2". The slice puts the bet with
  // the bonus first, and the bonus is read from the first bet.
  expect(new CombinationItem(1, 0, bets.slice(1), 'decimal')).toMatchObject({
    description: '2/2',
    minRate: 2.5,
    maxRate: 11,
    bonus: 'freebet',
  });
});
