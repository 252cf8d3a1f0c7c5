import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Match } from '@modules/shared/models/match';
import { Stats } from '@modules/shared/models/stats';
import { EsportService } from '@modules/shared/services/page/esport.service';
import { StatsTableComponent } from '@modules/shared/stats-table/stats-table.component';
import { catchError, EMPTY } from 'rxjs';
import { statsTableOf } from './classic-stats-table-of';

/** The figures of a live first-generation match, period by period or in the way of its sport. */
@Component({
  selector: 'scoreboard-stats',
  imports: [StatsTableComponent],
  template: `<stats-table [table]="table()" [participants]="match().participants" [activeSide]="activeSide()" />`,
  styles: ':host { display: block; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ScoreboardStatsComponent {
  readonly match = input.required<Match>();
  readonly stats = input.required<Stats>();

  private readonly esports = toSignal(
    inject(EsportService)
      .getDisciplinesIds()
      .pipe(catchError(() => EMPTY)),
    { initialValue: [] as readonly number[] },
  );

  protected readonly table = computed(() => statsTableOf(this.match().sportsGroups, this.stats()));
  /** In e-sport nobody has the ball. */
  protected readonly activeSide = computed(() => {
    const [sport] = this.match().sportsGroups;
    return sport?.label === 'tennis' || (sport && this.esports().includes(sport.id)) ? null : this.stats().side;
  });
}
