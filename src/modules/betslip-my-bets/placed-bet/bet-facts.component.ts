import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { formatDate } from '@modules/shared/helpers/date';
import type { MyBet } from '@modules/shared/models/my-bet';

/** What identifies a placed bet, in small print below it. */
@Component({
  selector: 'bet-facts',
  template: `
    <ul class="bet-details">
      <li><span>tipo</span>: {{ bet().typeName }}</li>
      <li><span>id da aposta</span>: {{ bet().id }}</li>
      <li><span>data</span>: {{ created() }}</li>
      @if (hasBonus()) {
        <li><span>bônus</span>: sim</li>
      }
      @if (boost()) {
        <li><span>boost</span>: {{ boost() }}</li>
      }
    </ul>
  `,
  styleUrls: ['./placed-bet.scss'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BetFactsComponent {
  readonly bet = input.required<MyBet>();
  readonly hasBonus = input(false);
  /** By how much it has raised the winnings, if it did. */
  readonly boost = input('');

  protected readonly created = computed(() => formatDate(this.bet().created, 'dd/MM/yyyy'));
}
