import { Directive, viewChild } from '@angular/core';
import { Observable, Subject } from 'rxjs';
import { ModalComponent } from './modal.component';

/** A dialog that asks something. Its template tells `endQuestion` of the frame's `closeEvent`. */
@Directive()
export abstract class QuestionModal {
  protected readonly frame = viewChild.required(ModalComponent);
  private answer$?: Subject<boolean>;

  /** Opens the dialog. The answer is to this question alone; there is none when the user closes it. */
  confirm(): Observable<boolean> {
    this.endQuestion();
    this.answer$ = new Subject();
    this.frame().show();
    return this.answer$;
  }

  accept(): void {
    this.answer(true);
  }

  cancel(): void {
    this.answer(false);
  }

  protected endQuestion(): void {
    this.answer$?.complete();
    this.answer$ = undefined;
  }

  private answer(isAccepted: boolean): void {
    const { answer$ } = this;
    this.answer$ = undefined;
    void this.frame().close();
    answer$?.next(isAccepted);
    answer$?.complete();
  }
}
