/** What the main screen of a shop shows by turns. */
export enum TvMainTab {
  Live,
  Soon,
  Top,
}
