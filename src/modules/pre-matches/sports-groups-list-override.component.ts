/*
 * Shows the sports either as a grid or as a list, by the edition's `api2Enabled`. The list's code
 * loads late, and until it is there the placeholder holds a component that is given the same
 * loader. The routes use this one component for several levels, and it reads no id itself.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { environment } from '@environments';
import { CodeFailedComponent } from '@modules/core/loading/code-failed.component';
import { LateCode } from '@modules/core/loading/late-code';
import { SportsGroupsGridViewComponent } from '@modules/sports-groups-container/grid/sports-groups-grid-view.component';
import { SportsGroupsListComponent } from '@modules/sports-groups-list/sports-groups-list.component';

/**
 * Shared by all instances, so going from a sport to a region does not start with a new loader.
 */
const listCode = new LateCode(() => import('@modules/sports-groups-list/sports-groups-list.component'));

/** The sports, and the pages of a sport and of a region. */
@Component({
  selector: 'sports-groups-overrided',
  imports: [CodeFailedComponent, SportsGroupsGridViewComponent, SportsGroupsListComponent],
  template: `
    @if (isApi2Enabled) {
      <sports-groups-grid-view />
    } @else {
      @defer (when listCode.load()) {
        <sports-groups-list />
      } @placeholder {
        <code-failed [code]="listCode" />
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SportsGroupsListOverrideComponent {
  protected readonly listCode = listCode;
  /**
   * Read once, as the flag belongs to the build's environment and is not expected to change while
   * the app runs.
   */
  protected readonly isApi2Enabled = environment.api2Enabled;
}
