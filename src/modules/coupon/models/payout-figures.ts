import { SelectionStatus } from '@modules/shared/enums/selection-status.enum';
import type { MyBet } from '@modules/shared/models/my-bet';
import type { SummaryEntry } from './coupon-summary';

/** What was staked, won and withheld, and what the customer has got. */
export function payoutFigures(
  { totalStake, payout, status }: Pick<MyBet, 'totalStake' | 'payout' | 'status'>,
  taxThreshold: number,
): readonly SummaryEntry[] {
  const isReturned = status?.label === SelectionStatus.return;
  const isTaxed = payout?.gross > taxThreshold;
  const paid = isReturned ? totalStake?.gross : payout?.gross - (isTaxed ? payout?.tax : 0);
  const figures: readonly (SummaryEntry<unknown> | false)[] = [
    { label: 'stake', value: totalStake?.gross },
    totalStake?.tax > 0 && { label: 'takenStakeTax', value: totalStake.tax },
    { label: 'wonAmount', value: payout?.gross },
    payout?.tax > 0 && isTaxed && { label: 'takenPayoutTax', value: isReturned ? 0 : payout.tax },
    { label: 'payout', value: typeof payout?.tax === 'number' ? paid : undefined },
  ];
  return figures.filter((entry): entry is SummaryEntry => entry && Number.isFinite(entry.value));
}
