import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { LateSportMatchesComponent } from '../first-generation/late-sport-matches.component';

/** The matches that start soon, in the first generation of the offer. */
@Component({
  selector: 'soon-pre',
  imports: [LateSportMatchesComponent],
  template: ` <late-sport-matches kind="SoonPre" [isShown]="isShown()" /> `,
  styles: ':host { display: block; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SoonPreComponent {
  readonly isShown = input(true);
}
