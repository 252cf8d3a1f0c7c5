import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { HlsVideoComponent } from '@modules/hls-video/hls-video.component';
import { VisualizationType } from '@modules/shared/enums/visualization-type.enum';
import { MatchTvStreamApi2 } from '@modules/shared/models/match-tv-stream-api2';
import { SafeUrlPipe } from '@modules/shared/pipes/safe-url.pipe';
import { BgVideoStreamDirective } from '@modules/shared/widgets/bg-video-stream.directive';
import { StreamScreenService } from '@modules/visualizations/stream-screen.service';
import { VisualizationsComponent } from '@modules/visualizations/visualizations.component';
import { MatchPictures } from './match-pictures';

const TV_TYPES: readonly VisualizationType[] = [
  VisualizationType.tvStreamBc,
  VisualizationType.tvStreamBr,
  VisualizationType.tvStreamBg,
];
/** Whatever else the user can select, a stream of these providers plays in the app's own player. */
const PLAYED_TYPES: readonly VisualizationType[] = [
  VisualizationType.twitch,
  VisualizationType.youtube,
  VisualizationType.tvStreamBc,
  VisualizationType.tvStreamBr,
];

/** The picture of a match: its stream, or what a provider draws of it. */
@Component({
  selector: 'match-broadcast',
  imports: [BgVideoStreamDirective, HlsVideoComponent, NgTemplateOutlet, SafeUrlPipe, VisualizationsComponent],
  templateUrl: './match-broadcast.component.html',
  styleUrl: './match-broadcast.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MatchBroadcastComponent {
  readonly matchId = input.required<string>();
  readonly isAnimationOn = input(true);

  protected readonly pictures = inject(MatchPictures);
  protected readonly watchAndBet = inject(StreamScreenService);

  /** The video of this provider has no button: it is always there. */
  protected readonly bgVideo = computed<readonly [MatchTvStreamApi2, string] | undefined>(() => {
    const stream = this.pictures.stream();
    return stream?.provider === 'bg' ? [stream, this.matchId()] : undefined;
  });
  protected readonly video = computed(() => {
    const stream = this.pictures.stream();
    const isPlayed = stream?.provider === 'bc' || stream?.provider === 'br';
    return isPlayed && this.pictures.isShown() && PLAYED_TYPES.includes(this.pictures.selected()) ? stream : undefined;
  });
  protected readonly frameAddress = computed(() => {
    const { provider, streamUrl } = this.pictures.stream() ?? {};
    switch (this.pictures.selected()) {
      case VisualizationType.twitch:
        return provider === 'twitch' ? streamUrl : undefined;
      case VisualizationType.youtube:
        return provider === 'youtube' ? streamUrl : undefined;
      case VisualizationType.bcVizu:
        return (this.isAnimationOn() && this.pictures.animationAddress()) || undefined;
      default:
        return undefined;
    }
  });
  /** A stream whose address is still to come has its room already: nothing below it moves. */
  protected readonly awaited = computed(() => {
    const selected = this.pictures.selected();
    const isFrame = selected === VisualizationType.twitch || selected === VisualizationType.youtube;
    return !this.pictures.stream() && (isFrame || TV_TYPES.includes(selected)) ? { isFrame } : undefined;
  });
  protected readonly showStatistics = computed(
    () => this.pictures.selected() === VisualizationType.statscore && this.pictures.hasStatistics(),
  );
}
