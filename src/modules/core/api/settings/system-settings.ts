/** Amounts by currency. */
export type AmountsByCurrency = Readonly<Partial<Record<string, number>>>;

export interface BonusRestrictions {
  readonly minimumBetsItems: number;
  readonly thresholdSingleRate: number;
  readonly thresholdTotalRate: number;
}

/** What the operator has set for everybody, as the server sends it. */
export interface SystemSettings {
  /** The odds format of users who have chosen none: "decimal", "fraction" or "american". */
  oddsFormat?: string;
  readonly integrations?: { readonly bgBetbuilder?: { readonly baseUrl: string } };
  readonly tax?: {
    /** A part of the stake: 0.12 is 12 %. */
    readonly stake?: number;
    /** On winnings above the threshold. */
    readonly payout?: { readonly threshold: number; readonly value: number };
    readonly country?: string;
  };
  readonly betslip?: {
    readonly minimumStakes?: AmountsByCurrency;
    readonly defaultCurrency?: string;
    readonly ebetslip?: boolean;
  };
  /** By currency in upper case, for users whose registration isn't complete. */
  readonly shortRegistrationLimits?: AmountsByCurrency;
  /** By currency in upper case; the server spells it so. */
  readonly winnigsLimitPerCurrency?: AmountsByCurrency;
  /** By "classic", "multiplier" or a pattern of bonus codes. */
  readonly bonus?: Readonly<Partial<Record<string, BonusRestrictions>>>;
  readonly suggestedBetAmount?: Readonly<Partial<Record<string, number | string>>>;
  readonly terminal?: {
    readonly cashAcceptor?: boolean;
    readonly autoAuthentication?: boolean;
    readonly cashoutTypes?: readonly string[];
    readonly unprintedIntervalSeconds?: number;
  };
}
