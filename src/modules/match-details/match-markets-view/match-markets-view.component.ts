import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { MarketApi2 } from '@modules/shared/models/market-api2';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { MatchStatsApi2 } from '@modules/shared/models/match-stats-api2';

@Component({
  selector: 'match-markets-view',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MatchMarketsViewComponent {
  /** The bets on single players stand in place of the markets. */
  readonly hideMarkets = input(false);
  readonly match = input.required<MatchApi2>();
  /** The latest record of the match. */
  readonly matchSocket = input<MatchApi2>();
  readonly matchStats = input<MatchStatsApi2>();
  readonly markets = input<readonly MarketApi2[]>([]);

  /** Swipes that begin in it don't lead to another match. */
  readonly betBoosterWidgetContainerRef?: Element;
}
