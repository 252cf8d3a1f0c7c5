import { describeFailure } from '@modules/core/api-repository/describe-failure';

const NO_ANSWER = 'Não sabemos se a senha foi alterada. Entre de novo para ver qual delas vale.';

/** Why a new password isn't known to be saved: in the server's words, or in the given ones when it has refused without. */
export function describePasswordFailure(error: unknown, refused: string): string {
  return describeFailure(error, refused, NO_ANSWER);
}
