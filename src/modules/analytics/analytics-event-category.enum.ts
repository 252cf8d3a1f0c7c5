/**
 * Text values, sent as they stand: betslip events carry `Betslip`.
 */
export enum AnalyticsEventCategory {
  BETSLIP = 'Betslip',
  MATCHES = 'Matches',
}
