import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { HlsVideoComponent } from '@modules/hls-video/hls-video.component';
import { VisualizationType } from '@modules/shared/enums/visualization-type.enum';
import { StreamScreenService } from '@modules/visualizations/stream-screen.service';
import { VisualizationsComponent } from '@modules/visualizations/visualizations.component';
import { FloatingPictureComponent } from './floating-picture.component';
import { SingleMatchStore } from './single-match-store';

const APPS_WITH_SMALL_VIDEO: readonly string[] = ['mobile-web', 'mobile-android-app', 'mobile-ios-app'];

/** The picture on the page of a first-generation match: its stream, or what a provider draws of it. */
@Component({
  selector: 'single-match-broadcast',
  imports: [FloatingPictureComponent, HlsVideoComponent, VisualizationsComponent],
  templateUrl: './single-match-broadcast.component.html',
  styleUrls: ['../match-details/match-head/match-broadcast.component.scss', './single-match-broadcast.component.scss'],
  host: { class: 'sb-iframe-wrapp' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SingleMatchBroadcastComponent {
  protected readonly match = inject(SingleMatchStore).match;
  protected readonly pictures = inject(SingleMatchStore).pictures;
  protected readonly watchAndBet = inject(StreamScreenService);
  private readonly hasSmallVideo = APPS_WITH_SMALL_VIDEO.includes(inject(EnvironmentHelper).config.app);

  protected readonly showStatistics = computed(() => this.pictures.selected() === VisualizationType.statscore);
  /** For as long as the page is open. */
  protected readonly isSmallVideoClosed = signal(false);
  protected readonly canStay = computed(() => this.hasSmallVideo && !this.isSmallVideoClosed());
}
