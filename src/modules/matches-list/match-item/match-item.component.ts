import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { Match } from '@modules/shared/models/match';

/** One match of a first-generation list. It follows its clock, its score and its odds by itself. */
@Component({
  selector: 'match-item',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MatchItemComponent {
  readonly matchData = input.required<Match>();
  /** The chosen primary columns. The row shows the market of the first one. */
  readonly marketsIds = input<readonly number[]>([]);
  /** The row stands in a list of live matches. */
  readonly live = input(false);
  readonly showLeague = input(false);
  /** The row leads to the match within the live section. */
  readonly conferenceView = input(false);
}
