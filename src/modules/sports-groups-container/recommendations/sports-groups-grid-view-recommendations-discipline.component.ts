import { ChangeDetectionStrategy, Component } from '@angular/core';

/** The recommended leagues of one sport, on its page. */
@Component({
  selector: 'sports-groups-grid-view-recommendations-discipline',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SportsGroupsGridViewRecommendationsDisciplineComponent {}
