/*
 * Reuses the template, streams and click handling of MarketSelectionsComponent, changing just the
 * divider's text and the layout.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { RateButtonComponent } from '@modules/rate-button/rate-button.component';
import { layOutThreePlaces } from './lay-out-odds';
import { MarketSelectionsComponent } from './market-selections.component';

/** The same odds, always at three places. */
@Component({
  selector: 'market-selections-4',
  imports: [RateButtonComponent],
  templateUrl: './market-selections.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MarketSelections4Component extends MarketSelectionsComponent {
  protected override readonly versus = 'VS';
  /**
   * The inherited places reads this field when first asked, after construction, so the override is
   * in force.
   */
  protected override readonly layOut = layOutThreePlaces;
}
