/** The halves of the panoramic view with two matches. */
export enum ScenicViewContainer {
  first = 'first',
  second = 'second',
}
