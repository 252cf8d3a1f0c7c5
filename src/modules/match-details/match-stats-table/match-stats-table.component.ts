import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { MatchStatsApi2 } from '@modules/shared/models/match-stats-api2';

@Component({
  selector: 'match-stats-table',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MatchStatsTableComponent {
  readonly match = input.required<MatchApi2>();
  readonly stats = input<MatchStatsApi2>();
}
