import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { BetslipMobileErrorsSnackbarComponent } from '@modules/betslip-errors-list/betslip-mobile-errors-snackbar.component';
import { BetslipOddsChangeBehaviorService } from '@modules/betslip-settings/betslip-odds-change-behavior.service';

/** What the betslip tells and asks also while its panel is closed. */
@Component({
  selector: 'betslip-background',
  imports: [BetslipMobileErrorsSnackbarComponent],
  template: `<betslip-mobile-errors-snackbar />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BetslipBackgroundComponent {
  constructor() {
    // It works by itself for as long as the app lives.
    inject(BetslipOddsChangeBehaviorService);
  }
}
