import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { CodeFailedComponent } from '@modules/core/loading/code-failed.component';
import { SportMatchesComponent } from '../first-generation/sport-matches.component';
import { sportMatchesCode } from '../sport-matches-code';

/** The matches that start soon, in the first generation of the offer. */
@Component({
  selector: 'soon-pre',
  imports: [CodeFailedComponent, SportMatchesComponent],
  template: `
    @defer (when listCode.load()) {
      <sport-matches kind="SoonPre" [isShown]="isShown()" />
    } @placeholder {
      <code-failed [code]="listCode" />
    }
  `,
  styles: ':host { display: block; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SoonPreComponent {
  protected readonly listCode = sportMatchesCode;
  readonly isShown = input(true);
}
