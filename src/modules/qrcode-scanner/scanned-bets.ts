import { payoutOf } from '@modules/betslip-my-bets/payout-of';
import type { MyBet } from '@modules/shared/models/my-bet';

/** A bet whose coupon a cashier has scanned. */
export interface ScannedBet extends MyBet {
  readonly scanOrder: number;
  /** The last run couldn't pay it. */
  readonly payoutError?: boolean;
}

const PAYABLE: readonly string[] = ['won', 'return'];

/** What the customers get. */
export function sumUp(bets: readonly MyBet[]): number {
  return bets.reduce((sum, bet) => sum + payoutOf(bet), 0);
}

export function getStatus({ status, isCashoutAvailable, payoutError }: ScannedBet): string {
  const name = status.name ?? '';
  if (!PAYABLE.includes(status.label)) {
    return name;
  }
  const state = isCashoutAvailable ? (payoutError ? 'erro no pagamento' : 'pagamento') : 'pago';
  return `${state} (${name})`;
}

/** Each bet stands in the list once, at the place of its first scan. */
export function addScannedBet(bets: readonly ScannedBet[], bet: MyBet): readonly ScannedBet[] {
  return bets.some(({ id }) => id === bet.id) ? bets : [...bets, { ...bet, scanOrder: bets.length }];
}

export function sortBets(bets: readonly ScannedBet[], key: 'id' | 'scanOrder'): readonly ScannedBet[] {
  return [...bets].sort((a, b) => a[key] - b[key]);
}

/**
 * The list after a run that began with `payable` and was answered with `paid`. Left are those that couldn't be paid, and
 * those that turned out to have been paid already: nobody has handed their money over in this run.
 */
export function keepUnpaid(
  bets: readonly ScannedBet[],
  payable: readonly MyBet[],
  paid: readonly MyBet[],
): readonly ScannedBet[] {
  const has = (list: readonly MyBet[], id: number) => list.some((bet) => bet.id === id);
  return bets
    .filter(({ id, isCashoutAvailable }) => !has(paid, id) && (isCashoutAvailable || has(payable, id)))
    .map((bet) => (has(payable, bet.id) ? { ...bet, payoutError: true } : bet));
}
