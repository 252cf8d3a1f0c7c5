import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { HeadlessLandingsVanaramaLeagueComponent } from './headless-landings-vanarama-league.component';
import { LpVanaramaPageComponent } from './lp-vanarama-page.component';

/** The football league, where this edition has its texts. */
@Component({
  selector: 'vanarama-league-wrapper',
  imports: [HeadlessLandingsVanaramaLeagueComponent, LpVanaramaPageComponent],
  template: `
    @if (isCmsHeadlessApiEnabled) {
      <headless-landings-vanarama-league />
    } @else {
      <lp-vanarama-page />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VanaramaLeagueWrapperComponent {
  protected readonly isCmsHeadlessApiEnabled = inject(EnvironmentHelper).environment.cmsHeadlessApiEnabled;
}
