import { BonusStatus } from './bonus-status.enum';
import { PageOf } from './page-of';

/** How the provider of bets on single players knows the user. */
export interface DstSessionInfo {
  readonly brand: string;
  readonly language: string;
  /** Only while signed in. */
  readonly jwtToken?: string;
  readonly currency?: string;
}

/** A provider's game in a frame. */
export interface GameFrame {
  /** Missing when the server knows of no address. */
  readonly iframeSrc?: string;
  /** For the terminal's second screen. */
  readonly iframeSrcTop?: string;
  readonly origin?: string;
}

/** In place of a game that can't be played. */
export interface GameFailure {
  /** In the server's words, empty when it said nothing. */
  readonly error: { readonly errorMessage: string; readonly status: string };
  /** The HTTP status. */
  readonly status: number;
}

/** A decimal; some of the servers write it as text. */
type Amount = string | number;

/** A bonus as the server lists it, with its keys in camel case. */
export interface UserBonus {
  readonly id: number;
  readonly product: string;
  readonly grantDate: string;
  readonly expiryDate: string;
  /** In the server's words. */
  readonly status: string;
  readonly rawStatus: BonusStatus;
  readonly grantedAmount: Amount;
  /** What has been staked so far of the `redemptionAmount` that has to be. */
  readonly turnoverSum: Amount;
  readonly redemptionAmount: Amount;
  readonly activeBonusBalance?: { readonly real: Amount; readonly bonus: Amount; readonly currency: string };
}

export interface UserBonusPage {
  readonly paginateBy: number;
  readonly count: number;
  readonly results: readonly UserBonus[];
}

/** A bonus that waits for its turn. */
export interface QueuedBonus {
  readonly id: number;
  readonly product: string;
  readonly enqueueing_date: string;
  /** "Q", "A", "C" or "F". */
  readonly status: string;
  readonly days_valid: number;
  /** The deposit that the bonus belongs to. */
  readonly bonus_base_deposit: Amount;
  readonly bonus_amount: Amount;
  readonly bonus_currency: string;
}

/** Free spins that wait for their turn. */
export interface QueuedFreespins {
  readonly freespins: number;
  readonly enqueueing_date: string;
  readonly valid_until_date: string;
  readonly games: readonly string[];
}

export type FreespinsPage = PageOf<QueuedFreespins>;
