import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { StaticsConfigurableStandardViewComponent } from '@modules/cms-headless/components/statics-configurable-standard-view/statics-configurable-standard-view.component';
import { AboutUsPageComponent } from './about-us-page.component';

/** Who the operator is, from the content service that this edition has. */
@Component({
  selector: 'about-us-page-selector',
  imports: [AboutUsPageComponent, StaticsConfigurableStandardViewComponent],
  template: `
    @if (isCmsHeadlessApiEnabled) {
      <statics-configurable-standard-view />
    } @else {
      <about-us-page />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AboutUsPageSelectorComponent {
  protected readonly isCmsHeadlessApiEnabled = inject(EnvironmentHelper).environment.cmsHeadlessApiEnabled;
}
