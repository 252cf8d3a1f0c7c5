import { BetslipSelection } from '@modules/betslip/classes/betslip-selection';
import { RateFormat } from '@modules/core/api/rate/rate.service';
import { Rate } from '@modules/shared/models/rate';

/** What an odds button shows: one selection as it stands now. */
export interface RateButtonData {
  /** The selection is in the betslip. */
  isActive: boolean;
  /** The selection, its market or its match is suspended. */
  isSuspended: boolean;
  /** The odds have risen. The button takes the mark away when its animation has ended. */
  isIncreased?: boolean;
  /** The odds have fallen. The button takes the mark away when its animation has ended. */
  isDecreased?: boolean;
  name: string;
  rate: Rate;
  rateType: RateFormat;
  selectionId: number | string;
  /** What a press hands to the betslip. The list that shows the button fills it. */
  betslipSelection: BetslipSelection | null;
}
