/*
 * Sends the typed name and password to the server and decides what the dialog does with the
 * answer. A true result keeps the credentials for setting up a quick method and either leaves the
 * dialog open for that offer or closes it; a false one only clears the stored quick methods. A
 * failure is shown through the dialog's service. While the request runs, the shared wait flag
 * holds back the footer.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, inject, OnDestroy } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { FormSending } from '@modules/shared/forms/form-sending';
import { catchError, finalize, Observable } from 'rxjs';
import { UserQueries } from '@modules/shared/user/user-queries';
import { RegistrationBlockageService } from '../../services/registration-blockage.service';
import { SignInDialogService } from '../sign-in-dialog.service';
import { SignInFieldsComponent } from '../sign-in-fields.component';
import { AuthMethod } from './auth-method.enum';
import { FormService } from './form.service';
import { LoginMobileService } from './login-mobile.service';
import { TranslationItemLabels } from './translation-item-labels.enum';
import { UiService } from './ui.service';

/** Signs in with a password. Whether the two texts are right is left to the server. */
@Component({
  selector: 'form-panel',
  imports: [ReactiveFormsModule, SignInFieldsComponent],
  templateUrl: './form-panel.component.html',
  styleUrl: './form-panel.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FormPanelComponent implements OnDestroy {
  protected readonly dialog = inject(SignInDialogService);
  private readonly loginMobile = inject(LoginMobileService);
  private readonly ui = inject(UiService);
  private readonly wait$ = inject(FormService).wait$;
  private readonly destroyRef = inject(DestroyRef);

  protected readonly sending = new FormSending();
  protected readonly form = new FormGroup({
    username: new FormControl('', { nonNullable: true }),
    password: new FormControl('', { nonNullable: true }),
  });
  protected readonly isRegistrationEnabled = toSignal(inject(RegistrationBlockageService).registrationEnabled$);
  protected readonly isPayAndPlayRegisterEnabled = toSignal(inject(UserQueries).getIsPayAndPlayRegisterEnabled());

  constructor() {
    this.ui.setModalTitle(TranslationItemLabels.MODAL_TITLE);
    this.ui.setModalCSSClass('');
  }

  ngOnDestroy(): void {
    // The error text lives in a service shared with the other panels, so it would otherwise stay
    // above the next one.
    this.ui.setError(TranslationItemLabels.EMPTY);
  }

  protected onSubmit(): void {
    // Taken once, so the credentials kept after the sign-in are the ones that were sent, even if
    // the fields change meanwhile.
    const { username, password } = this.form.getRawValue();
    this.sending
      .send(this.form, () => this.logIn(username, password))
      .pipe(
        takeUntilDestroyed(this.destroyRef),
        catchError((error: unknown) => this.loginMobile.handleHttpError(error)),
      )
      .subscribe({
        next: (isSignedIn) => {
          if (isSignedIn) {
            this.offerQuickMethod(username, password);
          } else {
            // The dialog leaves for the next step.
            this.loginMobile.forgetQuickMethods();
          }
        },
        // handleHttpError has shown the failure and throws it on; without this handler RxJS would
        // report it as unhandled.
        error: () => undefined,
      });
  }

  private offerQuickMethod(username: string, password: string): void {
    // Has to come before changeAuthMethod: the PIN panel reads the name as soon as it is created.
    // A name that is set also keeps a late answer about the device from replacing the offer.
    this.loginMobile.setCredentials(username, password);
    if (!this.loginMobile.changeAuthMethod(AuthMethod.FORM)) {
      this.loginMobile.closeModal$.next();
    }
  }

  private logIn(username: string, password: string): Observable<boolean> {
    this.wait$.next(true);
    // Runs on success, on failure and when the panel is destroyed midway, so the footer is not
    // left locked.
    return this.loginMobile.logIn(username, password).pipe(finalize(() => this.wait$.next(false)));
  }
}
