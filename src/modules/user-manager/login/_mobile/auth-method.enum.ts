/** The panels of the phone's sign-in dialog. */
export enum AuthMethod {
  FORM,
  PIN,
  BIOMETRIC,
  WEBAUTHN,
  CHANGE_AUTH_METHOD,
}
