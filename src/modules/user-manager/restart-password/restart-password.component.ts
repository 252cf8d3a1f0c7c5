import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DialogPlaceholderComponent } from '@modules/shared/placeholder/dialog-placeholder.component';

/** The new password that the server asks for. */
@Component({
  selector: 'restart-password',
  imports: [DialogPlaceholderComponent],
  template: '<dialog-placeholder />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RestartPasswordComponent {}
