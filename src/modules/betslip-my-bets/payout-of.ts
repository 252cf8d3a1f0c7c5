import type { MyBet } from '@modules/shared/models/my-bet';

/** What a bet has paid. A returned stake bears no tax. */
export function payoutOf({ payout, status }: MyBet): number {
  return status.label === 'return' ? payout.gross : payout.gross - payout.tax;
}
