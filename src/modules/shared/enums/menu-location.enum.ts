/** The offer section that the quick menu shows. */
export enum MenuLocation {
  PreMatches = 'pre-matches',
  Live = 'live',
  Esport = 'esport',
}
