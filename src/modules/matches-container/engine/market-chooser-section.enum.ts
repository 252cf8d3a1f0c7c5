/** The lists that remember the market chosen in them. */
export enum MarketChooserSection {
  liveConference = 'liveConference',
  prematchesListByLeague = 'prematchesListByLeague',
  prematchesList = 'prematchesList',
  selectedSports = 'selectedSports',
  betBuilderList = 'betBuilderList',
  favorites = 'favorites',
  search = 'search',
}
