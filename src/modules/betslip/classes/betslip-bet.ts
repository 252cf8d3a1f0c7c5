import { Market } from '@modules/shared/models/market';
import { Match } from '@modules/shared/models/match';
import { Selection } from '@modules/shared/models/selection';

/** One bet in the betslip. Live updates change it in place. */
export interface BetslipBet {
  selection: Selection;
  market: Market;
  match: Match;
  /** What is placed on this selection alone; 0 when nothing is. */
  stake: number;
  isSuspendedOrNotVisible: boolean;
  isApi2: boolean;
  fromVo4: boolean;
}
