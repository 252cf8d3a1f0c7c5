/*
 * Joins the remarks from the statistics and from the match record into one text, the statistics
 * first. A missing or empty remark is dropped before joining, so it leaves no stray space.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { MatchStatsApi2 } from '@modules/shared/models/match-stats-api2';

/** The feed's remarks on a match. */
@Component({
  selector: 'match-info',
  template: `
    <h3 class="scorebox-info__title">Informação</h3>
    <p>{{ text() }}</p>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MatchInfoComponent {
  readonly matchStatsSocket = input<MatchStatsApi2>();
  readonly matchSocket = input<MatchApi2>();

  protected readonly text = computed(() =>
    [this.matchStatsSocket()?.info, this.matchSocket()?.info].filter((info) => !!info).join(' '),
  );
}
