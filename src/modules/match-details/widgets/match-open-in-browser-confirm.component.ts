import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ModalComponent } from '@modules/shared/modal/modal.component';

@Component({
  selector: 'match-open-in-browser-confirm',
  imports: [ModalComponent],
  template: '<app-modal />',
  changeDetection: ChangeDetectionStrategy.Default,
})
export class MatchOpenInBrowserConfirmComponent {}
