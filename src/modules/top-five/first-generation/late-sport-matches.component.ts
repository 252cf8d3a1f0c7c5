import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { CodeFailedComponent } from '@modules/core/loading/code-failed.component';
import { sportMatchesCode } from '../sport-matches-code';
import { SportMatchesComponent } from './sport-matches.component';

/** A list of the home page in the first generation of the offer, whose code comes after the page's own. */
@Component({
  selector: 'late-sport-matches',
  imports: [CodeFailedComponent, SportMatchesComponent],
  template: `
    @defer (when listCode.load()) {
      <sport-matches [kind]="kind()" [isShown]="isShown()" />
    } @placeholder {
      <code-failed [code]="listCode" />
    }
  `,
  styles: ':host { display: block; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LateSportMatchesComponent {
  readonly kind = input.required<'TopFiveLive' | 'SoonPre' | 'TopFive'>();
  readonly isShown = input(true);

  protected readonly listCode = sportMatchesCode;
}
