import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { MarketApi2 } from '@modules/shared/models/market-api2';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { MarketChooserSection } from '../../market-chooser-section.enum';

/** Names the market whose odds a list shows, and lets the user choose another one. */
@Component({
  selector: 'market-chooser',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MarketChooserComponent {
  readonly matches = input<readonly MatchApi2[]>();
  /** Those of other matches don't count. */
  readonly primaryMarkets = input<readonly MarketApi2[]>();
  /** Which of the offered columns is the first choice. */
  readonly columnIndex = input(0);
  readonly section = input<MarketChooserSection>();
  /** The id of a column that is chosen as if the user had done it. */
  readonly setPrimaryColum = input<number>();
  /** The id of each newly chosen column, the first choice among them. */
  readonly primaryColumn = output<number>();
  /** How many columns are offered. */
  readonly maxMarketsLength = output<number>();
}
