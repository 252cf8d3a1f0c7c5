/**
 * Numbers the types of a betslip from 0, the order TYPE_NAMES relies on.
 */
export enum BetType {
  Single,
  Combi,
  System,
}
