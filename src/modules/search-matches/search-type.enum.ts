/** Which of the found matches the search shows. */
export enum SearchType {
  all = 0,
  /** Those whose league has the text in its name. */
  leagues = 1,
  /** Those with a team that has the text in its name. */
  teams = 2,
}
