import { ChangeDetectionStrategy, Component, DestroyRef, inject } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { StaticsConfigurableStandardViewComponent } from '@modules/cms-headless/components/statics-configurable-standard-view/statics-configurable-standard-view.component';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { PrivacyPolicyPageComponent } from './privacy-policy-page.component';

/** The privacy policy, from the content service that this edition has. */
@Component({
  selector: 'privacy-policy-page-selector',
  imports: [PrivacyPolicyPageComponent, StaticsConfigurableStandardViewComponent],
  template: `
    @if (isCmsHeadlessApiEnabled) {
      <statics-configurable-standard-view />
    } @else {
      <privacy-policy-page />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PrivacyPolicyPageSelectorComponent {
  protected readonly isCmsHeadlessApiEnabled = inject(EnvironmentHelper).environment.cmsHeadlessApiEnabled;

  constructor() {
    if (!this.isCmsHeadlessApiEnabled) {
      // Nobody is asked to consent to the policy while reading it, not even just before it is drawn.
      const authorization = inject(AuthorizationService);
      authorization.disableGdprModal();
      inject(DestroyRef).onDestroy(() => authorization.enableGdprModal());
    }
  }
}
