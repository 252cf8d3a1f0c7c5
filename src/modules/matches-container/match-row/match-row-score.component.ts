import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { MatchStatsApi2 } from '@modules/shared/models/match-stats-api2';

/** The score of a live match, home above away. */
@Component({
  selector: 'match-row-score',
  template: `
    <div class="single-game-score__col is-primary">
      <span class="single-game-score__value">{{ matchStatsSocket()?.scoreHome }}</span>
      <span class="single-game-score__value">{{ matchStatsSocket()?.scoreAway }}</span>
    </div>
  `,
  styleUrl: './match-row-score.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MatchRowScoreComponent {
  readonly matchStatsSocket = input<Pick<MatchStatsApi2, 'scoreHome' | 'scoreAway'>>();
  /** Set by some lists; it changes nothing. */
  readonly match = input<MatchApi2>();
}
