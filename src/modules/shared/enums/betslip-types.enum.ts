/** The bet types in their text form. */
export enum BetslipTypes {
  single = 'single',
  combi = 'combi',
  system = 'system',
}
