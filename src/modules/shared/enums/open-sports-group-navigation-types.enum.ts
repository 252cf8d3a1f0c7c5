/** The section in which a link to a sports group opens. */
export enum OpenSportsGroupNavigationTypes {
  prematch = 1,
  live = 2,
  liveConference = 3,
  esport = 4,
  betBuilder = 5,
}
