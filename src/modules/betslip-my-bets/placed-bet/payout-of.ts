import type { MyBet } from '@modules/shared/models/my-bet';

/** What a bet, or one of its combinations, has paid: the balance has grown by that. A returned stake bears no tax. */
export function payoutOf({ payout, status }: Pick<MyBet, 'payout' | 'status'>): number {
  return status.label === 'return' ? payout.gross : payout.gross - payout.tax;
}
