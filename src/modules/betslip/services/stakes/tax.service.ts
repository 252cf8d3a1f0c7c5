import { inject, Injectable } from '@angular/core';
import { BetslipSettingsService } from '@modules/betslip-settings/betslip-settings.service';
import { roundStake } from '@modules/shared/helpers/round-stake';
import { floorStake, isAbove } from '../../base/betslip-amounts';

/** What happens to the cents of a taxed stake. */
export enum TaxAdjustMode {
  round = 'round',
  floor = 'floor',
  none = 'none',
}

/** The two taxes of a bet, forwards and back: one on the stake, and one on winnings above a threshold. */
@Injectable({ providedIn: 'root' })
export class TaxService {
  private readonly settings = inject(BetslipSettingsService);

  /** What is left of a stake after its tax. */
  adjustTax(stake: number, mode = TaxAdjustMode.round): number {
    const net = stake * this.stakeRatio;
    switch (mode) {
      case TaxAdjustMode.round:
        return roundStake(net);
      case TaxAdjustMode.floor:
        return floorStake(net);
      default:
        return net;
    }
  }

  /** The stake of which so much is left after its tax. */
  subtractTax(net: number): number {
    return floorStake(net / this.stakeRatio);
  }

  /** What is paid out of a win. */
  adjustExtraTax(win: number): number {
    return isAbove(win, this.winThreshold) ? roundStake(win * this.winRatio) : win;
  }

  /** The win of which so much is paid out. */
  subtractExtraTax(netWin: number): number {
    return isAbove(netWin, this.winThreshold) ? floorStake(netWin / this.winRatio) : netWin;
  }

  private get stakeRatio(): number {
    return 1 - (this.settings.getTax() ?? 0);
  }

  private get winThreshold(): number {
    return this.settings.getTaxFromWinThreshold() ?? 0;
  }

  private get winRatio(): number {
    return 1 - (this.settings.getTaxFromWin() ?? 0);
  }
}
