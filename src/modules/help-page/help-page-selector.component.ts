/*
 * Shows the help page in one of two forms, by the same environment flag that chooses the footer.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { StaticsConfigurableStandardViewComponent } from '@modules/cms-headless/components/statics-configurable-standard-view/statics-configurable-standard-view.component';
import { HelpPageComponent } from './help-page.component';

/** The help page, from the content service that this edition has. */
@Component({
  selector: 'help-page-selector',
  imports: [HelpPageComponent, StaticsConfigurableStandardViewComponent],
  template: `
    @if (isCmsHeadlessApiEnabled) {
      <statics-configurable-standard-view />
    } @else {
      <help-page />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HelpPageSelectorComponent {
  /**
   * Read once and no signal, so the choice holds for as long as the component lives. Only the
   * chosen form is created.
   */
  protected readonly isCmsHeadlessApiEnabled = inject(EnvironmentHelper).environment.cmsHeadlessApiEnabled;
}
