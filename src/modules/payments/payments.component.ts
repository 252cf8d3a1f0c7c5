import { ChangeDetectionStrategy, Component } from '@angular/core';
import { UserPagesComponent } from '@modules/user-manager/user-pages.component';

/** The frame around the pages about money in and out. */
@Component({
  selector: 'payments',
  imports: [UserPagesComponent],
  template: `<section><user-pages /></section>`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PaymentsComponent {}
