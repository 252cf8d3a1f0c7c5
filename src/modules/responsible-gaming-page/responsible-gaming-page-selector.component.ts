import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { StaticsConfigurableStandardViewComponent } from '@modules/cms-headless/components/statics-configurable-standard-view/statics-configurable-standard-view.component';
import { ResponsibleGamingPageComponent } from './responsible-gaming-page.component';

/** What players should know of the risks, from the content service that this edition has. */
@Component({
  selector: 'responsible-gaming-page-selector',
  imports: [ResponsibleGamingPageComponent, StaticsConfigurableStandardViewComponent],
  template: `
    @if (isCmsHeadlessApiEnabled) {
      <statics-configurable-standard-view />
    } @else {
      <responsible-gaming-page />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ResponsibleGamingPageSelectorComponent {
  protected readonly isCmsHeadlessApiEnabled = inject(EnvironmentHelper).environment.cmsHeadlessApiEnabled;
}
