import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { LoadStateComponent } from '@modules/core/loading/load-state.component';
import { HlsVideoComponent } from '@modules/hls-video/hls-video.component';
import { MatchDetailsUpdater } from '@modules/match-details/match-details-updater';
import { followMatchOfAddress } from '@modules/match-details/shown-match';
import { MatchDetailsHelper } from '@modules/match-details/widgets/match-details-helper';
import { provideMatchesEngine } from '@modules/matches-container/engine/provide-matches-engine';
import { DataStorage } from '@modules/matches-container/updaters/data-storage';
import { MarketsDescUpdater } from '@modules/matches-container/updaters/markets-desc-updater';
import { SafeUrlPipe } from '@modules/shared/pipes/safe-url.pipe';
import { BgVideoStreamDirective } from '@modules/shared/widgets/bg-video-stream.directive';
import { UserQueries } from '@modules/shared/user/user-queries';
import { StreamScreenService } from '@modules/visualizations/stream-screen.service';
import { combineLatest, distinctUntilChanged, skip, startWith, switchMap, tap } from 'rxjs';
import { MatchDetailsWatchAndBetSwiperControl } from './match-details-watch-and-bet-swiper-control';
import { MissingStreamComponent } from './missing-stream.component';
import { WatchAndBetFrameComponent } from './watch-and-bet-frame.component';
import { WatchAndBetMarketViewComponent } from './watch-and-bet-market-view.component';
import { WatchAndBetViewHelper } from './watch-and-bet-view-helper.service';
import { WatchAndBetViewUiHandler } from './watch-and-bet-view-ui-handler';

/** What plays the streams of each provider. */
const PLAYERS: ReadonlyMap<string | undefined, 'provider' | 'video' | 'frame'> = new Map([
  ['bg', 'provider'],
  ['bc', 'video'],
  ['br', 'video'],
  ['twitch', 'frame'],
  ['youtube', 'frame'],
]);

/** The stream of a live match over the whole screen. Its markets, and the keypad for one pick, stand beside the picture. */
@Component({
  selector: 'watch-and-bet-view-v2',
  imports: [
    BgVideoStreamDirective,
    HlsVideoComponent,
    LoadStateComponent,
    MissingStreamComponent,
    SafeUrlPipe,
    WatchAndBetFrameComponent,
    WatchAndBetMarketViewComponent,
  ],
  templateUrl: './watch-and-bet-view-v2.component.html',
  providers: [
    provideMatchesEngine({ withoutPrimaryColumns: true }),
    MarketsDescUpdater,
    MatchDetailsUpdater,
    MatchDetailsHelper,
    WatchAndBetViewUiHandler,
    MatchDetailsWatchAndBetSwiperControl,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WatchAndBetViewV2Component {
  protected readonly helper = inject(WatchAndBetViewHelper);
  private readonly screen = inject(StreamScreenService);
  protected readonly uiHandler = inject(WatchAndBetViewUiHandler);
  private readonly swiper = inject(MatchDetailsWatchAndBetSwiperControl);
  private readonly updater = inject(MatchDetailsUpdater);
  private readonly streams = inject(MatchDetailsHelper);

  protected readonly shown = followMatchOfAddress({ ofFirst: tap((match) => (this.helper.currentMatch = match)) });
  protected readonly matches = computed(() => {
    const match = this.shown.match();
    return match ? [match] : [];
  });
  protected readonly isNotFound = toSignal(inject(DataStorage).matchesNotFound$);
  private readonly isLoggedIn$ = inject(UserQueries).isLoggedIn;
  protected readonly isLoggedIn = toSignal(this.isLoggedIn$);
  /** Nothing until the answer: that for the former match or user is none for these. */
  protected readonly stream = toSignal(
    combineLatest([this.shown.match$, this.isLoggedIn$.pipe(distinctUntilChanged())]).pipe(
      switchMap(([match]) => this.streams.getTvStream([match]).pipe(startWith(undefined))),
    ),
  );
  protected readonly player = computed(() => PLAYERS.get(this.stream()?.provider));
  protected readonly isMarketsVisible = toSignal(this.uiHandler.marketsVisible$);
  protected readonly isMuted = toSignal(this.uiHandler.muted$);

  constructor() {
    inject(MarketsDescUpdater).init();
    this.updater.init();
    this.swiper.init();
    // Nobody bets on a match that has left the screen.
    this.updater.matchId$.pipe(skip(1), takeUntilDestroyed()).subscribe(() => this.helper.clearBet());
  }

  protected openNeighbour(next: boolean): void {
    const neighbour = this.swiper.findAnotherMatchWithStream(this.shown.matchId(), next);
    if (neighbour) {
      this.screen.openWatchAndBetViewAndPreserveParams(neighbour.id);
    }
  }
}
