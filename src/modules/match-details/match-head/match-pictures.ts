import { computed, inject, Injectable } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { VisualizationType } from '@modules/shared/enums/visualization-type.enum';
import { take } from 'rxjs';
import { MatchDetailsHelper } from '../widgets/match-details-helper';
import { MatchDetailsTvController } from '../widgets/match-details-tv-controller.service';
import { MatchDetailsUiHandler } from '../widgets/match-details-ui-handler';
import { VizuState } from '../widgets/vizu-state.enum';

/** What can be watched of one match, and what of it is on the screen. */
@Injectable()
export class MatchPictures {
  private readonly helper = inject(MatchDetailsHelper);
  private readonly tv = inject(MatchDetailsTvController);

  /** The window events of this page's statistics widget bear it. */
  readonly trackerId = new Date().getUTCMilliseconds();

  readonly selected = toSignal(inject(MatchDetailsUiHandler).selectedVisualizationType$, { requireSync: true });
  readonly isShown = toSignal(this.tv.getShowTvTwitchOnDetails(), { initialValue: false });
  readonly stream = toSignal(this.helper.getTvStream(this.tv.getMatchChanged().pipe(take(1))));
  readonly statistics = toSignal(this.helper.getMatchVizu(), { initialValue: null });
  readonly hasStatistics = toSignal(this.helper.isVizuOrScoreFrameExist(), { initialValue: false });
  readonly animationAddress = toSignal(this.helper.getBcVizuIframe(), { initialValue: null });
  readonly esportsWidgets = toSignal(this.helper.getAbiosgamingConfig());

  private readonly statisticsState = toSignal(this.helper.getIsIframeLoaded(this.trackerId));
  readonly hasStatisticsFailed = computed(
    () => this.selected() === VisualizationType.statscore && this.statisticsState() === VizuState.loadFail,
  );
  /** Such a picture tells who plays, and how it stands. */
  readonly coversScore = computed(
    () => this.selected() === VisualizationType.statscore || this.selected() === VisualizationType.bcVizu,
  );
}
