import { MyBet } from '@modules/shared/models/my-bet';
import { Rate } from '@modules/shared/models/rate';
import { BetslipBet, SelectionId } from '../classes/betslip-bet';
import { BetMode } from '../enums/bet-mode.enum';
import { BetslipResponseErrorCodesEnum } from '../enums/betslip-response-error-codes.enum';
import { TotalOdds } from './total-odds';

/** The one form in which bets are placed. */
export interface PlaceBetRequest {
  readonly bet_mode: BetMode;
  readonly bets: readonly PlaceBetRequestBet[];
  /** Only where the edition has no address of its own for betslips, and on coupons. */
  readonly currency?: string | null;
  /** The odds format of the user. */
  readonly rate_type: string | null;
  readonly type: 'single' | 'combi' | 'system';
  /** A part of the stake. */
  readonly tax: number | null;
}

export interface PlaceBetRequestBet {
  readonly bet_items: readonly PlaceBetRequestItem[];
  readonly total_stake: number;
  readonly type: 'single' | 'combi';
}

export interface PlaceBetRequestItem {
  readonly is_banker: boolean;
  /** The selection's id in the second generation. */
  readonly hash?: SelectionId;
  /** The same in the first. */
  readonly id?: SelectionId;
  readonly rate: Rate;
  /** 0 where several selections share one stake. */
  readonly stake: number;
}

/** The chosen variants of a system, for whoever shows or prints it. */
export interface SystemData {
  readonly types: readonly {
    /** "2/4" */
    readonly label: string;
    readonly numberOfBets: number;
    readonly stakePerBet: number;
  }[];
  readonly numberOfBets: number;
}

/** The betslip as it stands on a coupon. */
export interface BetslipCouponData extends PlaceBetRequest {
  readonly totalStake: { readonly gross: number; readonly tax: number };
  readonly possibleWinnings: { readonly min: number; readonly max: number };
  /** Of a combination. */
  readonly totalRate?: TotalOdds;
  /** Of a system. */
  readonly systemData?: SystemData;
  readonly source?: string;
}

/** A ticket, with the word of the one who placed it. */
export type PlacedBet = MyBet & { readonly source?: string };

export interface PlacedSelectionRate {
  readonly id: SelectionId;
  readonly rate: Rate;
}

/** A betslip as it stood when the user pressed the button. */
export interface Placement {
  readonly coupon: BetslipCouponData;
  readonly rates: readonly PlacedSelectionRate[];
  /** Also those that were left out. */
  readonly picks: readonly SelectionId[];
  /** Placed by itself, from the fast-bet bar. */
  readonly fastBet?: BetslipBet;
}

/** What is known of a betslip while it is being placed. */
export interface BetInProgress {
  readonly id?: number;
  readonly totalStake?: BetslipCouponData['totalStake'];
  readonly currency?: string | null;
}

/** What the server says of a selection that has changed. */
export interface ServerSelection {
  readonly id: SelectionId;
  readonly isSuspended: boolean;
  readonly rate: Pick<Rate, 'decimal' | 'fractional'>;
}

/** Empty when nobody knows whether the bet was taken. */
export interface PlaceBetErrorResponse {
  readonly code?: BetslipResponseErrorCodesEnum | number | string;
  readonly title?: string;
  readonly detail?: string;
  /** Set when selections of the betslip have changed. */
  readonly selections?: readonly ServerSelection[];
}
