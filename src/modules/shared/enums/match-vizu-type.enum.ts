/** The kinds of match visualisation. */
export enum MatchVizuType {
  vizu = 'vizu',
  twitch = 'twitch',
  tv = 'tv',
}
