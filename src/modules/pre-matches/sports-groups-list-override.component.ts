import { ChangeDetectionStrategy, Component } from '@angular/core';
import { environment } from '@environments';
import { SportsGroupsGridViewComponent } from '@modules/sports-groups-container/grid/sports-groups-grid-view.component';

/** The sports, and the pages of a sport and of a region. */
@Component({
  selector: 'sports-groups-overrided',
  imports: [SportsGroupsGridViewComponent],
  template: `
    @if (isApi2Enabled) {
      <sports-groups-grid-view />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SportsGroupsListOverrideComponent {
  protected readonly isApi2Enabled = environment.api2Enabled;
}
