import { ChangeDetectionStrategy, Component } from '@angular/core';

/** The recommended leagues of all sports, on the section's first page. */
@Component({
  selector: 'sports-groups-grid-view-recommendations',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SportsGroupsGridViewRecommendationsComponent {}
