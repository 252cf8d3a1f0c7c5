import { payoutOf } from '@modules/betslip-my-bets/placed-bet/payout-of';
import type { MyBet } from '@modules/shared/models/my-bet';

/** A bet whose coupon a cashier has scanned. */
export interface ScannedBet extends MyBet {
  readonly scanOrder: number;
  /** The last run couldn't pay it. */
  readonly payoutError?: boolean;
  /** Paid in this shop, but nobody knows whether by this till. */
  readonly isInDoubt?: boolean;
}

/** Whether the money can be handed over now. */
export function isPayable({ isCashoutAvailable }: MyBet): boolean {
  return !!isCashoutAvailable;
}

/** What the customers get. */
export function sumUp(bets: readonly MyBet[]): number {
  return bets.reduce((sum, bet) => sum + payoutOf(bet), 0);
}

export function getStatus({ status, isCashoutAvailable, payoutError }: ScannedBet): string {
  const name = status.name ?? '';
  if (!['won', 'return'].includes(status.label)) {
    return name;
  }
  const state = isCashoutAvailable ? (payoutError ? 'erro no pagamento' : 'pagamento') : 'pago';
  return `${state} (${name})`;
}

/** Each bet stands in the list once, at the place of its first scan. */
export function addScannedBet(bets: readonly ScannedBet[], bet: MyBet): readonly ScannedBet[] {
  return bets.some(({ id }) => id === bet.id) ? bets : [...bets, { ...bet, scanOrder: bets.length }];
}

/** A bet that was paid by nobody knows whom has its line, also if that was taken away before, and is payable no more. */
export function addBetInDoubt(bets: readonly ScannedBet[], bet: MyBet): readonly ScannedBet[] {
  return addScannedBet(bets, bet).map((other) => (other.id === bet.id ? { ...other, ...bet, isInDoubt: true } : other));
}

export function sortBets(bets: readonly ScannedBet[], key: 'id' | 'scanOrder'): readonly ScannedBet[] {
  return [...bets].sort((a, b) => a[key] - b[key]);
}

/**
 * The list after a run that began with `before` and was answered with `paid`. Of those bets only the payable ones are left
 * whose money nobody has handed over. Coupons that were scanned meanwhile wait for the next run.
 */
export function keepUnpaid(
  bets: readonly ScannedBet[],
  before: readonly ScannedBet[],
  paid: readonly MyBet[],
): readonly ScannedBet[] {
  return bets.flatMap((bet) => {
    const former = before.find(({ id }) => id === bet.id);
    if (!former) {
      return bet;
    }
    const isLeft = isPayable(former) && !paid.some(({ id }) => id === bet.id);
    return isLeft ? { ...bet, payoutError: true } : [];
  });
}
