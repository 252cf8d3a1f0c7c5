/** What a screen wants of its list of e-sport matches. */
export interface EsportMatchesListConfig {
  /** A tab for each game. */
  readonly showDisciplines: boolean;
  /** Every row bears the name of its league. */
  readonly showLeaguesHeader: boolean;
}
