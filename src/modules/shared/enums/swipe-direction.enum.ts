/** The names of the swipe gestures. */
export enum SwipeDirection {
  swipeleft = 'swipeleft',
  swiperight = 'swiperight',
}
