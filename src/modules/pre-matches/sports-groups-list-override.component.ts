import { ChangeDetectionStrategy, Component } from '@angular/core';
import { environment } from '@environments';
import { CodeFailedComponent } from '@modules/shared/load-failed/code-failed.component';
import { SportsGroupsGridViewComponent } from '@modules/sports-groups-container/grid/sports-groups-grid-view.component';
import { SportsGroupsListComponent } from '@modules/sports-groups-list/sports-groups-list.component';

/** The sports, and the pages of a sport and of a region. */
@Component({
  selector: 'sports-groups-overrided',
  imports: [CodeFailedComponent, SportsGroupsGridViewComponent, SportsGroupsListComponent],
  template: `
    @if (isApi2Enabled) {
      <sports-groups-grid-view />
    } @else {
      @defer (on immediate) {
        <sports-groups-list />
      } @error {
        <code-failed />
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SportsGroupsListOverrideComponent {
  protected readonly isApi2Enabled = environment.api2Enabled;
}
