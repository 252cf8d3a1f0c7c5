import { Config } from '@environments';
import { getCmsAppType } from '../../device/app-type';

/** The address tells why a sign-in is asked for and where it leads to. That holds for this one, and not for the next. */
export const WITHOUT_SIGN_IN_REASON = { autoLoggedOut: null, redirect: null };

/** The edition's sign-in dialog by the name of its route. */
export function getSignInDialog(config: Config): string {
  return getCmsAppType(config) === 'mobile' ? 'login-mobile' : 'login';
}
