import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  input,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MatchSwiperInfoModalComponent } from '@modules/match-swiper-info-modal/match-swiper-info-modal.component';
import { provideMatchesEngine } from '@modules/matches-container/engine/provide-matches-engine';
import { MarketsDescUpdater } from '@modules/matches-container/updaters/markets-desc-updater';
import { PlayerBetsEventWidgetComponent } from '@modules/player-bets/player-bets-event-widget.component';
import { PlayerBetsService } from '@modules/player-bets/player-bets.service';
import { SeoMatchExtraComponent } from '@modules/seo-match-extra/seo-match-extra.component';
import { ComponentsInViewService } from '@modules/shared/services/page/components-in-view.service';
import { MatchDetailsStorage } from '@modules/shared/services/page/match-details-storage.service';
import { MatchDetailsNotFoundHandler } from './match-details-not-found-handler';
import { MatchDetailsUpdater } from './match-details-updater';
import { MatchHeadComponent } from './match-head/match-head.component';
import { MatchLoadingComponent } from './match-loading.component';
import { MatchMarketsViewComponent } from './match-markets-view/match-markets-view.component';
import { isMovedSideways } from './moved-sideways';
import { followShownMatch } from './shown-match';
import { MatchDetailsHelper } from './widgets/match-details-helper';
import { MatchDetailsSwiperControl } from './widgets/match-details-swiper-control.service';
import { MatchDetailsTvController } from './widgets/match-details-tv-controller.service';
import { MatchDetailsUiHandler } from './widgets/match-details-ui-handler';
import { SelectedVisualizationHelper } from './widgets/selected-visualization-helper';

/** For so long is the animation away after a swipe. */
const ANIMATION_PAUSE = 200;

/** The page of one match: its score, what can be watched of it, and all its markets. */
@Component({
  selector: 'match-details',
  imports: [
    MatchHeadComponent,
    MatchLoadingComponent,
    MatchMarketsViewComponent,
    MatchSwiperInfoModalComponent,
    PlayerBetsEventWidgetComponent,
    SeoMatchExtraComponent,
  ],
  templateUrl: './match-details.component.html',
  styleUrl: './match-details.component.scss',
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

  private readonly updater = inject(MatchDetailsUpdater);
  private readonly playerBets = inject(PlayerBetsService);
  private readonly swiper = inject(MatchDetailsSwiperControl);
  private readonly marketsView = viewChild(MatchMarketsViewComponent);

  protected readonly shown = followShownMatch({ ofFirst: inject(MatchDetailsTvController).setMatchChanged() });
  protected readonly matches = computed(() => {
    const match = this.shown.match();
    return match ? [match] : [];
  });
  protected readonly isAnimationOn = signal(true);

  constructor() {
    const { isMatchDetails$ } = inject(ComponentsInViewService);
    const uiHandler = inject(MatchDetailsUiHandler);
    const storage = inject(MatchDetailsStorage);

    isMatchDetails$.next(true);
    inject(MarketsDescUpdater).init();
    this.updater.init();
    inject(SelectedVisualizationHelper)
      .getSelectedVisualizationType(this.shown.match$)
      .pipe(takeUntilDestroyed())
      .subscribe((type) => uiHandler.toggleOnShowTvTwitch(type));
    inject(MatchDetailsNotFoundHandler).init();
    this.swiper.init(this.shown.match$.pipe(takeUntilDestroyed()));
    inject(DestroyRef).onDestroy(() => {
      this.playerBets.setPlayerBetsActive(false);
      isMatchDetails$.next(false);
      storage.cleanup();
    });
  }

  protected navNextMatch(next: boolean, gesture: Pick<Event, 'target'>): void {
    const matchId = this.shown.matchId();
    if (!matchId || isMovedSideways(gesture.target)) {
      return;
    }
    this.isAnimationOn.set(false);
    setTimeout(() => this.isAnimationOn.set(true), ANIMATION_PAUSE);
    this.swiper.navNextMatch(matchId, next, gesture, [
      this.marketsView()?.betBoosterWidgetContainerRef()?.nativeElement,
    ]);
  }
}
