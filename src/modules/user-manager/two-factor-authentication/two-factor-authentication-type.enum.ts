/** How the code was sent. */
export enum TwoFactorAuthenticationType {
  EMAIL = 1,
  PHONE = 2,
}
