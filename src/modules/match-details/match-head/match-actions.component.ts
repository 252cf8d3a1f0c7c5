import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { FavouritesToggleButtonV2Component } from '@modules/matches-container/widgets/favourites/favourites-toggle-button-v2.component';
import { VisualizationType } from '@modules/shared/enums/visualization-type.enum';
import { IconToggleComponent } from '@modules/shared/icon-toggle/icon-toggle.component';
import { MatchClockComponent } from '@modules/shared/match-labels/match-clock.component';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { MatchStatsApi2 } from '@modules/shared/models/match-stats-api2';
import { DateFormatPipe } from '@modules/shared/pipes/date-format.pipe';
import { MatchDetailsHelper } from '../widgets/match-details-helper';
import { MatchDetailsUiHandler } from '../widgets/match-details-ui-handler';
import { MatchPictures } from './match-pictures';

interface PictureButton {
  readonly icon: string;
  readonly label: string;
  readonly type: VisualizationType;
}

/** By the provider of the match's stream. */
const STREAM_BUTTONS: Readonly<Record<string, PictureButton>> = {
  twitch: { icon: 'twitch', label: 'Twitch', type: VisualizationType.twitch },
  youtube: { icon: 'tv', label: 'YouTube', type: VisualizationType.youtube },
  bc: { icon: 'tv', label: 'TV', type: VisualizationType.tvStreamBc },
  br: { icon: 'tv', label: 'TV', type: VisualizationType.tvStreamBr },
};

/** The bar above the names of a match: its clock or start, and the buttons for all that can be shown. */
@Component({
  selector: 'match-actions',
  imports: [DateFormatPipe, FavouritesToggleButtonV2Component, IconToggleComponent, MatchClockComponent],
  templateUrl: './match-actions.component.html',
  host: { class: 'scorebox__bar' },
  changeDetection: ChangeDetectionStrategy.Default,
})
export class MatchActionsComponent {
  readonly match = input.required<MatchApi2>();
  readonly matchSocket = input<MatchApi2>();
  readonly matchStats = input<MatchStatsApi2>();

  /** A stream that can't play inside the phone app. */
  readonly openInBrowser = output();

  protected readonly pictures = inject(MatchPictures);
  protected readonly uiHandler = inject(MatchDetailsUiHandler);
  private readonly isMobileApp = inject(MatchDetailsHelper).isMobileApp;

  protected readonly groups = computed(() => {
    const { discipline, region, league } = this.match();
    return [discipline, region, league];
  });
  protected readonly hasInfo = computed(() => !!this.matchStats()?.info || !!this.matchSocket()?.info);

  protected readonly pictureButtons = computed(() => {
    const { streams } = this.match();
    const { pictures } = this;
    const buttons: PictureButton[] = [];
    if (pictures.hasStatistics() && pictures.statistics()) {
      buttons.push({ icon: 'vizu', label: 'Estatísticas', type: VisualizationType.statscore });
    } else if (!pictures.hasStatistics() && pictures.animationAddress()) {
      buttons.push({ icon: 'vizu', label: 'Animação', type: VisualizationType.bcVizu });
    }
    const stream = streams.enabled ? STREAM_BUTTONS[streams.stream_provider ?? ''] : undefined;
    return stream ? [...buttons, stream] : buttons;
  });

  protected toggleInfo(): void {
    this.uiHandler.toggleShowTvTwitch(VisualizationType.none);
    this.uiHandler.toggleInfoActive();
  }

  protected togglePicture(type: VisualizationType): void {
    if (type === VisualizationType.twitch && this.isMobileApp) {
      this.openInBrowser.emit();
    } else {
      this.uiHandler.toggleShowTvTwitch(type);
    }
  }
}
