import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { Match } from '@modules/shared/models/match';
import { MarketSelectOption } from './market-select-option';

/** Names the market whose odds a list on a shop's screen shows, and the columns of its odds. */
@Component({
  selector: 'market-select',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MarketSelectComponent {
  /** Tells the selects of one screen apart: the choice is kept for each. */
  readonly id = input<number | string>(0);
  readonly matchesList = input<readonly Match[]>([]);
  /** What the list shows from now on; again whenever it changes. */
  readonly selected = output<MarketSelectOption>();
}
