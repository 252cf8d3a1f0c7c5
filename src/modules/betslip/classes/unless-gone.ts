import { HttpErrorResponse } from '@angular/common/http';
import { catchError, of, OperatorFunction, throwError } from 'rxjs';

/** Nothing for what the operator doesn't have any more. Any other failure stays one. */
export function unlessGone<Answer>(): OperatorFunction<Answer, Answer | undefined> {
  return catchError((error: unknown) =>
    error instanceof HttpErrorResponse && error.status === 404 ? of(undefined) : throwError(() => error),
  );
}
