import { Market } from '@modules/shared/models/market';
import { Match } from '@modules/shared/models/match';
import { Selection } from '@modules/shared/models/selection';

/** What a press on odds hands to the betslip, which takes the selection in or out. */
export class BetslipSelection {
  constructor(
    readonly selection: Selection,
    readonly match: Match,
    readonly market: Market,
    /** The records come from the second-generation offer. */
    readonly isApi2 = false,
    /** The selection comes from the betslip of the hosting page. */
    readonly fromVo4 = false,
  ) {}
}
