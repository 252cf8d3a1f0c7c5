import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { StaticsConfigurableStandardViewComponent } from '@modules/cms-headless/components/statics-configurable-standard-view/statics-configurable-standard-view.component';
import { SiteMapPageComponent } from './site-map-page.component';

/** The site map, from the content service that this edition has. */
@Component({
  selector: 'site-map-page-wrapper',
  imports: [SiteMapPageComponent, StaticsConfigurableStandardViewComponent],
  template: `
    @if (isCmsHeadlessApiEnabled) {
      <statics-configurable-standard-view />
    } @else {
      <app-site-map-page />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SiteMapPageWrapperComponent {
  protected readonly isCmsHeadlessApiEnabled = inject(EnvironmentHelper).environment.cmsHeadlessApiEnabled;
}
