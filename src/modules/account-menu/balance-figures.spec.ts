/*
 * Checks how the header writes the balance and the bonus under UKGC and elsewhere. Each row
 * changes one common answer, so it names only the fields that matter to it.
 */
import { UserBalance } from '@modules/shared/models/user-balance';
import { describeBalance } from './balance-figures';

describe("the user's money in the header", () => {
  const answer: UserBalance = {
    balance: 1234.5,
    currency: 'BRL',
    real_part: '1200.00',
    bonus_part: '34.50',
    bonus_balance: '12.50',
  };

  it.each<[licence: string, change: Partial<UserBalance>, value: string, bonus: string]>([
    ['ukgc', {}, '1,234.50 BRL', '+ (1,200.00 + 34.50)'],
    ['ukgc', { bonus_multiplier: 3 }, '1,234.50 BRL', '+ (1,200.00 + 34.50) (X3)'],
    ['ukgc', { bonus_part: '0.00' }, '1,234.50 BRL', '+ (1,200.00)'],
    ['ukgc', { real_part: '0.00' }, '1234.5 BRL', '+ 12.50'],
    ['ukgc', { real_part: '0', bonus_balance: 0 }, '1234.5 BRL', ''],
    ['mga', {}, '1234.5 BRL', '+ 12.5BRL'],
    ['mga', { bonus_balance: '0.00', bonus_multiplier: 0 }, '1234.5 BRL', ''],
    ['mga', { bonus_balance: undefined, bonus_multiplier: 2 }, '1234.5 BRL', '(X2)'],
  ])('under the licence "%s" with %o', (licence, change, value, bonus) => {
    const figures = describeBalance({ ...answer, ...change }, licence === 'ukgc');
    expect(figures.value).toBe(value);
    // Blanks at the ends and between the pieces are not under test: ` + (1,200.00 + 34.50)  (X3) `
    // is compared as `+ (1,200.00 + 34.50) (X3)`.
    expect(figures.bonus.replace(/\s+/g, ' ').trim()).toBe(bonus);
  });
});
