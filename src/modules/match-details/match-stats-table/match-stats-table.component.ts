import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { MatchStatsApi2 } from '@modules/shared/models/match-stats-api2';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { statsTableOf } from './stats-table';

/** The live statistics of a match, in the way of its sport. */
@Component({
  selector: 'match-stats-table',
  imports: [ZvkIconComponent],
  templateUrl: './match-stats-table.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MatchStatsTableComponent {
  readonly match = input.required<MatchApi2>();
  readonly stats = input<MatchStatsApi2>();

  protected readonly shots = computed(() => {
    const stats = this.stats();
    return stats?.score && this.match().discipline.label === 'basketball-shots' ? stats : undefined;
  });
  protected readonly table = computed(() => {
    const stats = this.stats();
    return stats?.score ? statsTableOf(this.match().discipline.label, stats) : undefined;
  });
  protected readonly names = computed(() => {
    const { home, away } = this.match().participants;
    return [home, away];
  });
  protected readonly shotsHead = ['1', '2', '3', '4', '5', '6', '7', '8', '9', '10'];
}
