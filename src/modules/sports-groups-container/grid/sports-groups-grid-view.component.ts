import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/** One level of the sports tree. */
@Component({
  selector: 'sports-groups-grid-view',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SportsGroupsGridViewComponent {
  readonly liveMode = input(false);
}
