import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { provideMatchesEngine } from '@modules/matches-container/engine/provide-matches-engine';
import { MatchesDataSelectors } from '@modules/matches-container/selectors/matches-data-selectors';
import { MarketsDescUpdater } from '@modules/matches-container/updaters/markets-desc-updater';
import { PlayerBetsService } from '@modules/player-bets/player-bets.service';
import { LoadStateComponent } from '@modules/shared/load-failed/load-state.component';
import { distinctUntilChanged, shareReplay } from 'rxjs';
import { MatchDetailsNotFoundHandler } from './match-details-not-found-handler';
import { MatchDetailsStorage } from './match-details-storage.service';
import { MatchDetailsUpdater } from './match-details-updater';
import { MatchMarketsViewComponent } from './match-markets-view/match-markets-view.component';
import { MatchScoreboardComponent } from './match-scoreboard/match-scoreboard.component';
import { MatchDetailsHelper } from './widgets/match-details-helper';
import { MatchDetailsTvController } from './widgets/match-details-tv-controller.service';
import { MatchDetailsUiHandler } from './widgets/match-details-ui-handler';
import { SelectedVisualizationHelper } from './widgets/selected-visualization-helper';

/** The page of one match: its score, what can be watched of it, and all its markets. */
@Component({
  selector: 'match-details',
  imports: [LoadStateComponent, MatchMarketsViewComponent, MatchScoreboardComponent],
  templateUrl: './match-details.component.html',
  providers: [
    provideMatchesEngine({ withoutPrimaryColumns: true }),
    MarketsDescUpdater,
    MatchDetailsUpdater,
    MatchDetailsNotFoundHandler,
    MatchDetailsHelper,
    SelectedVisualizationHelper,
    MatchDetailsUiHandler,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MatchDetailsComponent {
  /** The host shows the match without its markets. */
  readonly hideMarkets = input(false);

  private readonly selectors = inject(MatchesDataSelectors);
  private readonly updater = inject(MatchDetailsUpdater);
  private readonly playerBets = inject(PlayerBetsService);

  /** The first record of each match: what was true of it when its page opened. */
  private readonly match$ = this.selectors.getFirstMatch().pipe(
    distinctUntilChanged((a, b) => a.id === b.id),
    inject(MatchDetailsStorage).setMatch(),
    inject(MatchDetailsTvController).setMatchChanged(),
    shareReplay(1),
  );
  private readonly matchId = toSignal(this.updater.matchId$);
  private readonly loadedMatch = toSignal(this.match$);
  private readonly latestMatch = toSignal(this.selectors.getFirstMatchSocket());
  private readonly latestStats = toSignal(this.selectors.getFirstMatchStatsSocket());

  protected readonly match = computed(() => {
    const match = this.loadedMatch();
    return match?.id === this.matchId() ? match : undefined;
  });
  protected readonly matchSocket = computed(() => {
    const match = this.latestMatch();
    return match?.id === this.match()?.id ? match : undefined;
  });
  protected readonly matchStats = computed(() => {
    const stats = this.latestStats();
    return stats?.matchId === this.match()?.id ? stats : undefined;
  });
  protected readonly markets = toSignal(this.match$.pipe(this.selectors.selectMarketsForMatch()), { initialValue: [] });
  protected readonly isPlayerBetsActive = toSignal(this.playerBets.isMatchPlayerBetsActive$, { requireSync: true });

  constructor() {
    inject(MarketsDescUpdater).init();
    this.updater.init();
    inject(MatchDetailsNotFoundHandler).init();
  }
}
