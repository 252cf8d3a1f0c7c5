import { ChangeDetectionStrategy, Component, ElementRef, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { HlsVideoComponent } from '@modules/hls-video/hls-video.component';
import { ScenicViewIframeActionCoverComponent } from '@modules/scenic-view/scenic-view-iframe-action-cover.component';
import { VisualizationType } from '@modules/shared/enums/visualization-type.enum';
import { intersectionVisible } from '@modules/shared/helpers/stream-operators';
import { SafeUrlPipe } from '@modules/shared/pipes/safe-url.pipe';
import { SingleMatchStore } from '@modules/single-match-view/single-match-store';
import { VisualizationsComponent } from '@modules/visualizations/visualizations.component';

/** The picture of one of several matches on a page. It plays only while it is in sight, and keeps its room. */
@Component({
  selector: 'compact-broadcast',
  imports: [HlsVideoComponent, SafeUrlPipe, ScenicViewIframeActionCoverComponent, VisualizationsComponent],
  template: `
    @if (isInSight()) {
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
      <scenic-view-iframe-action-cover [match]="match()" [selectedVisualizationType]="pictures.selected()" />
    }
  `,
  styleUrl: './compact-broadcast.component.scss',
  host: { '[class.is-hidden]': 'pictures.selected() === types.none || pictures.hasStatisticsFailed()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CompactBroadcastComponent {
  protected readonly match = inject(SingleMatchStore).match;
  protected readonly pictures = inject(SingleMatchStore).pictures;
  protected readonly types = VisualizationType;

  protected readonly isInSight = toSignal(
    intersectionVisible(inject<ElementRef<Element>>(ElementRef).nativeElement, { rootMargin: '25%' }),
    { initialValue: false },
  );
}
