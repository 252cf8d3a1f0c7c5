import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { CodeFailedComponent } from '@modules/core/loading/code-failed.component';
import { awaitBySplash } from '@modules/splash-loader/announce-to-splash';
import { SportMatchesComponent } from '../first-generation/sport-matches.component';
import { sportMatchesCode } from '../sport-matches-code';
import { TopFiveLiveContainerComponent } from './top-five-live-container.component';

/** The home page's live matches. */
@Component({
  selector: 'top-five-live',
  imports: [CodeFailedComponent, SportMatchesComponent, TopFiveLiveContainerComponent],
  template: `
    @if (isApi2Enabled) {
      <top-five-live-container />
    } @else {
      @defer (when listCode.load()) {
        <sport-matches kind="TopFiveLive" />
      } @placeholder {
        <code-failed [code]="listCode" />
      }
    }
  `,
  styles: ':host { display: block; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TopFiveLiveComponent {
  protected readonly listCode = sportMatchesCode;
  protected readonly isApi2Enabled = inject(EnvironmentHelper).environment.api2Enabled;

  constructor() {
    // The start screen waits for the code of the list, too.
    awaitBySplash('TopFiveLive');
  }
}
