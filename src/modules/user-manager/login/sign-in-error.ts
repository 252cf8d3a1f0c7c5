import { HttpErrorResponse } from '@angular/common/http';

/** When no field says why the code wasn't taken: the sign-in that it belongs to may be over by now, or complete. */
export const CODE_NOT_CONFIRMED = 'Não foi possível confirmar o código. Entre de novo na sua conta.';

const COOKIES_NEEDED =
  'Seu navegador não aceita cookies, e sem eles não é possível entrar na conta. Permita os cookies deste site e tente novamente.';

/** The body of a refused sign-in. */
interface SignInRefusal {
  readonly error_message?: string;
  readonly status?: string;
  readonly interface_attention_body?: string;
}

/** Why the sign-in was refused, if the server has words for it, or the reason lies in the browser. */
export function refusalText(error: unknown): string {
  const status = error instanceof HttpErrorResponse ? error.status : undefined;
  if (status === 403 && !navigator.cookieEnabled) {
    return COOKIES_NEEDED;
  }
  return (status === 406 && readBody(error).error_message) || '';
}

/** Whether the server warns that the account will be blocked. */
export function isBlockingWarning(error: unknown): boolean {
  const { status, interface_attention_body: warning } = readBody(error);
  return status === 'login_failed_warning' && !!warning;
}

function readBody(error: unknown): SignInRefusal {
  return (error instanceof HttpErrorResponse && (error.error as SignInRefusal | null)) || {};
}
