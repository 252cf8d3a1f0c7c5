import { DecimalPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { BetFactsComponent } from '@modules/betslip-my-bets/bet-facts.component';
import { BetStatusComponent } from '@modules/betslip-my-bets/bet-status.component';
import { payoutOf } from '@modules/betslip-my-bets/payout-of';
import { PlacedPicksComponent } from '@modules/betslip-my-bets/placed-picks.component';
import type { CombinationItem } from '@modules/shared/models/combination-item';
import type { MyBet } from '@modules/shared/models/my-bet';
import { StakePipe } from '@modules/shared/pipes/stake.pipe';

/** All combinations of one size in a placed system. */
@Component({
  selector: 'my-bets-details-system-combination',
  imports: [BetFactsComponent, BetStatusComponent, DecimalPipe, PlacedPicksComponent, StakePipe],
  templateUrl: './my-bets-details-system-combination.component.html',
  styleUrls: ['../../betslip-my-bets/placed-bet.scss', './coupon.scss'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyBetsDetailsSystemCombinationComponent {
  readonly systemCombination = input.required<CombinationItem>();
  readonly myBetData = input.required<MyBet>();
  readonly back = output();

  protected readonly payout = computed(() => payoutOf(this.myBetData()));
}
