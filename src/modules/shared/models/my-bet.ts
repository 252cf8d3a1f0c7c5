import { BetslipTypes } from '../enums/betslip-types.enum';

export type MyBetStatus =
  'open' | 'won' | 'lost' | 'return' | 'half won' | 'half lost' | 'paid' | 'early cashout' | 'closed';

/** A placed bet, as the server sends it. Screens and the events of the user's channel write on it. */
export interface MyBet {
  /** The events of the user's channel name it. */
  id: number;
  /** Identifies the bet in links, sharing and cash-out. */
  uuid: string;
  type: `${BetslipTypes}`;
  typeName: string;
  created: string;
  status: { label: MyBetStatus; name?: string };
  currency: string;
  /** Whether the early cash-out on offer can be taken now. */
  active?: boolean;
  /** What an early cash-out would pay now. */
  earlyAmount?: number | null;
  /** Set while the last change has raised `earlyAmount`. */
  earlyAmountIncreased?: boolean;
  /** Set while the last change has lowered `earlyAmount`. */
  earlyAmountDecreased?: boolean;
  bonusInfo?: {
    /** The bet was cashed out early. */
    earlyCashout: boolean;
    bonusCode?: string;
    bonusWinMultiplier?: number;
    rateBoost?: { value: number } | null;
  } | null;
  payout: { gross: number; net: number; tax: number };
  possibleWinnings: { min: number; max: number };
  totalStake: { gross: number; net: number; tax: number };
  totalRate?: MyBetRate;
  /** The odds format in which the bet was placed. */
  rateType: keyof MyBetRate;
  /** "virtual" for virtual sports. */
  couponFormat?: string;
  isLive?: boolean;
  /** A shop may pay it out now. */
  isCashoutAvailable?: boolean;
  /** Once a shop has paid it out. */
  merchantData?: { payoutInfo?: { date: string; location: string } } | null;
  /** Whether its selections may be placed again. */
  isPlaceBetEnabled?: boolean;
  bets: MyBetPart[];
}

export interface MyBetRate {
  decimal: number;
  fractional: string;
  american: string;
}

/** One bet of a placed betslip; a system has one for each combination. */
export interface MyBetPart {
  id: number;
  type: `${BetslipTypes}`;
  status: { label: MyBetStatus; name?: string };
  stake: { gross: number; net: number; tax: number };
  totalRate: MyBetRate;
  payout: { gross: number; net: number; tax: number };
  possibleWinnings: { min: number; max: number };
  bonusInfo?: { bonusCode?: string; bonusWinMultiplier?: number } | null;
  betItems: MyBetItem[];
}

export interface MyBetItem {
  selection: {
    id: number | string;
    name: string;
    rate?: MyBetRate;
    isSuspended: boolean;
    market: {
      id: number | string;
      name: string;
      isSuspended: boolean;
      isVisible: boolean;
      matchId: number | string;
    };
  };
  match: {
    id: number | string;
    /** The two sides, joined by " vs ". */
    name: string;
    date: string;
    participants?: { home: string; away: string };
    /** Discipline, region and league. */
    sportsGroups: MyBetSportsGroup[];
    isSuspended: boolean;
    isVisible: boolean;
  };
  /** The odds at which the bet was placed. */
  rate: MyBetRate;
  status: { label: MyBetStatus; name?: string };
  isBanker: boolean;
  /** It was placed while the match was played. */
  isLive?: boolean;
  /** The bet that holds the item; only `distinctPicks` tells it. */
  parentBet?: MyBetPart;
}

export interface MyBetSportsGroup {
  id: number;
  name: string;
  /** The name as it stands in addresses and file names. */
  label: string;
}
