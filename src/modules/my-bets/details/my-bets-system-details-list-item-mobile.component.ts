/*
 * Draws one size from two inputs: the name with its odds, the stake for one combination and in
 * total, and then the money paid or possible. Name, odds and stakes come from the size, while the
 * payout and the currency come from the whole bet. As long as there is no payout, the highest and
 * lowest payouts of the size stand in its place. Amounts are written with exactly two decimals.
 */
import { DecimalPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, input, LOCALE_ID } from '@angular/core';
import { nameOfSize, oddsOfSize } from '@modules/betslip-my-bets/placed-bet/combinations-head.component';
import { payoutOf } from '@modules/betslip-my-bets/placed-bet/payout-of';
import type { CombinationItem } from '@modules/shared/models/combination-item';
import type { MyBet } from '@modules/shared/models/my-bet';

/** All combinations of one size: how many, at which odds, what they have cost and what they pay. */
@Component({
  selector: 'my-bets-system-details-list-item-mobile',
  imports: [DecimalPipe],
  template: `
    @let bet = myBet();
    @let size = combinationItem();
    <p>
      <b class="name">{{ name() }}</b>
      <small>
        Cotação mín/máx. : <b>{{ odds() }}</b>
      </small>
    </p>
    <p class="is-number">
      <small>por aposta</small>{{ size.stakePerCombination | number: '1.2-2' }} {{ bet.currency }} <small>total</small
      >{{ size.stake | number: '1.2-2' }} {{ bet.currency }}
    </p>
    <p class="is-number">
      @if (payout()) {
        <small>pagamento</small>{{ payout() | number: '1.2-2' }} {{ bet.currency }}
      } @else {
        <small>máx.</small><b class="highest">{{ size.maxPayout | number: '1.2-2' }} {{ bet.currency }}</b>
        <small>mín.</small>{{ size.minPayout | number: '1.2-2' }} {{ bet.currency }}
      }
    </p>
  `,
  styleUrl: './my-bets-system-details-list-item-mobile.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyBetsSystemDetailsListItemMobileComponent {
  readonly combinationItem = input.required<CombinationItem>();
  readonly myBet = input.required<MyBet>();

  private readonly locale = inject(LOCALE_ID);
  /**
   * Recomputed when the input gets another object; a write on the same object goes unnoticed.
   */
  protected readonly name = computed(() => nameOfSize(this.combinationItem()));
  /**
   * Asks about the whole bet, not this size. The template tests it for truth, so 0 leads to the
   * highest and lowest payouts as well.
   */
  protected readonly payout = computed(() => payoutOf(this.myBet()));
  /**
   * The odds are put into text by a function, not by a pipe, so the locale has to be handed over.
   */
  protected readonly odds = computed(() => oddsOfSize(this.combinationItem(), this.locale));
}
