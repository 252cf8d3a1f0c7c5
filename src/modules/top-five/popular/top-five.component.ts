import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { CodeFailedComponent } from '@modules/core/loading/code-failed.component';
import { SportMatchesComponent } from '../first-generation/sport-matches.component';
import { sportMatchesCode } from '../sport-matches-code';
import { TopFivePromotedContainerComponent } from './top-five-promoted-container.component';

/** The home page's popular matches. */
@Component({
  selector: 'top-five',
  imports: [CodeFailedComponent, SportMatchesComponent, TopFivePromotedContainerComponent],
  template: `
    @if (isApi2Enabled) {
      <top-five-promoted-container [isShown]="isShown()" />
    } @else {
      @defer (when listCode.load()) {
        <sport-matches kind="TopFive" [isShown]="isShown()" />
      } @placeholder {
        <code-failed [code]="listCode" />
      }
    }
  `,
  styles: ':host { display: block; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TopFiveComponent {
  protected readonly listCode = sportMatchesCode;
  readonly isShown = input(true);

  protected readonly isApi2Enabled = inject(EnvironmentHelper).environment.api2Enabled;
}
