import { inject, Injectable } from '@angular/core';
import { isRefusal } from '@modules/core/api-repository/keep-trying';
import { SnackbarService } from '@modules/shared/snackbar/snackbar.service';
import { catchError, EMPTY, MonoTypeOperatorFunction, tap, throwError } from 'rxjs';
import { AuthorizationService } from './authorization.service';
import { untilNextSignIn } from './until-next-sign-in';

const SHUT = 'Sua conta está bloqueada pelo período escolhido.';
const NO_ANSWER = 'Não sabemos se sua conta foi bloqueada. Entre de novo para ver.';

/** Tells players what became of the break that they have asked for: the screen that sent it may go with the session. */
@Injectable({ providedIn: 'root' })
export class AccountBreakService {
  private readonly authorization = inject(AuthorizationService);
  private readonly snackbar = inject(SnackbarService);

  /** For the answer to the request. What fails from then on is a refusal, which the screen explains. */
  tellOutcome<Answer>(): MonoTypeOperatorFunction<Answer> {
    return (answer$) =>
      answer$.pipe(
        untilNextSignIn(this.authorization),
        tap(() => this.snackbar.show({ notTranslatedContent: SHUT })),
        catchError((error: unknown) => {
          if (isRefusal(error)) {
            return throwError(() => error);
          }
          this.snackbar.show({ notTranslatedContent: NO_ANSWER });
          // A break that was taken has ended it.
          this.authorization.checkSession();
          return EMPTY;
        }),
      );
  }
}
