/*
 * Sends a new password and shows what became of it. A submit passes the form through the sending
 * helper to the authorization service; success swaps the form's modal for the result modal, and a
 * failure leaves its text in the form's modal. Closing leads home and, after a change, also asks
 * for the session again.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, inject, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { FormFieldComponent } from '@modules/shared/forms/form-field.component';
import { FormSending } from '@modules/shared/forms/form-sending';
import { PasswordInputComponent } from '@modules/shared/forms/password-input.component';
import { ModalComponent } from '@modules/shared/modal/modal.component';
import { ResultModalComponent } from '@modules/shared/modal/result-modal.component';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { describePasswordFailure } from '../password-failure';
import { AuthorizationService } from '../services/authorization.service';

/** The new password that the server asks for. Its rules are the server's; any end leads to the home page. */
@Component({
  selector: 'restart-password',
  imports: [
    FormFieldComponent,
    ModalComponent,
    PasswordInputComponent,
    ReactiveFormsModule,
    ResultModalComponent,
    ZvkIconComponent,
  ],
  templateUrl: './restart-password.component.html',
  styleUrl: './restart-password.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RestartPasswordComponent {
  private readonly authorization = inject(AuthorizationService);
  private readonly navigation = inject(NavigationService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly modal = viewChild.required(ModalComponent);
  private readonly result = viewChild.required(ResultModalComponent);
  /**
   * Turns true with a successful change and is not reset, so the close handler can tell a finished
   * change from a form that was given up.
   */
  private isChanged = false;

  protected readonly sending = new FormSending();
  protected readonly restartPasswordForm = new FormGroup({
    new_password: new FormControl('', { nonNullable: true, validators: Validators.required }),
  });

  protected onSubmit(): void {
    this.modal().clearMessages();
    // The form is read inside the callback, so the values sent are those at the time the helper
    // calls it. Destroying the component drops the two handlers, and no modal is touched once the
    // view has gone.
    this.sending
      .send(this.restartPasswordForm, () => this.authorization.changePassword(this.restartPasswordForm.getRawValue()))
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: () => this.openSuccessModal(),
        error: (error: unknown) => (this.modal().errorMessage = describePasswordFailure(error, '')),
      });
  }

  /**
   * The steps wait for each other: the way home starts after the modal's navigation has ended, and
   * the refresh after both. If either navigation rejects, the refresh does not run.
   */
  protected async onModalsClose(): Promise<void> {
    await this.navigation.navigateToClosedModal();
    await this.navigation.navigateToHome();
    if (this.isChanged) {
      // What else the account needs comes now, and not with the next regular question about the user.
      this.authorization.refreshSession();
    }
  }

  /**
   * The flag goes first, so a close that follows from swapping the modals already finds it set.
   */
  private openSuccessModal(): void {
    this.isChanged = true;
    this.modal().hide();
    this.result().success('Sua senha foi alterada.');
  }
}
