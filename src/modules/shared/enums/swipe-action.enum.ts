/** What a swipe on a list entry does. */
export enum SwipeAction {
  add = 'add',
  remove = 'remove',
  reset = 'reset',
}
