import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { RateFormat } from '@modules/core/api/rate/rate.service';
import { Market } from '@modules/shared/models/market';
import { Match } from '@modules/shared/models/match';
import { MarketSelection } from './market-selection';

/** One first-generation market: its title, and its odds. */
@Component({
  selector: 'market-item',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MarketItemComponent {
  readonly match = input.required<Match>();
  readonly market = input.required<Market>();
  /** In place of the market's own, where one entry holds several markets. */
  readonly selections = input<readonly MarketSelection[]>();
  readonly rateType = input<RateFormat>('decimal');
  readonly showMarketName = input(true);
  /** Whether the market is one of several lines. */
  readonly hasSlider = input(false);
  /** Whether it stands for all of them. */
  readonly sliderVisible = input(false);

  /** Gives the market's label when the user wants to see all lines, or one again. */
  readonly hideSlider = output<string>();
}
