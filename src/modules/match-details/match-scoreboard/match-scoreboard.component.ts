import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { MatchStatsApi2 } from '@modules/shared/models/match-stats-api2';
import { MatchInfoComponent } from './match-info.component';

/**
 * The head of a match page: who plays, and how it stands. Its hosts fill the bar above with what is marked
 * `buttons-content`, and the place below with `stats-table-content`.
 */
@Component({
  selector: 'match-scoreboard',
  imports: [MatchInfoComponent],
  templateUrl: './match-scoreboard.component.html',
  host: { class: 'scorebox', '[class.is-live]': 'match().state.isLive' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MatchScoreboardComponent {
  readonly match = input.required<MatchApi2>();
  /** The latest record of the match. */
  readonly matchSocket = input<MatchApi2>();
  readonly matchStatsSocket = input<MatchStatsApi2>();
  readonly infoActive = input(false);
  /** Off while a picture tells who plays. */
  readonly showParticipants = input(true);

  protected readonly hasInfo = computed(() => !!this.matchStatsSocket()?.info || !!this.matchSocket()?.info);
  protected readonly score = computed(() => {
    const stats = this.matchStatsSocket();
    return stats && this.match().state.isLive ? `${stats.scoreHome} - ${stats.scoreAway}` : 'vs';
  });
}
