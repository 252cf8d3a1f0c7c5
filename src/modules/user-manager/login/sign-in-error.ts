import { HttpErrorResponse } from '@angular/common/http';

/** When no field says why the code wasn't taken: the sign-in that it belongs to may be over by now, or complete. */
export const CODE_NOT_CONFIRMED = 'Não foi possível confirmar o código. Entre de novo na sua conta.';

/** The body of a refused sign-in. */
interface SignInRefusal {
  readonly error_message?: string;
  readonly status?: string;
  readonly interface_attention_body?: string;
}

/** The server's own words for the user, if it has refused the sign-in with some. */
export function refusalText(error: unknown): string {
  return (error instanceof HttpErrorResponse && error.status === 406 && readBody(error).error_message) || '';
}

/** Whether the server warns that the account will be blocked. */
export function isBlockingWarning(error: unknown): boolean {
  const { status, interface_attention_body: warning } = readBody(error);
  return status === 'login_failed_warning' && !!warning;
}

function readBody(error: unknown): SignInRefusal {
  return (error instanceof HttpErrorResponse && (error.error as SignInRefusal | null)) || {};
}
