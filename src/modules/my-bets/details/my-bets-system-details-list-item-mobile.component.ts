import { DecimalPipe, formatNumber } from '@angular/common';
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { CombinationItem } from '@modules/shared/models/combination-item';
import type { MyBet } from '@modules/shared/models/my-bet';

/** All combinations of one size: how many, at which odds, what they have cost and what they pay. */
@Component({
  selector: 'my-bets-system-details-list-item-mobile',
  imports: [DecimalPipe],
  template: `
    @let bet = myBet();
    @let size = combinationItem();
    @let count = size.numberOfCombinations;
    <p>
      <b class="name">
        @if (size.numberOfWinSelections === 1) {
          {{ count }} {{ count === 1 ? 'Single' : 'Singles' }}
        } @else {
          Sistema {{ size.description }}, {{ count }} {{ count === 1 ? 'Combinação' : 'Combinações' }}
        }
      </b>
      <small
        >Cotação mín/máx. : <b>{{ write(size.minRate) }} - {{ write(size.maxRate) }}</b></small
      >
    </p>
    <p class="is-number">
      <small>por aposta</small>{{ size.stakePerCombination | number: '1.2-2' }} {{ bet.currency }} <small>total</small
      >{{ size.stake | number: '1.2-2' }} {{ bet.currency }}
    </p>
    <p class="is-number">
      @if (bet.payout.gross) {
        <small>pagamento</small>{{ bet.payout.gross | number: '1.2-2' }} {{ bet.currency }}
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

  /** Fractional and american odds are texts. */
  protected write(rate: number | string): string {
    return typeof rate === 'number' ? formatNumber(rate, 'pt', '1.2-2') : rate;
  }
}
