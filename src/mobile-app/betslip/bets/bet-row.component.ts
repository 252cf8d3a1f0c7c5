import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { BetNoticeComponent } from '@modules/betslip/bets/bet-notice.component';
import { BetslipRateComponent } from '@modules/betslip/bets/betslip-rate.component';
import { MatchPeriodTypeComponent } from '@modules/shared/match-labels/match-period-type.component';
import { MatchTimeComponent } from '@modules/shared/match-labels/match-time.component';
import { UrlTreePipe } from '@modules/shared/pipes/url-tree.pipe';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import type { BetslipBetBaseComponent } from './betslip-bet-base.component';
import { CountdownTimerComponent } from './countdown-timer.component';

/** The lines of one pick, with the controls that all kinds of bets have. What belongs to one kind alone stands in it. */
@Component({
  selector: 'bet-row',
  imports: [
    BetNoticeComponent,
    BetslipRateComponent,
    CountdownTimerComponent,
    MatchPeriodTypeComponent,
    MatchTimeComponent,
    RouterLink,
    UrlTreePipe,
    ZvkIconComponent,
  ],
  templateUrl: './bet-row.component.html',
  styleUrls: ['../../../modules/betslip/bets/pick.scss', './bet-row.component.scss'],
  // Bets change in place.
  changeDetection: ChangeDetectionStrategy.Default,
  host: { '[attr.data-pick]': 'row().bet().selection.id' },
})
export class BetRowComponent {
  readonly row = input.required<BetslipBetBaseComponent>();
}
