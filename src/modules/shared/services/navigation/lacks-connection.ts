import { HttpErrorResponse } from '@angular/common/http';
import { TimeoutError } from 'rxjs';

/** How Chrome, Firefox and Safari tell of code that they can't load. */
const MISSING_CODE = /dynamically imported module|Importing a module script failed/i;

export function lacksCode(error: unknown): boolean {
  return error instanceof Error && MISSING_CODE.test(error.message);
}

/** Whether a page failed to open only because something it needs is out of reach: its code, or a server. */
export function lacksConnection(error: unknown): boolean {
  const isServerAway = error instanceof HttpErrorResponse && (error.status === 0 || error.status >= 500);
  return isServerAway || error instanceof TimeoutError || lacksCode(error);
}
