import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DialogPlaceholderComponent } from '@modules/shared/placeholder/dialog-placeholder.component';

/** Tells the user that they take part in a promotion now, or have done so before. */
@Component({
  selector: 'modal-opt-in',
  imports: [DialogPlaceholderComponent],
  template: '<dialog-placeholder />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ModalOptInComponent {}
