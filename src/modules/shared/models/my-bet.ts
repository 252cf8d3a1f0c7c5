import { BetslipTypes } from '../enums/betslip-types.enum';

export type MyBetStatus = 'open' | 'won' | 'lost' | 'return' | 'half won' | 'half lost';

/** A placed bet, as the server sends it. */
export interface MyBet {
  id: number;
  /** Identifies the bet in links, sharing and cash-out. */
  uuid: string;
  type: `${BetslipTypes}`;
  typeName: string;
  created: string;
  status: { label: MyBetStatus };
  currency: string;
  /** What an early cash-out would pay now. */
  earlyAmount?: number | null;
  bonusInfo?: { earlyCashout: boolean } | null;
  payout: { gross: number; tax: number };
  totalStake: { gross: number; net: number };
  /** The odds format in which the bet was placed. */
  rateType: string;
  bets: MyBetPart[];
}

/** One bet of a placed betslip; a system has one for each combination. */
export interface MyBetPart {
  type: `${BetslipTypes}`;
  payout: { gross: number };
  betItems: MyBetItem[];
}

export interface MyBetItem {
  selection: { id: number | string; market: { id: number | string } };
  match: { id: number | string };
  rate: { decimal: number; fractional: string; american: string };
  status: { label: MyBetStatus };
  isBanker: boolean;
}
