import { ChangeDetectionStrategy, Component, DestroyRef, inject } from '@angular/core';
import { MatchDetailsNotFoundHandler } from '@modules/match-details/match-details-not-found-handler';
import { MatchDetailsUpdater } from '@modules/match-details/match-details-updater';
import { MatchLoadingComponent } from '@modules/match-details/match-loading.component';
import { MatchMarketsViewComponent } from '@modules/match-details/match-markets-view/match-markets-view.component';
import { MatchScoreboardComponent } from '@modules/match-details/match-scoreboard/match-scoreboard.component';
import { MatchStatsTableComponent } from '@modules/match-details/match-stats-table/match-stats-table.component';
import { followShownMatch } from '@modules/match-details/shown-match';
import { MatchDetailsHelper } from '@modules/match-details/widgets/match-details-helper';
import { MatchDetailsUiHandler } from '@modules/match-details/widgets/match-details-ui-handler';
import { SelectedVisualizationHelper } from '@modules/match-details/widgets/selected-visualization-helper';
import { provideMatchesEngine } from '@modules/matches-container/engine/provide-matches-engine';
import { MarketsDescUpdater } from '@modules/matches-container/updaters/markets-desc-updater';
import { PlayerBetsEventWidgetComponent } from '@modules/player-bets/player-bets-event-widget.component';
import { PlayerBetsService } from '@modules/player-bets/player-bets.service';
import { IconToggleComponent } from '@modules/shared/icon-toggle/icon-toggle.component';
import { MatchClockComponent } from '@modules/shared/match-labels/match-clock.component';
import { DateFormatPipe } from '@modules/shared/pipes/date-format.pipe';
import { ComponentsInViewService } from '@modules/shared/services/page/components-in-view.service';
import { MatchDetailsStorage } from '@modules/shared/services/page/match-details-storage.service';
import { MatchDetailsTerminalController } from './match-details-terminal-controller';

/** The page of one match on a shop's machine. What can be watched of it shows on the second screen. */
@Component({
  selector: 'match-details-terminal',
  imports: [
    DateFormatPipe,
    IconToggleComponent,
    MatchClockComponent,
    MatchLoadingComponent,
    MatchMarketsViewComponent,
    MatchScoreboardComponent,
    MatchStatsTableComponent,
    PlayerBetsEventWidgetComponent,
  ],
  templateUrl: './match-details-terminal.component.html',
  styleUrl: '../../match-details/match-details.component.scss',
  providers: [
    provideMatchesEngine({ withoutPrimaryColumns: true }),
    MarketsDescUpdater,
    MatchDetailsUpdater,
    MatchDetailsNotFoundHandler,
    MatchDetailsTerminalController,
    MatchDetailsHelper,
    SelectedVisualizationHelper,
    MatchDetailsUiHandler,
  ],
  // The handler's fields change in place.
  changeDetection: ChangeDetectionStrategy.Default,
})
export class MatchDetailsTerminalComponent {
  private readonly updater = inject(MatchDetailsUpdater);
  private readonly playerBets = inject(PlayerBetsService);
  protected readonly uiHandler = inject(MatchDetailsUiHandler);

  protected readonly shown = followShownMatch({
    ofEach: inject(MatchDetailsTerminalController).setVisuOnTopDisplay(),
  });

  constructor() {
    const { isMatchDetails$ } = inject(ComponentsInViewService);
    const storage = inject(MatchDetailsStorage);
    isMatchDetails$.next(true);
    this.playerBets.setPlayerBetsActive(false);
    inject(MarketsDescUpdater).init();
    this.updater.init();
    inject(MatchDetailsNotFoundHandler).init();
    inject(DestroyRef).onDestroy(() => {
      this.playerBets.setPlayerBetsActive(false);
      isMatchDetails$.next(false);
      storage.cleanup();
    });
  }
}
