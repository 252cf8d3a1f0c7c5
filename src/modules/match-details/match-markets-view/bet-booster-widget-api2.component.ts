import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { MarketApi2 } from '@modules/shared/models/market-api2';
import { MarketWithNamesApi2 } from '@modules/shared/models/market-with-names-api2';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { MatchStatsApi2 } from '@modules/shared/models/match-stats-api2';

@Component({
  selector: 'bet-booster-widget-api2',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BetBoosterWidgetApi2Component {
  readonly match = input.required<MatchApi2>();
  readonly matchStats = input<MatchStatsApi2>();
  readonly markets = input<readonly MarketApi2[]>([]);
  readonly marketsDescById = input<ReadonlyMap<string, MarketWithNamesApi2>>(new Map());
}
