import type { MyBet } from '@modules/shared/models/my-bet';

type PaidBet = Pick<MyBet, 'totalStake' | 'payout' | 'status'>;

/** What a bet, or one of its combinations, has paid: the balance has grown by that. A returned stake bears no tax. */
export function payoutOf({ payout, status }: Pick<MyBet, 'payout' | 'status'>): number {
  return status.label === 'return' ? payout.gross : payout.gross - payout.tax;
}

/** What a cashier gets ready before the operator has booked the payout: for a returned bet, its stake. */
export function cashToPrepare({ totalStake, payout, status }: PaidBet): number {
  return status.label === 'return' ? totalStake.gross : payout.gross - payout.tax;
}

/** What a cashier hands over after the booking: the operator's own sum, to the last fraction of a cent. */
export function cashToHandOver({ payout }: Pick<MyBet, 'payout'>): number {
  return payout.net;
}

/** What the printed confirmation tells: winnings up to the threshold bear no tax there. Needs to know the tax. */
export function payoutOnPaper({ totalStake, payout, status }: PaidBet, taxThreshold: number): number | undefined {
  if (typeof payout?.tax !== 'number') {
    return undefined;
  }
  return status?.label === 'return' ? totalStake?.gross : payout.gross - (payout.gross > taxThreshold ? payout.tax : 0);
}
