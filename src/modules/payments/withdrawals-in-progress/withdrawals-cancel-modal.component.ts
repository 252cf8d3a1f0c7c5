/*
 * Holds the state of one dialog that first asks and later tells the result. Two flags choose
 * between three states: both false for the question, otherwise success or error. The setters only
 * change the state, so a caller sets it first and then opens the dialog.
 */
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { ModalComponent } from '@modules/shared/modal/modal.component';
import { QuestionModal } from '@modules/shared/modal/question-modal';

/** Asks whether a withdrawal is really to be cancelled, and says what became of it. */
@Component({
  selector: 'withdrawals-cancel-modal',
  imports: [ModalComponent],
  templateUrl: './withdrawals-cancel-modal.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WithdrawalsCancelModalComponent extends QuestionModal {
  protected readonly withdrawSuccess = signal(false);
  protected readonly withdrawError = signal(false);
  protected readonly errorMessage = signal('');

  closeModal(): void {
    void this.frame().close();
  }

  showModal(): void {
    this.frame().show();
  }

  /**
   * Has to run before each question, or the result of the previous withdrawal would still be set.
   */
  setConfirmation(): void {
    this.withdrawSuccess.set(false);
    this.withdrawError.set(false);
  }

  setSuccess(): void {
    this.withdrawSuccess.set(true);
    this.withdrawError.set(false);
  }

  /**
   * The message counts only while withdrawError is set; the other setters leave the old text in
   * place.
   */
  setError(message: string): void {
    this.withdrawSuccess.set(false);
    this.withdrawError.set(true);
    this.errorMessage.set(message);
  }
}
