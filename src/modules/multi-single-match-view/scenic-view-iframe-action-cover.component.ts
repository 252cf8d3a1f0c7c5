/*
 * Puts a transparent layer over the visualisation, so that double clicks reach this component and
 * not the frame below. One derived value, the effective visualisation type, decides both whether
 * the layer is hidden and which class it carries. For the two player types the layer ends 56px
 * above the bottom edge, which leaves that strip clickable.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { ScenicViewService } from '@modules/main-site-container/scenic-view.service';
import { ScenicViewContainer } from '@modules/shared/enums/scenic-view-container.enum';
import { VisualizationType } from '@modules/shared/enums/visualization-type.enum';
import { Match } from '@modules/shared/models/match';

/** Lies over a match's visualisation frame: a double click opens the match over the full screen. */
@Component({
  selector: 'scenic-view-iframe-action-cover',
  template: `
    <div
      class="iframe-action-cover"
      [hidden]="isIframeActionCoverHidden()"
      [class.stream]="type() === visualizations.video"
      [class.video-tv]="type() === visualizations.tvStream"
      [class.vizu]="type() === visualizations.statscore"
      (dblclick)="handleDoubleClick()"
    ></div>
  `,
  styles: `
    .iframe-action-cover {
      position: absolute;
      inset: 0;
    }

    /* The player's own controls. */
    .stream,
    .video-tv {
      bottom: 56px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ScenicViewIframeActionCoverComponent {
  readonly match = input<Match>();
  readonly selectedVisualizationType = input<VisualizationType>();
  readonly container = input<ScenicViewContainer>();

  private readonly scenicView = inject(ScenicViewService);

  protected readonly visualizations = VisualizationType;
  /** A match without a source has nothing below the cover. */
  protected readonly type = computed(() => {
    // A match that has neither a livescoreproId nor a streamUrl gives undefined, whatever type is
    // selected. While the match itself is still unset, the selected type counts as it is.
    const match = this.match();
    return match && !match.livescoreproId && !match.streamUrl ? undefined : this.selectedVisualizationType();
  });
  readonly isIframeActionCoverHidden = computed(() => !this.type());

  handleDoubleClick(): void {
    // Without a match there is nothing to open, and in full screen a second double click must not
    // open it again.
    const match = this.match();
    if (match && !this.scenicView.isFullScreen) {
      void this.scenicView.openMatchOnFullScreen(match, this.container());
    }
  }
}
