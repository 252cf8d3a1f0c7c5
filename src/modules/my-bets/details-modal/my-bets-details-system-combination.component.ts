/*
 * Shows the bets of one combination size next to facts of the placed bet they belong to. The list
 * is cut to a count that comes from drawInSteps, so a long one needn't be drawn at once. The
 * payout is worked out from the whole placed bet, not from the combination, which is why both
 * inputs are required.
 */
import { DecimalPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { BetFactsComponent } from '@modules/betslip-my-bets/placed-bet/bet-facts.component';
import { BetStatusComponent } from '@modules/betslip-my-bets/placed-bet/bet-status.component';
import { BetSumComponent } from '@modules/betslip-my-bets/placed-bet/bet-sum.component';
import { payoutOf } from '@modules/betslip-my-bets/placed-bet/payout-of';
import { PlacedPicksComponent } from '@modules/betslip-my-bets/placed-bet/placed-picks.component';
import { drawInSteps } from '@modules/shared/helpers/draw-in-steps';
import type { CombinationItem } from '@modules/shared/models/combination-item';
import type { MyBet } from '@modules/shared/models/my-bet';
import { StakePipe } from '@modules/shared/pipes/stake.pipe';

/** All combinations of one size in a placed system. */
@Component({
  selector: 'my-bets-details-system-combination',
  imports: [BetFactsComponent, BetStatusComponent, BetSumComponent, DecimalPipe, PlacedPicksComponent, StakePipe],
  templateUrl: './my-bets-details-system-combination.component.html',
  styleUrls: ['../../betslip-my-bets/placed-bet/placed-bet.scss', './coupon.scss'],
  styles: `
    @use '../../betslip-my-bets/placed-bet/combination';

    section {
      @include combination.one-of-many(77px, 168px);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyBetsDetailsSystemCombinationComponent {
  readonly systemCombination = input.required<CombinationItem>();
  readonly myBetData = input.required<MyBet>();
  readonly back = output();

  /**
   * The length goes in as a function because a required input has no value yet while the fields
   * are set up, and reading it here would throw.
   */
  private readonly drawn = drawInSteps(() => this.systemCombination().bets.length);
  /**
   * A copy is cut, so the input's own array stays whole. With 50 bets and a count of 20 the first
   * 20 are given; a count above the length gives them all.
   */
  protected readonly drawnBets = computed(() => this.systemCombination().bets.slice(0, this.drawn()));
  protected readonly payout = computed(() => payoutOf(this.myBetData()));
}
