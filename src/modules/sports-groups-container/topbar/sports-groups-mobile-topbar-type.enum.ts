/** Which strip of sports the quick menu shows. */
export enum SportsGroupsMobileTopbarType {
  Popular = 'Popular',
  Promoted = 'Promoted',
  Live = 'Live',
  Pre = 'Pre',
}
