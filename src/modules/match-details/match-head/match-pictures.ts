import { computed, inject, Injectable } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { MatchesDataSelectors } from '@modules/matches-container/selectors/matches-data-selectors';
import { VisualizationType } from '@modules/shared/enums/visualization-type.enum';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { filter, map, Observable, of, switchMap, take } from 'rxjs';
import { MatchDetailsHelper } from '../widgets/match-details-helper';
import { MatchDetailsTvController } from '../widgets/match-details-tv-controller.service';
import { MatchDetailsUiHandler } from '../widgets/match-details-ui-handler';
import { VizuState } from '../widgets/vizu-state.enum';

/** What can be watched of one match, and what of it is on the screen. */
@Injectable()
export class MatchPictures {
  private readonly helper = inject(MatchDetailsHelper);
  private readonly tv = inject(MatchDetailsTvController);
  private readonly selectors = inject(MatchesDataSelectors);

  /** The window events of this page's statistics widget bear it. */
  readonly trackerId = new Date().getUTCMilliseconds();

  readonly selected = toSignal(inject(MatchDetailsUiHandler).selectedVisualizationType$, { requireSync: true });
  readonly isShown = toSignal(this.tv.getShowTvTwitchOnDetails(), { initialValue: false });
  readonly stream = toSignal(this.helper.getTvStream(this.followMatch()));
  readonly statistics = toSignal(this.helper.getMatchVizu(), { initialValue: null });
  readonly hasStatistics = toSignal(this.helper.isVizuOrScoreFrameExist(), { initialValue: false });
  readonly animationAddress = toSignal(this.helper.getBcVizuIframe(), { initialValue: null });
  readonly esportsWidgets = toSignal(this.helper.getAbiosgamingConfig());

  /** A new watch for each time that the user wants to see them. */
  readonly hasStatisticsFailed = toSignal(
    toObservable(computed(() => this.selected() === VisualizationType.statscore)).pipe(
      switchMap((isSelected) => (isSelected ? this.helper.getIsIframeLoaded(this.trackerId) : of(undefined))),
      map((state) => state === VizuState.loadFail),
    ),
    { initialValue: false },
  );
  /** Such a picture tells who plays, and how it stands. What is selected may lack one, when the match has a stream. */
  readonly coversScore = computed(() => {
    switch (this.selected()) {
      case VisualizationType.statscore:
        return this.hasStatistics();
      case VisualizationType.bcVizu:
        return !!this.animationAddress();
      default:
        return false;
    }
  });

  /** Not the next one, which has pictures of its own. */
  private followMatch(): Observable<MatchApi2> {
    return this.tv.getMatchChanged().pipe(
      take(1),
      switchMap(({ id }) => this.selectors.getFirstMatch().pipe(filter((match) => match.id === id))),
    );
  }
}
