import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { BetslipEBetslipComponent } from '@mobile-app/betslip/e-betslip/betslip-e-betslip.component';
import { BetslipPreviewCouponComponent } from '@mobile-app/betslip/e-betslip/betslip-preview-coupon.component';
import { BetslipErrorsListForSummaryComponent } from '@mobile-app/betslip/errors/betslip-errors-list-for-summary.component';
import { BetslipSettingsService } from '@modules/betslip-settings/betslip-settings.service';
import { BetType } from '@modules/betslip/enums/bet-type.enum';
import { LateCode } from '@modules/core/loading/late-code';
import { AppType } from '@modules/shared/enums/app-type.enum';
import { PlaceBetButtonComponent } from '@modules/virtual-keyboard/place-bet-button.component';
import { BetslipMobileInlineOptionsComponent } from './betslip-mobile-inline-options.component';

const previewCode = new LateCode(() => import('@mobile-app/betslip/e-betslip/betslip-preview-coupon.component'));

/** What stands around the amounts of every summary. */
@Component({
  selector: 'betslip-summary-frame',
  imports: [
    BetslipEBetslipComponent,
    BetslipErrorsListForSummaryComponent,
    BetslipMobileInlineOptionsComponent,
    BetslipPreviewCouponComponent,
    PlaceBetButtonComponent,
  ],
  template: `
    <betslip-errors-list-for-summary [sourceType]="type()" />
    @if (!isMachine) {
      <betslip-mobile-inline-options />
    }
    <ng-content />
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

    betslip-e-betslip,
    betslip-preview-coupon {
      display: block;
    }

    betslip-e-betslip,
    betslip-preview-coupon,
    betslip-place-bet-button {
      margin-top: var(--kv-s2);
    }
  `,
  changeDetection: ChangeDetectionStrategy.Default,
})
export class BetslipSummaryFrameComponent {
  protected readonly previewCode = previewCode;
  protected readonly settings = inject(BetslipSettingsService);
  protected readonly allowPreviewCoupon = inject(EnvironmentHelper).environment.terminal.allowPreviewCoupon;
  /** There the keypad stands beside the picks, with the button. */
  protected readonly isMachine = inject(EnvironmentHelper).config.app === AppType.terminal;

  readonly type = input.required<BetType>();
}
