import { BetslipSelection } from '@modules/betslip/classes/betslip-selection';
import { Rate } from '@modules/shared/models/rate';
import { RateFormat } from '@modules/shared/models/rate-format';

/** What an odds button shows: one selection as it stands now. */
export interface RateButtonData {
  /** The selection is in the betslip. */
  readonly isActive: boolean;
  /** The selection, its market or its match takes no bets now. */
  readonly isSuspended: boolean;
  /** Nobody can win with it any more, as with a score that has been passed. */
  readonly isClosed?: boolean;
  /** The odds have risen. The button takes the mark away when its animation has ended. */
  isIncreased?: boolean;
  /** The odds have fallen. The button takes the mark away when its animation has ended. */
  isDecreased?: boolean;
  readonly name: string;
  readonly rate: Rate;
  readonly rateType: RateFormat;
  readonly selectionId: number | string;
  /** What a press hands to the betslip: the selection with the line and the odds that the button shows. */
  readonly betslipSelection: BetslipSelection | null;
}
