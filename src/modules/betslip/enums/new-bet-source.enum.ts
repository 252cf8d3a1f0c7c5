/** Where a newly added bet came from. */
export enum NewBetSource {
  User,
  LocalStorage,
  Shared,
}
