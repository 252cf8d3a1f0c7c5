import type { CombinationItem } from '@modules/shared/models/combination-item';
import type { MyBet, MyBetItem, MyBetPart } from '@modules/shared/models/my-bet';

/** Somebody wants to share a bet. */
export interface ShareBetRequest {
  readonly betUUID: string;
  readonly shareLink: string;
  /** The element that shows the bet, for its picture. */
  readonly inputElement?: HTMLElement;
  /** For the frame of the picture. */
  readonly wrapperElementCSSClass: readonly string[];
  /** The logo goes before the first element that it finds. */
  readonly brandLogoSelector: string;
}

/** Somebody wants to know how the possible winnings of a bet, or of a part of it, come about. */
export interface PossibleWinningsRequest {
  readonly selectedMyBet?: MyBet;
  readonly myBetDetails?: MyBet;
  readonly betItem?: MyBetItem;
  readonly combinationItem?: CombinationItem;
  readonly bet?: MyBetPart;
}

/** How many bets the user has, as the tabs tell it. */
export interface BetslipCounts {
  /** Bets that can be cashed out early now. */
  readonly ecAllowed: number;
  readonly open: number;
}
