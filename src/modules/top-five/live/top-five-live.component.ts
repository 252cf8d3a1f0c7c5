import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { TopFiveLiveContainerComponent } from './top-five-live-container.component';

/** The home page's live matches. */
@Component({
  selector: 'top-five-live',
  imports: [TopFiveLiveContainerComponent],
  template: `
    @if (isApi2Enabled) {
      <top-five-live-container />
    }
  `,
  styles: ':host { display: block; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TopFiveLiveComponent {
  protected readonly isApi2Enabled = inject(EnvironmentHelper).environment.api2Enabled;
}
