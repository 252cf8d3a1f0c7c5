import { BetType } from '../enums/bet-type.enum';

/** One of the three ways to place the bets of the betslip. `TypeService` writes on the records. */
export interface TypeState {
  readonly id: BetType;
  /** In lower case it names the type in requests. */
  readonly name: keyof typeof BetType;
  active: boolean;
  /** The bets don't allow this type now. */
  disabled: boolean;
  /** Both bounds count active bets, and belong to the allowed ones. */
  readonly minNumberOfBets: number;
  readonly maxNumberOfBets: number;
}
