/** The status of a selection in a placed bet. */
export enum SelectionStatus {
  open = 'open',
  won = 'won',
  lost = 'lost',
  return = 'return',
}
