import { BonusStatus } from '@modules/my-bonuses/bonus-status.enum';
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

/** A bonus as the server lists it, with its keys in camel case. */
export interface UserBonus {
  readonly id: number;
  readonly rawStatus: BonusStatus;
  readonly expiryDate: string;
  readonly activeBonusBalance?: {
    readonly real: string | number;
    readonly bonus: string | number;
    readonly currency: string;
  };
  readonly [field: string]: unknown;
}

export interface UserBonusPage {
  readonly paginateBy: number;
  readonly count: number;
  readonly results: readonly UserBonus[];
}

/** A bonus that waits for its turn. */
export interface QueuedBonus {
  readonly id: number;
  readonly bonus_base_deposit: string | number;
  readonly bonus_amount: string | number;
  readonly bonus_currency: string;
  readonly [field: string]: unknown;
}

export type FreespinsPage = PageOf<Readonly<Record<string, unknown>>>;
