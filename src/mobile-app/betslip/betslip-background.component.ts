/*
 * Keeps the error snackbar and two bet dialogs rendered apart from the betslip panel, and starts
 * three services by injecting them. It has no state or inputs of its own: the child components and
 * the services do the work.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { AnonymousBetModalComponent } from '@mobile-app/betslip/e-betslip/anonymous-bet-modal.component';
import { PlaceBetConfirmComponent } from '@mobile-app/betslip/place-bet/place-bet-confirm.component';
import { SidebarTvService } from '@mobile-app/betslip/sidebar-tv.service';
import { BetslipMobileErrorsSnackbarComponent } from '@modules/betslip-errors-list/betslip-mobile-errors-snackbar.component';
import { BetslipOddsChangeBehaviorService } from '@modules/betslip/services/placement/betslip-odds-change-behavior.service';
import { BetslipSelectionsFromUrlService } from '@modules/betslip/services/picks/betslip-selections-from-url.service';

/** What the betslip tells and asks also while its panel is closed. */
@Component({
  selector: 'betslip-background',
  imports: [AnonymousBetModalComponent, BetslipMobileErrorsSnackbarComponent, PlaceBetConfirmComponent],
  template: `
    <betslip-mobile-errors-snackbar />
    <anonymous-bet-modal />
    <place-bet-confirm />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BetslipBackgroundComponent {
  /**
   * Asking for a service creates it if nobody has done so yet, and that is all that is needed
   * here, so the results are dropped. Though they look unused, removing one of these lines can
   * leave its service unstarted.
   */
  constructor() {
    // They work by themselves for as long as the app lives.
    inject(BetslipOddsChangeBehaviorService);
    inject(BetslipSelectionsFromUrlService);
    inject(SidebarTvService);
  }
}
