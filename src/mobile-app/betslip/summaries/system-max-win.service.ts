import { inject, Injectable } from '@angular/core';
import { BetslipSettingsService } from '@modules/betslip-settings/betslip-settings.service';
import { TaxService } from '@modules/betslip/services/stakes/tax.service';
import { MaxWinService } from './max-win.service';

/** With which stake the combinations of a system win the most that may be won. Each summary of a system has its own. */
@Injectable()
export class SystemMaxWinService {
  private readonly settings = inject(BetslipSettingsService);
  private readonly maxWin = inject(MaxWinService);
  private readonly tax = inject(TaxService);

  /**
   * The stake of each combination, given the odds of all, with which their payouts together reach the maximum. A
   * combination whose win reaches the threshold pays the tax on winnings, so the others may win more, and some of them
   * may reach it, too. Not a number without odds.
   */
  calculateStake(odds: readonly number[], maximumWin = this.maxWin.getWinningsLimit() ?? 0): number {
    const taxRate = this.settings.getTaxFromWin() ?? 0;
    const ratio = (this.settings.getTaxFromWinThreshold() ?? 0) / maximumWin || 0;
    let sum = odds.reduce((total, rate) => total + rate, 0);
    let untaxed = odds;
    for (let taxed = odds; taxed.length > 0;) {
      const threshold = sum * ratio;
      taxed = untaxed.filter((rate) => rate >= threshold);
      untaxed = untaxed.filter((rate) => rate < threshold);
      sum -= taxed.reduce((total, rate) => total + rate * taxRate, 0);
    }
    return sum > 0 ? this.tax.subtractTax(maximumWin / sum) : NaN;
  }
}
