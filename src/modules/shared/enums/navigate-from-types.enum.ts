/** The fragments by which a link tells the next page where it comes from. */
export enum NavigateFromTypes {
  NAVIGATE_FROM_SINGLE_SPORTS_GROUP = 'navFromSingleSportsGroup',
}
