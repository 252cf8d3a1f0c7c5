import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { CodeFailedComponent } from '@modules/shared/load-failed/code-failed.component';
import { SportMatchesComponent } from '../first-generation/sport-matches.component';

/** The matches that start soon, in the first generation of the offer. */
@Component({
  selector: 'soon-pre',
  imports: [CodeFailedComponent, SportMatchesComponent],
  template: `
    @defer (on immediate) {
      <sport-matches kind="SoonPre" [isShown]="isShown()" />
    } @error {
      <code-failed />
    }
  `,
  styles: ':host { display: block; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SoonPreComponent {
  readonly isShown = input(true);
}
