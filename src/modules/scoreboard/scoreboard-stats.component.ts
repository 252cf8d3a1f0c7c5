import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { Match } from '@modules/shared/models/match';
import { Stats } from '@modules/shared/models/stats';

/** The figures of a live first-generation match, period by period or in the way of its sport. */
@Component({
  selector: 'scoreboard-stats',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ScoreboardStatsComponent {
  readonly match = input.required<Match>();
  readonly stats = input.required<Stats>();
}
