import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { MatchesDataSelectors } from '@modules/matches-container/selectors/matches-data-selectors';
import { VisualizationType } from '@modules/shared/enums/visualization-type.enum';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { MatchStatsApi2 } from '@modules/shared/models/match-stats-api2';
import { ModalOutletService } from '@modules/shared/services/navigation/modal-outlet.service';
import { take } from 'rxjs';
import { MatchScoreboardComponent } from '../match-scoreboard/match-scoreboard.component';
import { MatchStatsTableComponent } from '../match-stats-table/match-stats-table.component';
import { MatchDetailsUiHandler } from '../widgets/match-details-ui-handler';
import { EsportsHeadComponent } from './esports-head.component';
import { MatchActionsComponent } from './match-actions.component';
import { MatchBroadcastComponent } from './match-broadcast.component';
import { MatchPictures } from './match-pictures';

/** What stands above the markets of a match: the score, and what can be watched. */
@Component({
  selector: 'match-head',
  imports: [
    EsportsHeadComponent,
    MatchActionsComponent,
    MatchBroadcastComponent,
    MatchScoreboardComponent,
    MatchStatsTableComponent,
  ],
  templateUrl: './match-head.component.html',
  providers: [MatchPictures],
  changeDetection: ChangeDetectionStrategy.Default,
})
export class MatchHeadComponent {
  readonly match = input.required<MatchApi2>();
  /** The latest record of the match. */
  readonly matchSocket = input<MatchApi2>();
  readonly matchStats = input<MatchStatsApi2>();
  /** Off for a moment after each swipe: the animation begins anew. */
  readonly isAnimationOn = input(true);

  private readonly selectors = inject(MatchesDataSelectors);
  private readonly modalOutlet = inject(ModalOutletService);

  protected readonly pictures = inject(MatchPictures);
  protected readonly uiHandler = inject(MatchDetailsUiHandler);

  protected readonly showParticipants = computed(
    () => !this.pictures.coversScore() || this.pictures.hasStatisticsFailed(),
  );
  protected readonly showStatistics = computed(() => {
    switch (this.match().state.isLive ? this.pictures.selected() : undefined) {
      case VisualizationType.none:
      case VisualizationType.bcVizu:
        return true;
      case VisualizationType.statscore:
        return !this.pictures.hasStatistics() || this.pictures.hasStatisticsFailed();
      default:
        return false;
    }
  });

  protected askForBrowser(): void {
    this.selectors
      .getMatchLink(this.match())
      .pipe(take(1))
      .subscribe((externalUrlForMatch) => {
        void this.modalOutlet.open('confirm-open-match-in-browser', { queryParams: { externalUrlForMatch } });
      });
  }
}
