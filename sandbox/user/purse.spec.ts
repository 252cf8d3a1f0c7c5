/*
 * These tests book money into a purse built from a few starting figures, then read back its
 * balance, its bookings and what it holds. They pin down rounding to cents, the count of stakes
 * and the refusal to go below zero.
 */
import { Purse } from './purse';

const time = '2027-03-06T18:07:00.000Z';

it('lets every figure follow what is booked, to the cent', () => {
  const purse = new Purse({ balance: 0.1, bonus_balance: '20.00', bonus_part: '20.00', cash_used_in_session: '0.00' });
  purse.book('deposit', 0.2, time);
  // Unrounded, 0.1 + 0.2 gives 0.30000000000000004; the purse rounds to 0.3 after the deposit, so
  // this stake leaves exactly 0.
  purse.book('stake', 0.3, time);
  purse.book('stake', 5, time, 'bonus');
  // A withdrawal is subtracted, so -12.5 puts 12.5 back. It is no stake, which keeps the used cash
  // at 0.3 + 5 = 5.30.
  purse.book('withdrawal', -12.5, time);

  expect(purse.balance).toEqual({
    balance: 12.5,
    bonus_balance: '15.00',
    bonus_part: '15.00',
    cash_used_in_session: '5.30',
  });
  expect(purse.bookings.map(({ kind, money, balance }) => [kind, money, balance])).toEqual([
    ['withdrawal', 'real', 12.5],
    ['stake', 'bonus', 15],
    ['stake', 'real', 0],
    ['deposit', 'real', 0.3],
  ]);
});

it('counts on from figures that a test sets, and the stakes anew at each visit', () => {
  const purse = new Purse({ balance: 10 });
  purse.book('stake', 4, time);
  purse.set({ balance: 100, cash_used_in_session: 50 });
  purse.book('stake', 1, time);
  expect(purse.balance).toMatchObject({ balance: 99, cash_used_in_session: '51.00' });
  // A new visit drops the stake of 1 but keeps the figure of 50 that was set.
  purse.beginVisit();
  expect(purse.balance.cash_used_in_session).toBe('50.00');
});

it('never holds less than nothing', () => {
  const purse = new Purse({ balance: 10 });
  expect(() => purse.book('stake', 10.01, time)).toThrow();
  expect(() => purse.book('stake', 1, time, 'bonus')).toThrow();
  expect([purse.holds('real'), purse.bookings]).toEqual([10, []]);
});
