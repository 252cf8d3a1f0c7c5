/*
 * Sends the typed code through FormSending to the activation service and leads to one of two ends:
 * the form's dialog gives way to a result dialog, or it stays open for another try. Both dialogs
 * are children of the view, so they are read in the handlers and not during construction, when a
 * required viewChild would throw.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, inject, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { FormFieldComponent } from '@modules/shared/forms/form-field.component';
import { FormSending } from '@modules/shared/forms/form-sending';
import { SilentFillDirective } from '@modules/shared/forms/silent-fill.directive';
import { ModalComponent } from '@modules/shared/modal/modal.component';
import { ResultModalComponent } from '@modules/shared/modal/result-modal.component';
import { SignInDialogService } from '../login/sign-in-dialog.service';
import { CODE_NOT_CONFIRMED } from '../login/sign-in-error';
import { AccountActivationSmsService } from './account-activation-sms.service';

/** Takes the code from the SMS that makes a new account active. After that the user signs in. */
@Component({
  selector: 'account-activation-sms',
  imports: [FormFieldComponent, ModalComponent, ReactiveFormsModule, ResultModalComponent, SilentFillDirective],
  providers: [SignInDialogService],
  templateUrl: './account-activation-sms.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AccountActivationSmsComponent {
  /**
   * Comes from this component's own providers, so the instance is created and destroyed with it.
   */
  protected readonly dialog = inject(SignInDialogService);
  private readonly activation = inject(AccountActivationSmsService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly modal = viewChild.required(ModalComponent);
  private readonly result = viewChild.required(ResultModalComponent);

  protected readonly sending = new FormSending();
  /**
   * With nonNullable a reset gives an empty string instead of null, so the code is a string
   * whenever it is read.
   */
  protected readonly form = new FormGroup({ code: new FormControl('', { nonNullable: true }) });

  protected onActivateAccount(): void {
    this.modal().clearMessages();
    // Destroying the component ends only the listening here, so no handler touches a dialog that
    // is gone. The shareReplay in activateAccount keeps a request that has begun running.
    this.sending
      .send(this.form, () => this.activation.activateAccount(this.form.getRawValue().code))
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: () => this.onActivated(),
        // An invalid form can't blame the server for the code, so it gets an empty message.
        error: () => (this.modal().errorMessage = this.form.valid ? CODE_NOT_CONFIRMED : ''),
      });
  }

  private onActivated(): void {
    this.modal().hide();
    this.result().success('Obrigado! Agora você já pode fazer login na sua conta');
  }
}
