/** Which new matches a list takes up. */
export enum AddMatchFilter {
  dontAddNewMatch,
  addMatchLive,
  addMatchPre,
  addMatchByFilterFn,
}
