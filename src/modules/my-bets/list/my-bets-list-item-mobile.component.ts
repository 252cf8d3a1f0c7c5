import { DecimalPipe, NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { payoutOf } from '@modules/betslip-my-bets/placed-bet/payout-of';
import type { MyBet } from '@modules/shared/models/my-bet';
import { DateFormatPipe } from '@modules/shared/pipes/date-format.pipe';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';

/** A placed bet in one line. What an early cash-out pays now flashes when it rises or falls. */
@Component({
  selector: 'my-bets-list-item-mobile',
  imports: [DateFormatPipe, DecimalPipe, NgTemplateOutlet, ZvkIconComponent],
  templateUrl: './my-bets-list-item-mobile.component.html',
  styleUrls: ['../bet-status.scss', './my-bets-list-item-mobile.component.scss'],
  // The events of the user's channel write on the bet.
  changeDetection: ChangeDetectionStrategy.Default,
})
export class MyBetsListItemMobileComponent {
  readonly myBet = input.required<MyBet>();

  protected readonly payoutOf = payoutOf;

  /** The next change flashes anew. */
  protected removeCssClassesAfterAnimation(): void {
    Object.assign(this.myBet(), { earlyAmountIncreased: false, earlyAmountDecreased: false });
  }
}
