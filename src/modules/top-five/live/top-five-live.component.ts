/*
 * Chooses between two lists of live matches by an environment flag, and creates just the chosen
 * one, so the other starts no requests. The start screen is told to wait under the same widget
 * name that the newer list later announces itself with.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { awaitBySplash } from '@modules/splash-loader/announce-to-splash';
import { LateSportMatchesComponent } from '../first-generation/late-sport-matches.component';
import { TopFiveLiveContainerComponent } from './top-five-live-container.component';

/** The home page's live matches. */
@Component({
  selector: 'top-five-live',
  imports: [LateSportMatchesComponent, TopFiveLiveContainerComponent],
  template: `
    @if (isApi2Enabled) {
      <top-five-live-container />
    } @else {
      <late-sport-matches kind="TopFiveLive" />
    }
  `,
  styles: ':host { display: block; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TopFiveLiveComponent {
  /**
   * Read once at creation; a later change of the flag would not switch the list.
   */
  protected readonly isApi2Enabled = inject(EnvironmentHelper).environment.api2Enabled;

  constructor() {
    // The start screen waits for the code of the list, too.
    awaitBySplash('TopFiveLive');
  }
}
