/*
 * Chooses by an environment flag which list of popular matches to create, and passes on to it
 * whether it is shown.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { LateSportMatchesComponent } from '../first-generation/late-sport-matches.component';
import { TopFivePromotedContainerComponent } from './top-five-promoted-container.component';

/** The home page's popular matches. */
@Component({
  selector: 'top-five',
  imports: [LateSportMatchesComponent, TopFivePromotedContainerComponent],
  template: `
    @if (isApi2Enabled) {
      <top-five-promoted-container [isShown]="isShown()" />
    } @else {
      <late-sport-matches kind="TopFive" [isShown]="isShown()" />
    }
  `,
  styles: ':host { display: block; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TopFiveComponent {
  /**
   * Hiding does not remove the list; the flag reaches the chosen child as an input, so its state
   * survives.
   */
  readonly isShown = input(true);

  protected readonly isApi2Enabled = inject(EnvironmentHelper).environment.api2Enabled;
}
