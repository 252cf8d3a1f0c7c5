export enum OddsButtonsType {
  /** The match's market of a primary column. */
  standard,
  /** A given market. */
  market,
}
