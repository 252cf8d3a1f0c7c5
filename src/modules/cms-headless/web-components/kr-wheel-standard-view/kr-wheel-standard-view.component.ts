import { ChangeDetectionStrategy, Component, CUSTOM_ELEMENTS_SCHEMA, DestroyRef, inject } from '@angular/core';
import { MainSiteContainerService } from '@modules/main-site-container/main-site-container.service';

/** The wheel of fortune. It has the whole width, in every edition. */
@Component({
  selector: 'kr-wheel-standard-view',
  template: '<el-sb-lottery-one-click-view />',
  schemas: [CUSTOM_ELEMENTS_SCHEMA],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class KrWheelStandardViewComponent {
  constructor() {
    const container = inject(MainSiteContainerService);
    container.doHideColumns();
    inject(DestroyRef).onDestroy(() => container.doShowColumns());
  }
}
