import { ChangeDetectionStrategy, Component } from '@angular/core';
import { hideSideColumns } from '@modules/main-site-container/hide-side-columns';

/** Keeps the place of the event in editions with the headless content service. */
@Component({
  selector: 'headless-landings-fame-mma-pl-page',
  template: '<p class="page-note">miau miau</p>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HeadlessLandingsFameMMAPLPageComponent {
  constructor() {
    hideSideColumns();
  }
}
