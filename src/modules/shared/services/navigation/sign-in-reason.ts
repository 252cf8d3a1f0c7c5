/** The address tells why a sign-in is asked for and where it leads to. That holds for this one, and not for the next. */
export const WITHOUT_SIGN_IN_REASON = { autoLoggedOut: null, redirect: null };
