/** The section in which a match page opens. */
export enum SingleMatchViewParentType {
  prematch,
  liveSingle,
  liveConference,
  betBuilder,
}
