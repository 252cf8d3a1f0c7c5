import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { VisualizationType } from '@modules/shared/enums/visualization-type.enum';
import { Match } from '@modules/shared/models/match';

/** The head of a first-generation match page: who plays, how it stands, and what can be watched. */
@Component({
  selector: 'scoreboard',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ScoreboardComponent {
  /** A new record for each change, the score and the clock included. */
  readonly match = input.required<Match>();
  /** What the page shows of the match. */
  readonly selectedVisualizationType = input<VisualizationType>();
  /** The picture with the statistics can't be shown. */
  readonly isStatscoreError = input(false);
  /** Off while a picture tells who plays. */
  readonly showParticipants = input(true);
  readonly forceHideScoreboardStats = input(false);

  /** The user wants to see it, or, when it is shown already, to see it no more. */
  readonly onSelectedVisualizationType = output<VisualizationType>();
}
