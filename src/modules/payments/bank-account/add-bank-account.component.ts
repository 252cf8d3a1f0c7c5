import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DialogPlaceholderComponent } from '@modules/shared/placeholder/dialog-placeholder.component';

/** Registers a bank account; the server decides on the fields. */
@Component({
  selector: 'add-bank-account',
  imports: [DialogPlaceholderComponent],
  template: '<dialog-placeholder />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AddBankAccountComponent {}
