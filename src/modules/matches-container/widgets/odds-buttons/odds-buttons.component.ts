import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { MarketApi2 } from '@modules/shared/models/market-api2';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { PrimaryColumn } from '@modules/shared/models/primary-column';
import { SingleMatchViewParentType } from '@modules/single-match-view/single-match-view-parent-type.enum';
import { OddsButtonsSettings } from './odds-buttons-settings';

/** The live odds of one market. A press on one of them puts its selection into the betslip, or takes it out. */
@Component({
  selector: 'odds-buttons',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OddsButtonsComponent {
  readonly match = input<MatchApi2>();
  /** The latest record of the match. */
  readonly matchSocket = input<MatchApi2>();
  readonly primaryMarkets = input<readonly MarketApi2[]>();
  /** The market to show when the settings' type is `market`. */
  readonly market = input<MarketApi2>();
  readonly settings = input<OddsButtonsSettings>();
  readonly primaryColumnConfig = input<PrimaryColumn>();
  /** The kind of match page to which a match without such a market leads. */
  readonly parentViewType = input<SingleMatchViewParentType>();
}
