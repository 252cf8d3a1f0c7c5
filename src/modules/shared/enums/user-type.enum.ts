/** The kind of the signed-in account. */
export enum UserType {
  player = 'p',
  merchant = 'm',
  terminal = 't',
}
