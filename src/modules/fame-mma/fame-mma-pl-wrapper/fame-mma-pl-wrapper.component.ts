/*
 * Chooses by an environment flag between two components for the fight event: a page with a fixed
 * note, or the page that asks CmsService for the texts.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { FameMMAPLPageComponent } from './fame-mma-pl-page.component';
import { HeadlessLandingsFameMMAPLPageComponent } from './headless-landings-fame-mma-pl-page.component';

/** The fight event, where this edition has its texts. */
@Component({
  selector: 'fame-mma-pl-wrapper',
  imports: [FameMMAPLPageComponent, HeadlessLandingsFameMMAPLPageComponent],
  template: `
    @if (isCmsHeadlessApiEnabled) {
      <headless-landings-fame-mma-pl-page />
    } @else {
      <app-fame-mma-page-pl />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FameMMAPLWrapperComponent {
  /**
   * A plain copy taken at creation, so the choice stays for the component's life.
   */
  protected readonly isCmsHeadlessApiEnabled = inject(EnvironmentHelper).environment.cmsHeadlessApiEnabled;
}
