/*
 * Passes on the winnings limit from the betslip settings; callers have to be ready for null as
 * well as a number.
 */
import { inject, Injectable } from '@angular/core';
import { BetslipSettingsService } from '@modules/betslip-settings/betslip-settings.service';

/** The most that one betslip may win. */
@Injectable({ providedIn: 'root' })
export class MaxWinService {
  private readonly settings = inject(BetslipSettingsService);

  getWinningsLimit(): number | null {
    return this.settings.getWinningsLimit();
  }
}
