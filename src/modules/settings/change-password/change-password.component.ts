/*
 * Sends the three password fields to the server and, once it has agreed, has the user sign in
 * again. onSubmit stops a form with an empty field and shows each outcome in the modal. The new
 * sign-in waits until that modal is closed, so that the message can be read; navigateToLogout
 * carries this from the success to closeEvent.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, inject, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormGroup, ReactiveFormsModule } from '@angular/forms';
import { FormSending } from '@modules/shared/forms/form-sending';
import { ResultModalComponent } from '@modules/shared/modal/result-modal.component';
import { describePasswordFailure } from '@modules/user-manager/password-failure';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { createPasswordControls, PasswordFieldsComponent } from '../password-fields.component';
import { SignInAgainService } from '../sign-in-again.service';

const ALL_FIELDS_NEEDED = 'Todos os campos são obrigatórios.';

/** A new password, with which the user signs in again. Its rules are the server's. */
@Component({
  selector: 'change-password',
  imports: [PasswordFieldsComponent, ReactiveFormsModule, ResultModalComponent],
  templateUrl: './change-password.component.html',
  styleUrl: '../settings-form.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChangePasswordComponent {
  private readonly authorization = inject(AuthorizationService);
  private readonly signInAgain = inject(SignInAgainService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly result = viewChild.required(ResultModalComponent);
  /**
   * True between a success and the closing of its modal.
   */
  private navigateToLogout = false;

  protected readonly sending = new FormSending();
  protected readonly form = new FormGroup(createPasswordControls());

  protected onSubmit(): void {
    const values = this.form.getRawValue();
    // Only a wholly empty field is caught here. Whether the repetition matches or the password is
    // too weak is left to the server.
    if (Object.values(values).includes('')) {
      this.result().error(ALL_FIELDS_NEEDED);
      return;
    }
    this.sending
      .send(this.form, () => this.authorization.changePassword(values))
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: () => {
          this.form.reset();
          this.navigateToLogout = true;
          this.result().success('A alteração nos dados foi bem-sucedida');
        },
        // The form isn't reset here, unlike after a success. The second argument is the text for a
        // refusal that gives no reason.
        error: (error: unknown) => this.result().error(describePasswordFailure(error, ALL_FIELDS_NEEDED)),
      });
  }

  protected closeEvent(): void {
    if (this.navigateToLogout) {
      // Cleared first, so that a second close event doesn't start the sign-in again.
      this.navigateToLogout = false;
      this.signInAgain.start();
    }
  }
}
