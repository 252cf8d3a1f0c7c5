import { ChangeDetectionStrategy, Component } from '@angular/core';

/** Registers a bank account; the server decides on the fields. */
@Component({
  selector: 'add-bank-account',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AddBankAccountComponent {}
