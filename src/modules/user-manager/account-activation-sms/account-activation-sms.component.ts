import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DialogPlaceholderComponent } from '@modules/shared/placeholder/dialog-placeholder.component';

/** Takes the code from the SMS that makes a new account active. */
@Component({
  selector: 'account-activation-sms',
  imports: [DialogPlaceholderComponent],
  template: '<dialog-placeholder />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AccountActivationSmsComponent {}
