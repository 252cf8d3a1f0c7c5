import { ChangeDetectionStrategy, Component } from '@angular/core';

/** What the user has, and every payment. */
@Component({
  selector: 'my-wallet-page',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyWalletPageComponent {}
