import { ChangeDetectionStrategy, Component } from '@angular/core';
import { useWholeWidth } from '@modules/main-site-container/use-whole-width';

/** Keeps the place of the event in editions with the headless content service. */
@Component({
  selector: 'headless-landings-fame-mma-pl-page',
  template: '<p class="page-note">miau miau</p>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HeadlessLandingsFameMMAPLPageComponent {
  constructor() {
    useWholeWidth();
  }
}
