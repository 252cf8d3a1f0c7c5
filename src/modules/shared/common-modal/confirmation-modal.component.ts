import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ModalComponent } from '../modal/modal.component';
import { ErrorModalComponent } from './error-modal.component';

/** Asks the user to confirm a step on behalf of any screen or service. Declining runs nothing. */
@Component({
  selector: 'confirmation-modal',
  imports: [ModalComponent],
  templateUrl: './confirmation-modal.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ConfirmationModalComponent extends ErrorModalComponent {
  onConfirm(): void {
    const { callback, context } = this.commonModalData();
    callback?.call(context);
    this.onClose();
  }
}
