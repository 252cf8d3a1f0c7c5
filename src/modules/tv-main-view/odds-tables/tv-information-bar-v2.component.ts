/*
 * Feeds a moving strip with live matches from a matches engine provided by this component itself.
 * A timer tells the controller what to load, the selector hands the sorted matches over as a
 * signal, and the strip draws them through the template given to it.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { MatchesContainerController } from '@modules/matches-container/engine/matches-container.controller';
import { provideMatchesEngine } from '@modules/matches-container/engine/provide-matches-engine';
import { MatchesDataSelectors } from '@modules/matches-container/selectors/matches-data-selectors';
import { TvInformationStripComponent } from '@modules/tv-shared/information-bar/tv-information-strip.component';
import { timer } from 'rxjs';
import { TvInformationBarItemV2Component } from './tv-information-bar-item-v2.component';

/** In milliseconds: a sport that had no live match begins to be followed with the next answer. */
const RELOAD_INTERVAL = 60_000;

/** The results of all live matches, from the second generation of the offer. */
@Component({
  selector: 'tv-information-bar-v2',
  imports: [TvInformationBarItemV2Component, TvInformationStripComponent],
  template: `
    <tv-information-strip [entries]="matches()">
      <ng-template let-match><tv-information-bar-item-v2 [match]="match" /></ng-template>
    </tv-information-strip>
  `,
  providers: [provideMatchesEngine({ withoutDataStorage: true })],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TvInformationBarV2Component {
  /**
   * The strip gets an empty array until the selector first emits, not undefined.
   */
  protected readonly matches = toSignal(inject(MatchesDataSelectors).getLiveMatchesSortedByGroupOrder(), {
    initialValue: [],
  });

  constructor() {
    const controller = inject(MatchesContainerController);
    // The 0 brings the first request at once instead of after a minute. Later ticks pass the same
    // settings again. The items show only names and scores, so primary markets and columns are
    // left out. The timer does not end by itself and has to be stopped with the component.
    timer(0, RELOAD_INTERVAL)
      .pipe(takeUntilDestroyed())
      .subscribe(() =>
        controller.configChange({ isLive: true, disableLoadPrimaryMarkets: true, disableLoadPrimaryColumns: true }),
      );
  }
}
