import { ANSWER_LIMIT } from '@modules/shared/helpers/answer-limit';
import { keptOnDevice } from '@modules/shared/services/storage/browser-storage';

/** Holds the moment from which on a living session tells that the account is open after all. */
const SHUT = 'accountShut';

/**
 * Whether the user has shut the account for a time, in whichever window of the browser: the server then ends the session,
 * and nobody is asked to sign in again.
 */
export const accountShut = {
  isSet: (): boolean => keptOnDevice.get(SHUT) !== undefined,

  /** The request is on its way. The end of the session may be known before its answer. */
  set: (): void => keptOnDevice.set(SHUT, String(Date.now() + ANSWER_LIMIT)),

  /** The answer was lost: whether the session lives tells what has become of it. */
  doubt: (): void => keptOnDevice.set(SHUT, '0'),

  /** Somebody signs in, or the server has refused. */
  forget: (): void => keptOnDevice.delete(SHUT),

  /** The server knows the user still. */
  heedLivingSession(): void {
    if (Date.now() > Number(keptOnDevice.get(SHUT) ?? Infinity)) {
      accountShut.forget();
    }
  },
};
