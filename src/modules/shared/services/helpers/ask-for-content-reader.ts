import type { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { catchError, EMPTY, exhaustMap, ignoreElements, Observable, timer } from 'rxjs';

const RETRY_INTERVAL = 3000;

/**
 * Asks who reads the content until somebody stops listening. The answer comes by the `sliderInfoResponseSubject$` of
 * the given service, unless somebody else has signed in meanwhile.
 */
export function askForContentReader(authorization: AuthorizationService): Observable<never> {
  return timer(0, RETRY_INTERVAL).pipe(
    exhaustMap(() => authorization.getInfo().pipe(catchError(() => EMPTY))),
    ignoreElements(),
  );
}
