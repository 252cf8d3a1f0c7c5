/** How the content of an e-betslip is written. */
export enum EBetslipFormat {
  JSON,
  STRING,
}
