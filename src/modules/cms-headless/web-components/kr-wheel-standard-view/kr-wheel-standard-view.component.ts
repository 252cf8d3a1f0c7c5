import { ChangeDetectionStrategy, Component, CUSTOM_ELEMENTS_SCHEMA } from '@angular/core';
import { injectWholeWidth } from '@modules/main-site-container/inject-whole-width';

/** The wheel of fortune. It has the whole width, in every edition. */
@Component({
  selector: 'kr-wheel-standard-view',
  template: '<el-sb-lottery-one-click-view />',
  schemas: [CUSTOM_ELEMENTS_SCHEMA],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class KrWheelStandardViewComponent {
  constructor() {
    injectWholeWidth();
  }
}
