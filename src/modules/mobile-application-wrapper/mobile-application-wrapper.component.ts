/*
 * Picks one of two pages about the app by a flag of the environment: the headless landing where
 * the headless content service is enabled, the older-style page component otherwise. It passes
 * nothing to either of them, so each loads what it needs by itself.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { AppDownloadMobileAppPageComponent } from './app-download-mobile-app-page.component';
import { HeadlessLandingsMobileApplicationComponent } from './headless-landing/headless-landings-mobile-application.component';

/** Offers the app itself, from the content service that this edition has. */
@Component({
  selector: 'mobile-application-wrapper',
  imports: [AppDownloadMobileAppPageComponent, HeadlessLandingsMobileApplicationComponent],
  template: `
    @if (isCmsHeadlessApiEnabled) {
      <headless-landings-mobile-application />
    } @else {
      <app-download-mobile-app-page />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MobileApplicationWrapperComponent {
  /**
   * Read once at creation: the choice stays the same while the component lives.
   */
  protected readonly isCmsHeadlessApiEnabled = inject(EnvironmentHelper).environment.cmsHeadlessApiEnabled;
}
