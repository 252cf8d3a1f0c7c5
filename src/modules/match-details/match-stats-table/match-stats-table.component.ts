/*
 * Draws the statistics table that fits the match's sport and marks the serving side. The layout is
 * chosen by the label of the match's discipline, the numbers come from the statistics.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { MatchStatsApi2 } from '@modules/shared/models/match-stats-api2';
import { StatsTableComponent } from '@modules/shared/stats-table/stats-table.component';
import { statsTableOf } from './stats-table-of';

/** The live statistics of a match, in the way of its sport. */
@Component({
  selector: 'match-stats-table',
  imports: [StatsTableComponent],
  template: `
    @if (table(); as table) {
      <stats-table [table]="table" [participants]="match().participants" [activeSide]="stats()?.server" />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MatchStatsTableComponent {
  readonly match = input.required<MatchApi2>();
  readonly stats = input<MatchStatsApi2>();

  protected readonly table = computed(() => {
    const stats = this.stats();
    // There is no table without statistics or a score, nor for a sport whose layout gives
    // undefined; the template then draws nothing.
    return stats?.score ? statsTableOf(this.match().discipline.label, stats) : undefined;
  });
}
