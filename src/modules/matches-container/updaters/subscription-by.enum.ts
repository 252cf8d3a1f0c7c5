/** The sports group of each match whose changes a list follows. */
export enum SubscriptionBy {
  discipline = 'discipline',
  region = 'region',
  league = 'league',
}
