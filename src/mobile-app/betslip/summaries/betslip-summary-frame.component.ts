/*
 * Lays out the parts that the summaries share: errors on top, then a row for the total stake, a
 * row for the win, and the extras below. It holds no amounts of its own. The fields are bound
 * straight to the form controls of the summary passed in, and opening or leaving a field calls
 * that summary's onFocus or onBlur. Typing goes the other way, as an event to the template around
 * the frame. Content marked with total lands in the first row, any other content in the second.
 */
import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { BetslipEBetslipComponent } from '@mobile-app/betslip/e-betslip/betslip-e-betslip.component';
import { BetslipPreviewCouponComponent } from '@mobile-app/betslip/e-betslip/betslip-preview-coupon.component';
import { BetslipErrorsListForSummaryComponent } from '@mobile-app/betslip/errors/betslip-errors-list-for-summary.component';
import { BetslipSettingsService } from '@modules/betslip-settings/betslip-settings.service';
import { LateCode } from '@modules/core/loading/late-code';
import { AppType } from '@modules/shared/enums/app-type.enum';
import { PlaceBetButtonComponent } from '@modules/virtual-keyboard/stakes/place-bet-button.component';
import { StakeFieldComponent } from '../stake-field.component';
import { BetslipMobileInlineOptionsComponent } from './betslip-mobile-inline-options.component';
import type { BetslipSummaryBaseComponent } from './betslip-summary-base.component';

/**
 * Created once for the module, so that every frame asks the same loader instead of starting one
 * each.
 */
const previewCode = new LateCode(() => import('@mobile-app/betslip/e-betslip/betslip-preview-coupon.component'));

/** The stake and the win of every summary, each behind its words, with what stands around them. */
@Component({
  selector: 'betslip-summary-frame',
  imports: [
    BetslipEBetslipComponent,
    BetslipErrorsListForSummaryComponent,
    BetslipMobileInlineOptionsComponent,
    BetslipPreviewCouponComponent,
    PlaceBetButtonComponent,
    StakeFieldComponent,
  ],
  template: `
    <betslip-errors-list-for-summary [sourceType]="summary().betType" />
    @if (!isMachine) {
      <betslip-mobile-inline-options />
    }
    <div class="row">
      <ng-content select="[total]" />
      <stake-field
        kind="total"
        name="totalStake"
        title="total stake"
        [control]="summary().totalStakeControl"
        (opened)="summary().onFocus(summary().totalStakeControl)"
        (typed)="totalTyped.emit()"
        (left)="summary().onBlur()"
      />
    </div>
    <div class="row">
      <ng-content />
      @if (winName(); as name) {
        <stake-field
          kind="win"
          title="pagamento possível"
          [name]="name"
          [control]="summary().possWinningControl"
          (opened)="summary().onFocus(summary().possWinningControl)"
          (typed)="winTyped.emit()"
          (left)="summary().onBlur()"
        />
      }
    </div>
    @if (settings.isEBetslipVisible()) {
      <betslip-e-betslip />
    }
    @defer (when previewCode.load(allowPreviewCoupon)) {
      <betslip-preview-coupon />
    }
    @if (!isMachine) {
      <betslip-place-bet-button />
    }
  `,
  styles: `
    /* From edge to edge, like the notices above the picks. */
    betslip-errors-list-for-summary {
      display: block;
      margin: 0 calc(-1 * var(--kv-gutter));
    }

    .row {
      display: flex;
      align-items: center;
      justify-content: space-between;
      gap: var(--kv-s2);
      min-height: 52px;
    }

    betslip-e-betslip,
    betslip-preview-coupon {
      display: block;
    }

    betslip-e-betslip,
    betslip-preview-coupon,
    betslip-place-bet-button {
      margin-top: var(--kv-s2);
    }

    /* The keypad of a shop's machine shows the stake and the win. */
    :host-context([data-screen='terminal']) :is(stake-field, .row + .row) {
      display: none;
    }

    :host-context([data-screen='terminal']) .row {
      min-height: 64px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.Default,
})
export class BetslipSummaryFrameComponent {
  /**
   * A template reaches only members of its class, so the constant of the module needs this field.
   */
  protected readonly previewCode = previewCode;
  protected readonly settings = inject(BetslipSettingsService);
  /**
   * Read once, when the frame is created; it is the argument with which the template asks the
   * loader for the preview.
   */
  protected readonly allowPreviewCoupon = inject(EnvironmentHelper).environment.terminal.allowPreviewCoupon;
  /** There the keypad stands beside the picks, with the button. */
  protected readonly isMachine = inject(EnvironmentHelper).config.app === AppType.terminal;

  /**
   * Required, so reading it before the parent has bound it throws; use it in the template or
   * later, not in a field initializer. The frame relies on the summary's controls, bet type and
   * focus handlers being public.
   */
  readonly summary = input.required<BetslipSummaryBaseComponent>();
  /** Of the field for what to win; without one it only follows the stake. */
  readonly winName = input('');

  /**
   * Carries no amount: the summary reads its own control when it hears this. The handlers for
   * typing are protected in the summaries, so the frame can't call them, but the template of the
   * summary can.
   */
  readonly totalTyped = output();
  /**
   * Can fire only when a name for the win field is given, as that field is not created otherwise.
   */
  readonly winTyped = output();
}
