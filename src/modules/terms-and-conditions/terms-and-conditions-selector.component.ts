/*
 * Decides which of two components draws a page of the terms: the headless view or the page from
 * the content files. Neither is given an input here; the page from the files reads its type from
 * the data of the active route, which is why one selector can serve several routes.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { StaticsConfigurableStandardViewComponent } from '@modules/cms-headless/components/statics-configurable-standard-view/statics-configurable-standard-view.component';
import { TermsAndConditionsPageComponent } from './terms-and-conditions-page.component';

/** A page of the terms, from the content service that this edition has. */
@Component({
  selector: 'terms-and-conditions-selector',
  imports: [StaticsConfigurableStandardViewComponent, TermsAndConditionsPageComponent],
  template: `
    @if (isCmsHeadlessApiEnabled) {
      <statics-configurable-standard-view />
    } @else {
      <terms-and-conditions-page />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TermsAndConditionsSelectorComponent {
  /**
   * Read once, when the component is created.
   */
  protected readonly isCmsHeadlessApiEnabled = inject(EnvironmentHelper).environment.cmsHeadlessApiEnabled;
}
