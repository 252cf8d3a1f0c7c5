import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { Participants } from '@modules/shared/models/participants';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { StatsTable } from './stats-table';

/** The live figures of both sides of a match. */
@Component({
  selector: 'stats-table',
  imports: [ZvkIconComponent],
  templateUrl: './stats-table.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StatsTableComponent {
  readonly table = input.required<StatsTable>();
  readonly participants = input.required<Participants>();
  /** Serves or has the ball: 1 for the home side, 2 for the other one. */
  readonly activeSide = input<number | null>();
}
