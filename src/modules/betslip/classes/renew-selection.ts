import { Selection } from '@modules/shared/models/selection';
import { changedRate } from './changed-rate';

/**
 * A bet's selection as the first-generation offer has it now. One whose odds the offer lacks takes no bets, and keeps
 * those of before.
 */
export function renewSelection(former: Selection, now: Selection): Selection {
  return {
    ...now,
    name: now.name || former.name,
    isSuspended: now.isSuspended || !now.rate,
    rate: now.rate ? changedRate(former.rate, now.rate) : former.rate,
  };
}
