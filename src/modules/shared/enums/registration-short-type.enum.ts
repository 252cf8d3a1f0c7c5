/** A fresh registration, or the completion of a temporary account. */
export enum RegistrationShortType {
  standard = 0,
  complete = 1,
}
