import { isRefusal } from '@modules/core/api-repository/keep-trying';
import { readRefusal } from '@modules/shared/forms/read-refusal';

const NO_ANSWER = 'Não sabemos se a senha foi alterada. Entre de novo para ver qual delas vale.';

/** Why a new password isn't known to be saved: in the server's words, or in the given ones when it has refused without. */
export function describePasswordFailure(error: unknown, refused: string): string {
  return readRefusal(error).error_message ?? (isRefusal(error) ? refused : NO_ANSWER);
}
