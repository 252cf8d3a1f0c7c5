/** The tabs of the favourites. */
export enum FavouritesFilter {
  events,
  leagues,
}
