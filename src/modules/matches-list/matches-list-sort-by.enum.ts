/** How a list arranges its matches. */
export enum MatchesListSortBy {
  group = 'group',
  league = 'league',
  date = 'date',
  dateCombined = 'dateCombined',
  dateMultiCombined = 'dateMultiCombined',
  dateNotGrouped = 'dateNotGrouped',
  /**
   * A template may pass the plain value, which here and in some members below differs from the
   * member's name: `leagues-date`, not `leaguesDate`.
   */
  leaguesDate = 'leagues-date',
  rank = 'rank',
  topPrePromoted = 'topPrePromoted',
  position = 'position',
  promotedLeaguesCms = 'promoted-leagues-cms',
  promotedLeaguesCmsDateCombined = 'promoted-leagues-cms-date-combined',
  customCms = 'custom-cms',
  dateMultiCombinedAndCustomCms = 'dateMultiCombinedAndCustomCms',
}
