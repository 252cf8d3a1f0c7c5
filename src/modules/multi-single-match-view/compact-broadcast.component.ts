/*
 * Draws the picture of a match in whichever form the store has selected: a tracker, an embedded
 * video or a TV stream. The content exists only while the component is near the viewport or its
 * picture floats as a small one; otherwise just the frame remains. Whether it may float depends on
 * the container, on the kind of picture and on whether the user has closed the small one. The
 * component reports back to the store whether it is being drawn.
 */
import { ChangeDetectionStrategy, Component, computed, effect, ElementRef, inject, input, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { HlsVideoComponent } from '@modules/hls-video/hls-video.component';
import { ScenicViewContainer } from '@modules/shared/enums/scenic-view-container.enum';
import { VisualizationType } from '@modules/shared/enums/visualization-type.enum';
import { intersectionVisible } from '@modules/shared/helpers/stream-operators';
import { SafeUrlPipe } from '@modules/shared/pipes/safe-url.pipe';
import { FloatingPictureComponent } from '@modules/single-match-view/floating-picture.component';
import { SingleMatchStore } from '@modules/single-match-view/single-match-store';
import { VisualizationsComponent } from '@modules/visualizations/visualizations.component';
import { ScenicViewIframeActionCoverComponent } from './scenic-view-iframe-action-cover.component';

/** The picture of one of several matches on a page. It plays only while it is in sight, and keeps its room. */
@Component({
  selector: 'compact-broadcast',
  imports: [
    FloatingPictureComponent,
    HlsVideoComponent,
    SafeUrlPipe,
    ScenicViewIframeActionCoverComponent,
    VisualizationsComponent,
  ],
  template: `
    <floating-picture
      #place
      [canFloat]="canFloat()"
      (closed)="isSmallVideoClosed.set(true)"
      (returned)="isSmallVideoClosed.set(false)"
    >
      @if (isInSight() || place.isSmall()) {
        @switch (pictures.selected()) {
          @case (types.statscore) {
            <visualizations [match]="match()" [trackerId]="pictures.trackerId" />
          }
          @case (types.video) {
            <iframe title="Transmissão" scrolling="no" allowfullscreen [src]="match()?.streamUrl | safeUrl"></iframe>
          }
          @case (types.tvStream) {
            @if (pictures.stream(); as stream) {
              <app-hls-video [src]="stream.streamUrl" [noFullscreen]="stream.provider === 'br'" />
            }
          }
        }
        <scenic-view-iframe-action-cover
          [match]="match()"
          [selectedVisualizationType]="pictures.selected()"
          [container]="container()"
        />
      }
    </floating-picture>
  `,
  styleUrl: './compact-broadcast.component.scss',
  host: { '[class.is-hidden]': 'pictures.selected() === types.none || pictures.hasStatisticsFailed()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CompactBroadcastComponent {
  /** The half of the panoramic view. There a video goes on while its markets are read. */
  readonly container = input<ScenicViewContainer>();

  /**
   * Match and pictures come from the nearest provided store, so several of these on a page each
   * follow the match of their own surroundings.
   */
  protected readonly match = inject(SingleMatchStore).match;
  protected readonly pictures = inject(SingleMatchStore).pictures;
  protected readonly types = VisualizationType;

  /**
   * Set when the small picture is closed and cleared when the picture returns to its place, so
   * closing it holds only until then.
   */
  protected readonly isSmallVideoClosed = signal(false);
  /**
   * All three conditions have to hold. A TV stream in a container may float until its small
   * picture is closed; a tracker never does, and without a container nothing does.
   */
  protected readonly canFloat = computed(
    () => !!this.container() && this.pictures.selected() !== this.types.statscore && !this.isSmallVideoClosed(),
  );
  /**
   * The margin widens the area that counts as in sight by a quarter on each side, so the picture
   * is started shortly before it scrolls in. Nothing is drawn until the first report.
   */
  protected readonly isInSight = toSignal(
    intersectionVisible(inject<ElementRef<Element>>(ElementRef).nativeElement, { rootMargin: '25%' }),
    { initialValue: false },
  );

  /**
   * The effect runs once at the start and again when a signal it has read changes. While the
   * picture is in sight, the failure isn't even read. Once the host is hidden for a failure,
   * isInSight turns false, and the second half of the condition keeps isDrawn true.
   */
  constructor() {
    // One that has failed is hidden, and so out of sight.
    effect(() => this.pictures.isDrawn.set(this.isInSight() || this.pictures.hasStatisticsFailed()));
  }
}
