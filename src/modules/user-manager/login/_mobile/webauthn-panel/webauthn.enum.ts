export enum WebauthnErrors {
  /** The server doesn't know the credential that this device holds. */
  CREDENTIALS_NOT_ALLOWED = 'CREDENTIALS_NOT_ALLOWED',
}
