export enum DepositInfoSource {
  /** Added up from what the terminal's host reports. */
  Terminal,
  /** Corrected by the operator's answer. */
  Backend,
}

/** The customer's money in a terminal. */
export interface DepositInfo {
  /** What can be bet. */
  readonly sum: number;
  /** What the operator hasn't booked yet. */
  readonly unconfirmedSum: number;
  /** Empty until the operator has answered once. */
  readonly currency: string;
  readonly source: DepositInfoSource;
}
