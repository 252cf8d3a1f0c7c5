/*
 * Works out the lines of a payout slip from a bet's stake, payout and status. Candidates are
 * listed in their final order, and those that don't apply are filtered out at the end.
 */
import { payoutOnPaper } from '@modules/betslip-my-bets/placed-bet/payout-of';
import { SelectionStatus } from '@modules/shared/enums/selection-status.enum';
import type { MyBet } from '@modules/shared/models/my-bet';
import type { SummaryEntry } from './coupon-summary';

/** What was staked, won and withheld, and what the customer has got. */
export function payoutFigures(
  bet: Pick<MyBet, 'totalStake' | 'payout' | 'status'>,
  taxThreshold: number,
): readonly SummaryEntry[] {
  const { totalStake, payout, status } = bet;
  const isReturned = status?.label === SelectionStatus.return;
  // With a threshold of 60, a payout of 100 and its tax of 5 show 5, or 0 for a returned bet. A
  // payout of exactly 60 shows no tax line.
  const figures: readonly (SummaryEntry<unknown> | false)[] = [
    { label: 'stake', value: totalStake?.gross },
    totalStake?.tax > 0 && { label: 'takenStakeTax', value: totalStake.tax },
    { label: 'wonAmount', value: payout?.gross },
    payout?.tax > 0 && payout.gross > taxThreshold && { label: 'takenPayoutTax', value: isReturned ? 0 : payout.tax },
    { label: 'payout', value: payoutOnPaper(bet, taxThreshold) },
  ];
  // Drops false and undefined values but keeps a 0.
  return figures.filter((entry): entry is SummaryEntry => entry && Number.isFinite(entry.value));
}
