import { booleanAttribute, ChangeDetectionStrategy, Component, input } from '@angular/core';
import { Params } from '@angular/router';
import { MarketApi2 } from '@modules/shared/models/market-api2';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { PrimaryColumn } from '@modules/shared/models/primary-column';
import { SingleMatchViewParentType } from '@modules/single-match-view/single-match-view-parent-type.enum';

/** One match of a list. It stands in a screen that provides an engine, which keeps it current. */
@Component({
  selector: 'match-row',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MatchRowComponent {
  readonly match = input.required<MatchApi2>();
  readonly primaryMarkets = input<readonly MarketApi2[]>();
  /** The list's chosen column. */
  readonly col1PrimaryColumnConfig = input<PrimaryColumn>();
  readonly parentViewType = input<SingleMatchViewParentType>();
  readonly queryParams = input<Params>();
  /** Leads elsewhere than to the match page. */
  readonly customLink = input<string>();
  readonly showLeague = input(false, { transform: booleanAttribute });
  /** With `isTop10Group` the row shows the match's first market, whatever column is chosen. */
  readonly settings = input<{ readonly isTop10Group?: boolean }>();

  // Set by some lists; they change nothing in a row.
  readonly col2PrimaryColumnConfig = input<PrimaryColumn>();
  readonly col3PrimaryColumnConfig = input<PrimaryColumn>();
  readonly maxMarketsLength = input<number>();
  readonly showSportsGroupInfo = input(true);
  readonly showSportsGroupInfoEsport = input(false);
  readonly isTerminalLeagueListView = input(false);
}
