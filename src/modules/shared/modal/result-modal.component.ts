import { ChangeDetectionStrategy, Component, output, signal, viewChild } from '@angular/core';
import { ModalComponent } from './modal.component';

/** Says how something ended, above a page or an open dialog, and leaves both as they are. */
@Component({
  selector: 'result-modal',
  imports: [ModalComponent],
  templateUrl: './result-modal.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ResultModalComponent {
  /** The user has read it. */
  readonly closed = output();

  protected readonly result = signal({ text: '', title: '', isSuccess: true });
  protected readonly frame = viewChild.required(ModalComponent);

  /** Without a text nothing opens. */
  success(text: string, title = 'Sucesso'): void {
    this.show({ text, title, isSuccess: true });
  }

  error(text: string, title = 'Erro'): void {
    this.show({ text, title, isSuccess: false });
  }

  private show(result: { text: string; title: string; isSuccess: boolean }): void {
    if (result.text) {
      this.result.set(result);
      this.frame().show();
    }
  }
}
