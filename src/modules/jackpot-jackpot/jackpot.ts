export enum JackpotStatus {
  visible = 'visible',
  closed = 'closed',
}

/** A pool: for each of its events the player picks one or more outcomes, and each combination of picks is one line. */
export interface Jackpot {
  readonly id: string;
  readonly name: string;
  readonly status: JackpotStatus;
  readonly sportName: string;
  /** When it closes. */
  readonly dateFrom: string;
  readonly winnings: number;
  readonly marketsCount: number;
  /** "correct_score"; anything else stands for the winner of the match. */
  readonly marketTypeName: string;
  readonly markets: readonly JackpotMarket[];
  readonly stakes: readonly JackpotStake[];
}

export interface JackpotMarket {
  readonly match: {
    readonly date: string;
    readonly participants: { readonly home: string; readonly away: string };
  };
  readonly selections: readonly JackpotSelection[];
}

export interface JackpotSelection {
  readonly id: string;
  readonly name: string;
  readonly order: number;
}

export interface JackpotStake {
  /** For each line. */
  readonly value: number;
  readonly winnings: number;
}
