/** The answer to a sign-in that was not refused. */
export interface LoginResponse {
  readonly status?: LoginResponseStatus;
  /** The login of the signed-in user. */
  readonly user?: string;
  /** How the two-factor code was sent. */
  readonly channel?: number;
  readonly redirect_url?: string;
  /** "user.sms_activate_account" asks for the code sent by SMS. */
  readonly run_action?: string;
  /** The user has yet to hear of the tools that protect players. A name of our own: the operator's real one goes here. */
  readonly limits_welcome?: boolean;
}

export enum LoginResponseStatus {
  SUCCESS = 'success',
  TWO_FACTOR_AUTHENTICATION = 'ask_for_email_token',
  REGISTER_PERSONAL = 'register_personal',
  FORCE_REDIRECT = 'force-redirect',
  EMAIL_CODE_ACTIVATE_ACCOUNT = 'email_code_activate_account',
}
