/*
 * Shows the customer the latest picks, the sums and the hint at a boost, all from two inputs that
 * the parent sets. Without a betslip nothing is drawn, not even the boost. The computed values cut
 * the list to what fits, count the rest and decide whether the hint appears; the template leaves
 * out a line whose count or rate is zero or absent.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { CouponRateBoostData } from '@modules/betslip/models/rate-boost';
import { RateFormat } from '@modules/shared/models/rate-format';
import { ParticipantsPipe } from '@modules/shared/pipes/participants.pipe';
import { RateFormatTransformPipe } from '@modules/shared/pipes/rate-format-transform.pipe';
import { StakePipe } from '@modules/shared/pipes/stake.pipe';
import { SummaryOfBetslip } from './coupon-summary';

/** So many picks have room. */
const VISIBLE_BETS = 4;

/** The betslip that a cashier is making up, for the customer to check. */
@Component({
  selector: 'display-coupon',
  imports: [ParticipantsPipe, RateFormatTransformPipe, StakePipe],
  template: `
    @if (betslip(); as betslip) {
      <ul>
        @for (bet of shownBets(); track $index) {
          <li [class.is-suspended]="bet.isSuspended">
            <div class="pick">
              <b>{{ bet.selection.name }}</b>
              <span>{{ bet.market.name }}</span>
              <span>{{ bet.match.participants | participants }}</span>
            </div>
            <b class="rate">{{ bet.selection.rate | rateFormatTransform: format() }}</b>
          </li>
        }
      </ul>
      @if (hiddenCount(); as count) {
        <p class="more">{{ count === 1 ? 'mais 1 evento' : 'mais ' + count + ' eventos' }}</p>
      }
      <footer>
        @if (missingForBoost(); as count) {
          <p class="boost">
            Adicionar <b>{{ count }}</b> {{ count === 1 ? 'evento' : 'eventos' }} mais e receber
            <b>{{ boost()?.nextRateBoostValuePercent }}%</b> boost
          </p>
        }
        <dl>
          @if (betslip.totalRate; as rate) {
            <div>
              <dt>odds</dt>
              <dd>{{ rate | rateFormatTransform: format() }}</dd>
            </div>
          }
          <div>
            <dt>total da aposta</dt>
            <dd>{{ betslip.totalStake.gross | stake: betslip.currency }}</dd>
          </div>
          <div>
            <dt>Ganhos possíveis</dt>
            <dd>{{ betslip.possibleWinnings.max | stake: betslip.currency }}</dd>
          </div>
        </dl>
      </footer>
    }
  `,
  styleUrl: './display-coupon.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DisplayCouponComponent {
  readonly betslip = input<SummaryOfBetslip>();
  /**
   * Comes apart from the betslip, so either can be there without the other.
   */
  readonly boost = input<CouponRateBoostData>();

  /**
   * The betslip says in which format its odds are written; decimal is used when it names none. The
   * cast doesn't check the name.
   */
  protected readonly format = computed(() => (this.betslip()?.rate_type ?? 'decimal') as RateFormat);
  /** The latest ones: the customer has just asked for them. */
  protected readonly shownBets = computed(() => this.betslip()?.bets.slice(-VISIBLE_BETS) ?? []);
  /** Only a combination, or what can become one, has a boost to reach. */
  protected readonly missingForBoost = computed(() => {
    // The fallbacks let a missing betslip pass as one without a type or picks, and so without a
    // hint.
    const { type, bets = [] } = this.betslip() ?? {};
    // A single pick counts too, because one more makes a combination. With one pick and a
    // difference of 2, the customer is asked to add 2 more events; several picks of another type
    // give undefined, and the hint is left out.
    return type === 'combi' || bets.length === 1 ? this.boost()?.nextBoostTresholdDifference : undefined;
  });
  /**
   * With 6 picks the last 4 are shown and 2 are counted here; with 5 the template uses the
   * singular. Up to 4 picks give 0, which the template takes as no line at all.
   */
  protected readonly hiddenCount = computed(() => (this.betslip()?.bets.length ?? 0) - this.shownBets().length);
}
