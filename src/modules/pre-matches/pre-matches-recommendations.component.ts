import { ChangeDetectionStrategy, Component } from '@angular/core';

/** Everything that the operator recommends, group by group. */
@Component({
  selector: 'pre-matches-recommendations',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PreMatchesRecommendationsComponent {}
