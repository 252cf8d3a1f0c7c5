import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { MyBet } from '@modules/shared/models/my-bet';
import { DateFormatPipe } from '@modules/shared/pipes/date-format.pipe';

/** What kind of bet a page is about, when it was placed, and how it stands. */
@Component({
  selector: 'my-bets-nav-mobile',
  imports: [DateFormatPipe],
  template: `
    @let bet = myBet();
    <h1 class="title">bilhete {{ bet.typeName }}</h1>
    <p class="state">
      {{ bet.created | dateFormat: 'dd/MM/yyyy' }} {{ bet.created | dateFormat: 'HH:mm' }} -
      <b class="bet-status {{ bet.status.label }}">{{ bet.status.name }}</b>
    </p>
  `,
  styleUrls: ['../bet-status.scss', './my-bets-nav-mobile.component.scss'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyBetsNavMobileComponent {
  readonly myBet = input.required<MyBet>();
}
