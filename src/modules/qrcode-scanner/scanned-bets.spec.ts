/*
 * Checks the pure functions that keep a cashier's list of scanned coupons: adding, sorting,
 * summing, wording the status and clearing up after a payment run. The bets come from betOf and
 * are won and payable unless a test overrides that. Mostly ids and status texts are compared, not
 * whole objects.
 */
import type { MyBet, MyBetStatus } from '@modules/shared/models/my-bet';
import { addBetInDoubt, addScannedBet, getStatus, keepUnpaid, ScannedBet, sortBets, sumUp } from './scanned-bets';

const betOf = (id: number, label: MyBetStatus = 'won', others: Partial<ScannedBet> = {}): ScannedBet => ({
  ...({ payout: { gross: 10, net: 8, tax: 2 } } as MyBet),
  id,
  status: { label, name: 'Estado' },
  isCashoutAvailable: true,
  scanOrder: 0,
  ...others,
});

describe('the coupons that a cashier has scanned', () => {
  it('stand in the order of their first scan or of their numbers', () => {
    // The second 5 changes nothing, so 5, 3 and 4 get the scan orders 0, 1 and 2.
    const bets = [5, 3, 5, 4].reduce<readonly ScannedBet[]>((list, id) => addScannedBet(list, betOf(id)), []);
    expect(sortBets(bets, 'id').map(({ id }) => id)).toEqual([3, 4, 5]);
    // Sorting by id first mixes up the scan order, so it can only come back from scanOrder.
    expect(sortBets(sortBets(bets, 'id'), 'scanOrder').map(({ id }) => id)).toEqual([5, 3, 4]);
  });

  it('add up to what the customers get: the tax of a returned bet, too', () => {
    // The won bet counts with its net 8, the returned one with its gross 10.
    expect(sumUp([betOf(1), betOf(2, 'return')])).toBe(18);
  });

  it.each<[string, ScannedBet]>([
    ['pagamento (Estado)', betOf(1)],
    ['erro no pagamento (Estado)', betOf(1, 'return', { payoutError: true })],
    ['pago (Estado)', betOf(1, 'won', { payoutError: true, isCashoutAvailable: false })],
    ['Estado', betOf(1, 'open')],
  ])('say "%s"', (text, bet) => expect(getStatus(bet)).toBe(text));

  it('are payable no more when nobody knows who has paid them, and tell so also after their line was taken away', () => {
    const paid = betOf(2, 'won', { isCashoutAvailable: false });
    // In the first list bet 2 still has its line, which is updated in place; in the second it is
    // missing and gets appended. The old payoutError survives the merge, but getStatus looks at
    // isCashoutAvailable first and says "pago".
    for (const bets of [[betOf(1), betOf(2, 'won', { payoutError: true })], [betOf(1)]]) {
      const left = addBetInDoubt(bets, paid);
      expect(left.map((bet) => [bet.id, getStatus(bet), !!bet.isInDoubt])).toEqual([
        [1, 'pagamento (Estado)', false],
        [2, 'pago (Estado)', true],
      ]);
    }
  });

  it('stay after a run when nobody has handed their money over in it', () => {
    const isOver = { isCashoutAvailable: false };
    const before = [betOf(1), betOf(2), betOf(3), betOf(4, 'lost', isOver)];
    const scannedMeanwhile = [betOf(5), betOf(6, 'lost', isOver)];
    const bets = [
      betOf(1, 'won', isOver),
      betOf(2),
      betOf(3, 'won', isOver),
      betOf(4, 'lost', isOver),
      ...scannedMeanwhile,
    ];
    // Bet 1 was paid by the run and 4 was not payable before it, so both go. Bets 2 and 3 were
    // payable and not answered as paid: they stay with payoutError, though 3 reads "pago" as it
    // can't be cashed out any more. Bets 5 and 6 aren't in the former list and pass unchanged.
    const left = keepUnpaid(bets, before, [betOf(1, 'paid')]);
    expect(left.map((bet) => [bet.id, getStatus(bet)])).toEqual([
      [2, 'erro no pagamento (Estado)'],
      [3, 'pago (Estado)'],
      [5, 'pagamento (Estado)'],
      [6, 'Estado'],
    ]);
  });
});
