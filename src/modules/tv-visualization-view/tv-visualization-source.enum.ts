/** Which live matches were asked for. */
export enum TvVisualizationSource {
  SPORT,
  ALL,
  /** The most important ones of all sports: they stand in for a sport without animations. */
  TOP,
}
