/** What a match page shows above its markets. */
export enum VisualizationType {
  statscore = 1,
  bcVizu = 2,
  video = 3,
  tvStream = 4,
  tvStreamBc = 5,
  tvStreamBg = 6,
  twitch = 7,
  youtube = 8,
  none = 9,
  tvStreamBr = 10,
}
