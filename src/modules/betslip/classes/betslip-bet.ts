import { EError } from '@modules/betslip-errors-list/betslip-error.enum';
import { Market } from '@modules/shared/models/market';
import { Match } from '@modules/shared/models/match';
import { Selection } from '@modules/shared/models/selection';

/** A text in the second generation of the offer, a number in the first. */
export type SelectionId = number | string;

/** What the offer says of a bet. Live updates replace the records that they change. */
export type BetRecords = Pick<BetslipBet, 'selection' | 'market' | 'match' | 'isClosed'>;

/** One bet in the betslip. Live updates change it in place. */
export interface BetslipBet {
  selection: Selection;
  market: Market;
  match: Match;
  /** What is placed on this selection alone; 0 when nothing is. */
  stake: number;
  /** What the user has wanted to stake, while a bonus puts its own money there. */
  ownStake?: number;
  /** Each combination of a system has to hold it. */
  isBanker: boolean;
  /** A bet that the user leaves out stays in the list. */
  isActive: boolean;
  isSuspendedOrNotVisible: boolean;
  /** The operator has taken the selection out of the offer. */
  isClosed?: boolean;
  /** It was placed or printed, and stays only for as long as the screens tell of that. */
  isPlaced?: boolean;
  /** When the user chose it, in milliseconds: whoever chooses a placed selection anew makes another bet. */
  pickedAt?: number;
  /**
   * The name of the user who has sent it to the server and doesn't know yet what became of it. Empty when the name wasn't
   * known.
   */
  sentBy?: string;
  /** When it was sent, in milliseconds by the device's clock, while nobody knows what became of it. */
  sentAt?: number;
  /** The highest stake that the server allows on it; none when it is 0 or missing. */
  limit?: number;
  errors: EError[];
  isApi2: boolean;
  fromVo4: boolean;
}

export function findBet(bets: readonly BetslipBet[], selectionId: SelectionId): BetslipBet | undefined {
  return bets.find(({ selection }) => String(selection.id) === String(selectionId));
}
