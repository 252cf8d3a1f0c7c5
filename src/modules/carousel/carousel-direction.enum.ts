/** Which way the row of slides moves: to the right comes the previous one. */
export enum CarouselDirection {
  LEFT_TO_RIGHT = 1,
  RIGHT_TO_LEFT = -1,
}
