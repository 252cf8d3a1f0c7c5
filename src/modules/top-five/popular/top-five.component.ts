import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { CodeFailedComponent } from '@modules/shared/load-failed/code-failed.component';
import { SportMatchesComponent } from '../first-generation/sport-matches.component';
import { TopFivePromotedContainerComponent } from './top-five-promoted-container.component';

/** The home page's popular matches. */
@Component({
  selector: 'top-five',
  imports: [CodeFailedComponent, SportMatchesComponent, TopFivePromotedContainerComponent],
  template: `
    @if (isApi2Enabled) {
      <top-five-promoted-container [isShown]="isShown()" />
    } @else {
      @defer (on immediate) {
        <sport-matches kind="TopFive" [isShown]="isShown()" />
      } @error {
        <code-failed />
      }
    }
  `,
  styles: ':host { display: block; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TopFiveComponent {
  readonly isShown = input(true);

  protected readonly isApi2Enabled = inject(EnvironmentHelper).environment.api2Enabled;
}
