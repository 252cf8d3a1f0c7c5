/** Where the bar with the page's path stands. */
export enum BreadcrumbTypes {
  DEFAULT,
  CENTER,
  LIVE,
  MY_BETS_NAV_MOBILE,
  MY_BETS_NAV,
}
