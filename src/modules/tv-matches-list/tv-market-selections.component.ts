/*
 * Takes over the template and logic of the ordinary market selections and replaces the layout,
 * which gives each place an index into the selections, the line, or `none` for a gap.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { OddsPlace, placeOdds } from '@modules/matches-list/match-item/lay-out-odds';
import { MarketSelectionsComponent } from '@modules/matches-list/match-item/market-selections.component';
import { RateButtonComponent } from '@modules/rate-button/rate-button.component';
import { isFilled } from '@modules/shared/helpers/value-tests';
import { Market } from '@modules/shared/models/market';
import { PrimaryMarketType } from '@modules/shared/models/primary-market-type';

/** The live odds of a market at three places. A market with more than three selections has no room here. */
@Component({
  selector: 'tv-market-selections',
  imports: [RateButtonComponent],
  templateUrl: '../matches-list/match-item/market-selections.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TvMarketSelectionsComponent extends MarketSelectionsComponent {
  protected override readonly layOut = layOutTvOdds;
}

export function layOutTvOdds(market: Market, type: PrimaryMarketType | undefined): readonly OddsPlace[] {
  switch (market.selections.length) {
    case 2: {
      const odds = placeOdds(market, type);
      // What the type says comes first: with `hasLine` false, even a market line of 2.5 is not
      // shown. The market's own line decides only where the type is silent or unknown.
      if (type?.hasLine ?? isFilled(market.line)) {
        return ['line', ...odds];
      }
      // Three places already contain their gap, as in `['none', 0, 1]`; otherwise the two
      // selections go to the outer places.
      return odds.length === 3 ? odds : [0, 'none', 1];
    }
    case 3:
      return [0, 1, 2];
    default:
      return [];
  }
}
