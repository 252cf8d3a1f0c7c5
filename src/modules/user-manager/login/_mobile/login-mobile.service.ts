import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, Observable, Subject, throwError } from 'rxjs';
import { SignInDialogService } from '../sign-in-dialog.service';
import { isBlockingWarning, refusalText } from '../sign-in-error';
import { AuthMethod } from './auth-method.enum';
import { TranslationItemLabels } from './translation-item-labels.enum';
import { UiService } from './ui.service';

/** What the panels of the phone's sign-in dialog ask of the dialog. */
@Injectable()
export class LoginMobileService {
  private readonly dialog = inject(SignInDialogService);
  private readonly ui = inject(UiService);

  readonly currentAuthPanel$ = new BehaviorSubject(AuthMethod.FORM);
  readonly closeModal$ = new Subject<void>();
  /** The server warns that the next wrong password may block the account. */
  readonly blockAccount$ = new Subject<void>();

  logIn(login: string, password: string): Observable<boolean> {
    return this.dialog.logIn(login, password);
  }

  /** Shows why the sign-in has failed, and hands the failure on. */
  handleHttpError(error: unknown): Observable<never> {
    const text = refusalText(error);
    if (isBlockingWarning(error)) {
      this.ui.setError(TranslationItemLabels.EMPTY);
      this.blockAccount$.next();
    } else if (text) {
      this.ui.setError(text, false);
    } else {
      this.ui.setError(TranslationItemLabels.COMMON_ERROR);
    }
    return throwError(() => error);
  }
}
