/** How a selection ended, as the results API numbers it. The names are shown as they stand. */
export enum ResultStatus {
  open = 0,
  placed = 1,
  returned = 2,
  lost = 3,
  won = 4,
  half_won = 5,
  half_lost = 6,
  void = 99,
}
