/*
 * Presents one placed bet and derives from it the picks and sums that the template shows. Both are
 * computed from the bet input, so a renewed record passed in by the parent updates them without
 * further calls. Modals are not opened here but through BetslipMyBetsService, and closing is left
 * to the parent through an output.
 */
import { DecimalPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, ElementRef, inject, input, output, signal } from '@angular/core';
import { BetFactsComponent } from '@modules/betslip-my-bets/placed-bet/bet-facts.component';
import { BetStatusComponent } from '@modules/betslip-my-bets/placed-bet/bet-status.component';
import { BetSumComponent } from '@modules/betslip-my-bets/placed-bet/bet-sum.component';
import { BetslipMyBetsDropdownCountComponent } from '@modules/betslip-my-bets/panel/betslip-my-bets-dropdown-count.component';
import { BetslipMyBetsService } from '@modules/betslip-my-bets/panel/betslip-my-bets.service';
import { payoutOf } from '@modules/betslip-my-bets/placed-bet/payout-of';
import { PlacedPicksComponent } from '@modules/betslip-my-bets/placed-bet/placed-picks.component';
import { SummaryHelper } from '@modules/betslip-my-bets/placed-bet/summary-helper';
import { distinctPicks } from '@modules/shared/models/bet-picks';
import type { MyBet } from '@modules/shared/models/my-bet';
import { StakePipe } from '@modules/shared/pipes/stake.pipe';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { CouponHeadingComponent } from './coupon-heading.component';

/** A placed bet as a coupon: what was picked, what it cost and how it stands. */
@Component({
  selector: 'bet-coupon',
  imports: [
    BetFactsComponent,
    BetStatusComponent,
    BetSumComponent,
    BetslipMyBetsDropdownCountComponent,
    CouponHeadingComponent,
    DecimalPipe,
    PlacedPicksComponent,
    StakePipe,
    ZvkIconComponent,
  ],
  templateUrl: './bet-coupon.component.html',
  styleUrls: ['../../betslip-my-bets/placed-bet/placed-bet.scss', './coupon.scss'],
  host: { class: 'betslip-cp' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BetCouponComponent {
  readonly bet = input.required<MyBet>();
  /** Somebody else's bet: what the brand keeps of it is no business of the viewer. */
  readonly isShared = input(false);
  readonly closed = output();

  private readonly betslipMyBets = inject(BetslipMyBetsService);
  /**
   * Handed to the share modal's opener together with the uuid of the bet.
   */
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly summary = new SummaryHelper();

  /** The picks begin shown, and "detalhes" hides them. */
  protected readonly isDetailsActive = signal(false);
  /**
   * A system can repeat a pick in several of its combinations; the coupon lists it once.
   */
  protected readonly picks = computed(() => distinctPicks(this.bet()));
  /**
   * Boost and commission come from the summary helper, the payout from payoutOf. A commission that
   * the helper leaves undefined counts as 0, and for a shared bet it is set to 0 whatever the
   * helper says.
   */
  protected readonly sums = computed(() => {
    const bet = this.bet();
    const { boost, commission = 0 } = this.summary.of(bet);
    return { boost, commission: this.isShared() ? 0 : commission, payout: payoutOf(bet) };
  });

  /**
   * Public because the details modal calls it through its view query when the address asks for the
   * sharing options. It reads the bet input, so callers inside an effect have to wrap it in
   * untracked.
   */
  openShareBetModal(): void {
    this.betslipMyBets.openShareBetModal(this.bet().uuid, this.host);
  }

  protected openPossibleWinningsInfoModal(): void {
    this.betslipMyBets.openPossibleWinningsInfoModal(this.bet(), this.bet());
  }

  /**
   * Flips the flag: the first call hides the picks, the next one shows them again.
   */
  protected toggleDetails(): void {
    this.isDetailsActive.update((isActive) => !isActive);
  }
}
