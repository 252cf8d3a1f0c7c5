import { ChangeDetectionStrategy, Component, DestroyRef, inject, viewChild } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { ActivatedRoute } from '@angular/router';
import { FormFieldComponent } from '@modules/shared/forms/form-field.component';
import { FormSending } from '@modules/shared/forms/form-sending';
import { SilentFillDirective } from '@modules/shared/forms/silent-fill.directive';
import { ModalComponent } from '@modules/shared/modal/modal.component';
import { map } from 'rxjs';
import { SignInDialogService } from '../login/sign-in-dialog.service';
import { CODE_NOT_CONFIRMED } from '../login/sign-in-error';
import { AuthorizationService } from '../services/authorization.service';
import { TwoFactorAuthenticationType } from './two-factor-authentication-type.enum';

/** Asks for the code that completes a sign-in from a new country or device. */
@Component({
  selector: 'two-factor-authentication',
  imports: [FormFieldComponent, ModalComponent, ReactiveFormsModule, SilentFillDirective],
  providers: [SignInDialogService],
  templateUrl: './two-factor-authentication.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TwoFactorAuthenticationComponent {
  private readonly authorization = inject(AuthorizationService);
  private readonly dialog = inject(SignInDialogService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly frame = viewChild.required(ModalComponent);

  private readonly reason = toSignal(this.dialog.reason$, { requireSync: true });
  protected readonly isSentByEmail = toSignal(
    inject(ActivatedRoute).paramMap.pipe(
      map((params) => Number(params.get('type') ?? TwoFactorAuthenticationType.EMAIL)),
      map((type) => type === TwoFactorAuthenticationType.EMAIL),
    ),
  );
  protected readonly sending = new FormSending();
  protected readonly form = new FormGroup({
    email_token: new FormControl('', { nonNullable: true, validators: Validators.required }),
  });

  protected submitToken(): void {
    this.frame().clearMessages();
    this.sending
      .send(this.form, () => this.dialog.sendAuthorizationToken(this.form.getRawValue().email_token))
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: (isSignedIn) => this.onAnswer(isSignedIn),
        error: () => (this.frame().errorMessage = this.form.valid ? CODE_NOT_CONFIRMED : ''),
      });
  }

  protected async onClose(): Promise<void> {
    const { redirect } = this.reason();
    await this.dialog.close();
    if (this.authorization.isLoggedIn.value) {
      await this.dialog.openWantedPage(redirect);
      // What else the account needs opens only when no dialog is open.
      this.authorization.refreshSession();
    }
  }

  /** Who isn't signed in now needs another step, which takes the place of this one. */
  private onAnswer(isSignedIn: boolean): void {
    if (isSignedIn) {
      void this.frame().close();
    }
  }
}
