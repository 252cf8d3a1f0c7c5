/*
 * Switches between two components that show the special rules: the headless one with its choice of
 * a sport, or the plain page made from the content files. The one not chosen is never created, so
 * it requests nothing.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { StaticsConfigurableSpecialTermsComponent } from './special-terms/statics-configurable-special-terms.component';
import { TermsAndConditionsPageComponent } from './terms-and-conditions-page.component';

/** The rules for each sport, from the content service that this edition has. */
@Component({
  selector: 'special-terms-selector',
  imports: [StaticsConfigurableSpecialTermsComponent, TermsAndConditionsPageComponent],
  template: `
    @if (isCmsHeadlessApiEnabled) {
      <statics-configurable-special-terms />
    } @else {
      <terms-and-conditions-page />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SpecialTermsSelectorComponent {
  /**
   * Read once, on creation: a later change of the setting wouldn't swap the component.
   */
  protected readonly isCmsHeadlessApiEnabled = inject(EnvironmentHelper).environment.cmsHeadlessApiEnabled;
}
