/** Who has written a stake. */
export enum UserInputSource {
  user,
  app,
}
