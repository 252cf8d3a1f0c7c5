/*
 * Chooses between the headless landing and the plain text page by one environment flag. The branch
 * that is not chosen is never created, so its content is not requested.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { HeadlessLandingsHowToPlayComponent } from './headless-landings-how-to-play.component';
import { HowToPlayPageComponent } from './how-to-play-page.component';

/** How betting works, from the content service that this edition has. */
@Component({
  selector: 'how-to-play-wrapper',
  imports: [HeadlessLandingsHowToPlayComponent, HowToPlayPageComponent],
  template: `
    @if (isCmsHeadlessApiEnabled) {
      <headless-landings-how-to-play />
    } @else {
      <how-to-play-page />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HowToPlayWrapperComponent {
  /**
   * Read once at creation: a later change of the flag would not swap the page.
   */
  protected readonly isCmsHeadlessApiEnabled = inject(EnvironmentHelper).environment.cmsHeadlessApiEnabled;
}
