/*
 * Shows a placed system grouped by combinationsOf, with its payout and commission worked out again
 * when the bet changes. A chosen group and the wish to close go to the parent as outputs, so this
 * component holds no state of its own about what is open. Sharing is handed to
 * BetslipMyBetsService.
 */
import { DecimalPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { BetFactsComponent } from '@modules/betslip-my-bets/placed-bet/bet-facts.component';
import { BetSumComponent } from '@modules/betslip-my-bets/placed-bet/bet-sum.component';
import { BetslipMyBetsService } from '@modules/betslip-my-bets/panel/betslip-my-bets.service';
import { CombinationsHeadComponent } from '@modules/betslip-my-bets/placed-bet/combinations-head.component';
import { payoutOf } from '@modules/betslip-my-bets/placed-bet/payout-of';
import { SummaryHelper } from '@modules/betslip-my-bets/placed-bet/summary-helper';
import { combinationsOf, possiblePayoutOf } from '@modules/shared/models/bet-picks';
import type { CombinationItem } from '@modules/shared/models/combination-item';
import type { MyBet } from '@modules/shared/models/my-bet';
import { StakePipe } from '@modules/shared/pipes/stake.pipe';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { CouponHeadingComponent } from './coupon-heading.component';

/** A placed system as a coupon: a block for each size of its combinations. */
@Component({
  selector: 'my-bets-details-system',
  imports: [
    BetFactsComponent,
    BetSumComponent,
    CombinationsHeadComponent,
    CouponHeadingComponent,
    DecimalPipe,
    StakePipe,
    ZvkIconComponent,
  ],
  templateUrl: './my-bets-details-system.component.html',
  styleUrls: ['../../betslip-my-bets/placed-bet/placed-bet.scss', './coupon.scss'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyBetsDetailsSystemComponent {
  readonly bet = input.required<MyBet>();
  /** Somebody else's bet: what the brand keeps of it is no business of the viewer. */
  readonly isShared = input(false);
  readonly opened = output<CombinationItem>();
  readonly closed = output();

  private readonly betslipMyBets = inject(BetslipMyBetsService);
  private readonly summary = new SummaryHelper();

  /**
   * A template can call only members of its component, so the imported function needs a field
   * here.
   */
  protected readonly possiblePayoutOf = possiblePayoutOf;
  /**
   * The grouping is kept until the bet input gets another value, so redrawing the view doesn't
   * build the groups again.
   */
  protected readonly systemCombinations = computed(() => combinationsOf(this.bet()));
  protected readonly payout = computed(() => payoutOf(this.bet()));
  /**
   * For a shared bet the summary isn't even asked. Otherwise a missing commission becomes 0 as
   * well, so the template has one value for "nothing to show" and never meets null or undefined.
   */
  protected readonly commission = computed(() => (this.isShared() ? 0 : (this.summary.of(this.bet()).commission ?? 0)));

  /** Only as a link: no single element shows the whole bet. */
  protected openShareBetModal(): void {
    // The bet is read at the time of the press, so the uuid belongs to the version on the screen.
    this.betslipMyBets.openShareBetModal(this.bet().uuid);
  }
}
