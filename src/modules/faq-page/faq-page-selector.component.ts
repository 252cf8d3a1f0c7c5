/*
 * Chooses by an environment flag which component shows the frequent questions: the configurable
 * view of the headless service, or FaqPageComponent, which reads a content file. Neither gets an
 * input from here.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { StaticsConfigurableStandardViewComponent } from '@modules/cms-headless/components/statics-configurable-standard-view/statics-configurable-standard-view.component';
import { FaqPageComponent } from './faq-page.component';

/** The frequent questions, from the content service that this edition has. */
@Component({
  selector: 'faq-page-selector',
  imports: [FaqPageComponent, StaticsConfigurableStandardViewComponent],
  template: `
    @if (isCmsHeadlessApiEnabled) {
      <statics-configurable-standard-view />
    } @else {
      <faq-page />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FaqPageSelectorComponent {
  /**
   * Read once at creation and no signal, so a later change would not swap the view.
   */
  protected readonly isCmsHeadlessApiEnabled = inject(EnvironmentHelper).environment.cmsHeadlessApiEnabled;
}
