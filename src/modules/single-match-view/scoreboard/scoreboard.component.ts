import { ChangeDetectionStrategy, Component, computed, inject, input, linkedSignal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { RouterLink } from '@angular/router';
import { FavouritesToggleButtonV2Component } from '@modules/matches-container/widgets/favourites/favourites-toggle-button-v2.component';
import { PlayerBetsService } from '@modules/player-bets/player-bets.service';
import { VisualizationType } from '@modules/shared/enums/visualization-type.enum';
import { IconToggleComponent } from '@modules/shared/icon-toggle/icon-toggle.component';
import { MatchClockComponent } from '@modules/shared/match-labels/match-clock.component';
import { Score } from '@modules/shared/models/stats';
import { DateFormatPipe } from '@modules/shared/pipes/date-format.pipe';
import { ParticipantsPipe } from '@modules/shared/pipes/participants.pipe';
import { UrlTreePipe } from '@modules/shared/pipes/url-tree.pipe';
import { SingleMatchViewService } from '@modules/shared/services/navigation/single-match-view.service';
import { SingleMatchStore } from '../single-match-store';
import { periodRemark } from './period-remark';
import { ScoreboardStatsComponent } from './scoreboard-stats.component';

const { statscore, tvStream, video } = VisualizationType;
const UNKNOWN: Score = { home: '-', away: '-' };

/** The head of a first-generation match page: who plays, how it stands, and what can be watched. */
@Component({
  selector: 'scoreboard',
  imports: [
    DateFormatPipe,
    FavouritesToggleButtonV2Component,
    IconToggleComponent,
    MatchClockComponent,
    ParticipantsPipe,
    RouterLink,
    ScoreboardStatsComponent,
    UrlTreePipe,
  ],
  templateUrl: './scoreboard.component.html',
  styles: `
    .scorebox__teams {
      position: relative;
    }

    .cover {
      position: absolute;
      inset: 0;
    }
  `,
  host: { class: 'scorebox', '[class.is-live]': 'hasBegun()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ScoreboardComponent {
  /** One of several matches on the page: in few figures, and its names lead to its own page. */
  readonly isCompact = input(false);
  readonly forceHideScoreboardStats = input(false);

  private readonly store = inject(SingleMatchStore);
  private readonly pages = inject(SingleMatchViewService);
  private readonly playerBets = inject(PlayerBetsService);

  protected readonly pictures = this.store.pictures;
  protected readonly match = this.store.match;
  protected readonly stats = this.store.stats;
  protected readonly hasPlayerBets = toSignal(this.playerBets.isPlayerBetsWidgetAvailable$, { requireSync: true });
  protected readonly showsPlayerBets = toSignal(this.playerBets.isMatchPlayerBetsActive$, { requireSync: true });

  /** One for each picture that the match has. Pressed again it takes the picture away. */
  protected readonly pictureButtons = computed(() =>
    [
      { isThere: this.pictures.hasStatistics(), icon: 'vizu', label: 'Estatísticas', type: statscore },
      { isThere: this.pictures.hasTvStream(), icon: 'tv', label: 'TV', type: tvStream },
      { isThere: this.pictures.hasVideo(), icon: 'twitch', label: 'Vídeo', type: video },
    ].filter(({ isThere }) => isThere),
  );
  /** Another picture closes it. */
  protected readonly isInfoVisible = linkedSignal({
    source: this.pictures.selected,
    computation: () => false,
  });
  /** The provider's picture tells who plays, and how it stands. */
  protected readonly isCovered = computed(
    () => !this.isCompact() && this.pictures.selected() === statscore && !this.pictures.hasStatisticsFailed(),
  );
  protected readonly showStats = computed(() => {
    const { hasStatistics, hasStatisticsFailed, hasVideo } = this.pictures;
    const hasPicture = hasVideo() || (hasStatistics() && !hasStatisticsFailed());
    const isHidden = this.forceHideScoreboardStats() || (this.isCompact() ? hasPicture : this.isCovered());
    return !!this.match()?.isLive && !isHidden;
  });
  /** None during a break. */
  protected readonly period = computed(() => {
    const { extraInfo, periodOrderNumeral } = this.stats() ?? {};
    if (!periodOrderNumeral || extraInfo === 'endOfPeriod') {
      return undefined;
    }
    return this.isCompact() ? ordinal(periodOrderNumeral) : periodOrderNumeral;
  });
  protected readonly remark = computed(() => {
    const stats = this.stats();
    return this.isCompact() && stats ? periodRemark(this.match()?.sportsGroups[0]?.label ?? '', stats) : '';
  });
  protected readonly link = computed(() => {
    const match = this.isCompact() ? this.match() : undefined;
    if (!match) {
      return undefined;
    }
    const { ids, names } = this.pages.getOpenMatchDetails(match);
    return this.pages.getLinkToMatch(match.isLive, ids, names, match.participants);
  });
  /** The last one that is known: the feed may leave it out. */
  protected readonly score = linkedSignal<{ id: unknown; score?: Score }, Score>({
    source: () => ({ id: this.match()?.id, score: this.stats()?.score }),
    computation: ({ id, score }, former) => score ?? (former?.source.id === id ? former?.value : undefined) ?? UNKNOWN,
  });
  /** Who comes after the end still wants to know how it ended. */
  protected readonly hasBegun = computed(() => {
    const match = this.match();
    return !!match && (match.isLive || (!match.isPre && this.score() !== UNKNOWN));
  });

  protected toggleInfo(): void {
    this.isInfoVisible.update((isVisible) => !isVisible);
  }

  protected togglePlayerBets(): void {
    this.playerBets.toggleMatchPlayerBets();
  }
}

/** "1º" to "12º". */
function ordinal(period: number): string | undefined {
  return period <= 12 ? `${period}º` : undefined;
}
