import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  ElementRef,
  inject,
  signal,
  viewChild,
} from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { HlsVideoComponent } from '@modules/hls-video/hls-video.component';
import { VisualizationType } from '@modules/shared/enums/visualization-type.enum';
import { intersectionVisible } from '@modules/shared/helpers/stream-operators';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { VisualizationsComponent } from '@modules/visualizations/visualizations.component';
import { WatchAndBetViewHelper } from '@modules/watch-and-bet-view/watch-and-bet-view-helper.service';
import { SingleMatchStore } from './single-match-store';

const APPS_WITH_SMALL_VIDEO: readonly string[] = ['mobile-web', 'mobile-android-app', 'mobile-ios-app'];
/** Of the video's height: with less in sight it stays in a corner of the screen. */
const LEAST_IN_SIGHT = 0.25;

/** The picture on the page of a first-generation match: its stream, or what a provider draws of it. */
@Component({
  selector: 'single-match-broadcast',
  imports: [HlsVideoComponent, VisualizationsComponent, ZvkIconComponent],
  templateUrl: './single-match-broadcast.component.html',
  styleUrls: ['../match-details/match-head/match-broadcast.component.scss', './single-match-broadcast.component.scss'],
  host: { class: 'sb-iframe-wrapp' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SingleMatchBroadcastComponent {
  protected readonly match = inject(SingleMatchStore).match;
  protected readonly pictures = inject(SingleMatchStore).pictures;
  protected readonly watchAndBet = inject(WatchAndBetViewHelper);
  private readonly canStay = APPS_WITH_SMALL_VIDEO.includes(inject(EnvironmentHelper).config.app);

  private readonly video = viewChild<ElementRef<Element>>('video');
  private readonly isInSight = signal(true);
  private readonly isSmallVideoClosed = signal(false);

  protected readonly showStatistics = computed(() => this.pictures.selected() === VisualizationType.statscore);
  protected readonly isSmall = computed(
    () => this.canStay && !!this.video() && !this.isInSight() && !this.isSmallVideoClosed(),
  );

  constructor() {
    effect((onCleanup) => {
      const video = this.video()?.nativeElement;
      if (video) {
        const watch = intersectionVisible(video, { threshold: LEAST_IN_SIGHT }).subscribe((isIn) =>
          this.isInSight.set(isIn),
        );
        onCleanup(() => watch.unsubscribe());
      }
    });
    effect((onCleanup) => {
      if (this.isSmall()) {
        document.body.classList.add('is-fixed-iframe');
        onCleanup(() => document.body.classList.remove('is-fixed-iframe'));
      }
    });
  }

  /** For as long as the page is open. */
  protected closeMinimizedVideo(): void {
    this.isSmallVideoClosed.set(true);
  }
}
