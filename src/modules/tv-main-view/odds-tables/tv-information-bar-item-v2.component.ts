/*
 * Shows the score and the participants of the match it is given. The input becomes a stream, each
 * match in it leads to a subscription to its statistics, and the template draws the latest value.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { MatchesDataSelectors } from '@modules/matches-container/selectors/matches-data-selectors';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { switchMap } from 'rxjs';

/** One live match with its score. A match that isn't visible, or has no result yet, leaves its place empty. */
@Component({
  selector: 'tv-information-bar-item-v2',
  template: `
    @if (match().state.isVisible) {
      @if (stats(); as stats) {
        <span class="score">{{ stats.scoreHome }}:{{ stats.scoreAway }}</span>
        {{ match().participants.home }} <span>vs</span> {{ match().participants.away }}
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TvInformationBarItemV2Component {
  readonly match = input.required<MatchApi2>();

  private readonly selectors = inject(MatchesDataSelectors);
  /**
   * On a new match, switchMap leaves the statistics of the former one. The template tests the
   * object and not the numbers, so a 0:0 is shown like any other result.
   */
  protected readonly stats = toSignal(
    toObservable(this.match).pipe(switchMap((match) => this.selectors.getMatchStatsSocket(match))),
  );
}
