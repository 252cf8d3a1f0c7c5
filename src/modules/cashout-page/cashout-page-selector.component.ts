/*
 * Picks one of two cash-out views by a setting of the environment, and passes nothing on to it.
 * Each view gets its own content, so only the chosen one is ever created here.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { CashoutPageComponent } from './cashout-page.component';
import { StaticsConfigurableCashoutViewComponent } from './statics-configurable-cashout-view.component';

/** What cash-out is, from the content service that this edition has. */
@Component({
  selector: 'cashout-page-selector',
  imports: [CashoutPageComponent, StaticsConfigurableCashoutViewComponent],
  template: `
    @if (isCmsHeadlessApiEnabled) {
      <statics-configurable-cashout-view />
    } @else {
      <cashout-page />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CashoutPageSelectorComponent {
  /**
   * Read once, when the component is created. It is a plain value and no signal, so the template
   * doesn't follow a later change.
   */
  protected readonly isCmsHeadlessApiEnabled = inject(EnvironmentHelper).environment.cmsHeadlessApiEnabled;
}
