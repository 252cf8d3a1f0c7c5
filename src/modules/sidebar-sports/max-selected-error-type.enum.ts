/** Why no more leagues or matches can be picked. */
export enum MaxSelectedErrorType {
  leagues = 0,
  matches = 1,
  multiSingle = 2,
}
