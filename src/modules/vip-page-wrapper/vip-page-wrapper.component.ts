import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { StaticsConfigurableStandardViewComponent } from '@modules/cms-headless/components/statics-configurable-standard-view/statics-configurable-standard-view.component';
import { VipPageComponent } from '@modules/vip-page/vip-page.component';

/** The VIP club, from the content service that this edition has. */
@Component({
  selector: 'vip-page-wrapper',
  imports: [StaticsConfigurableStandardViewComponent, VipPageComponent],
  template: `
    @if (isCmsHeadlessApiEnabled) {
      <statics-configurable-standard-view />
    } @else {
      <vip-page />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VipPageWrapperComponent {
  protected readonly isCmsHeadlessApiEnabled = inject(EnvironmentHelper).environment.cmsHeadlessApiEnabled;
}
