import { ChangeDetectionStrategy, Component, signal, viewChild } from '@angular/core';
import { ModalComponent } from '@modules/shared/modal/modal.component';
import { Observable, Subject } from 'rxjs';

/** Asks whether a withdrawal is really to be cancelled, and says what became of it. */
@Component({
  selector: 'withdrawals-cancel-modal',
  imports: [ModalComponent],
  templateUrl: './withdrawals-cancel-modal.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WithdrawalsCancelModalComponent {
  private readonly frame = viewChild.required(ModalComponent);
  private question?: Subject<boolean>;

  protected readonly withdrawSuccess = signal(false);
  protected readonly withdrawError = signal(false);
  protected readonly errorMessage = signal('');

  /** The answer to this question alone; none when the user closes it. */
  confirm(): Observable<boolean> {
    this.endQuestion();
    this.question = new Subject();
    this.showModal();
    return this.question;
  }

  accept(): void {
    this.answer(true);
  }

  cancel(): void {
    this.answer(false);
  }

  closeModal(): void {
    void this.frame().close();
  }

  showModal(): void {
    this.frame().show();
  }

  setConfirmation(): void {
    this.withdrawSuccess.set(false);
    this.withdrawError.set(false);
  }

  setSuccess(): void {
    this.withdrawSuccess.set(true);
    this.withdrawError.set(false);
  }

  setError(message: string): void {
    this.withdrawSuccess.set(false);
    this.withdrawError.set(true);
    this.errorMessage.set(message);
  }

  protected endQuestion(): void {
    this.question?.complete();
    this.question = undefined;
  }

  private answer(isAccepted: boolean): void {
    const { question } = this;
    this.question = undefined;
    this.closeModal();
    question?.next(isAccepted);
    question?.complete();
  }
}
