/*
 * Shows the total stake of a system and works out the range of its wins from every combination of
 * the chosen variants. The service holds the variants and their stakes. A typed total, a set stake
 * per bet or an outside change leads to refresh, which stores and shows the total and then
 * rebuilds the odds and wins. Those odds stay in a field, because the conversions between stake
 * and win need them later.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { decorateCurrency } from '@modules/betslip/base/betslip-amounts';
import { BetslipBet } from '@modules/betslip/classes/betslip-bet';
import { BetType } from '@modules/betslip/enums/bet-type.enum';
import { TypeSystemService } from '@modules/betslip/services/stakes/type-system.service';
import { roundStake } from '@modules/shared/helpers/round-stake';
import { StakePipe } from '@modules/shared/pipes/stake.pipe';
import { merge, Observable } from 'rxjs';
import { BetslipSummaryBaseComponent, sum } from './betslip-summary-base.component';
import { BetslipSummaryFrameComponent } from './betslip-summary-frame.component';
import { SystemMaxWinService } from './system-max-win.service';

/** The stake of all chosen combinations of a system, and the most that they may win. */
@Component({
  selector: 'betslip-summary-system',
  imports: [BetslipSummaryFrameComponent, StakePipe],
  providers: [SystemMaxWinService],
  templateUrl: './betslip-summary-system.component.html',
  styleUrl: './betslip-summary.scss',
  changeDetection: ChangeDetectionStrategy.Default,
})
export class BetslipSummarySystemComponent extends BetslipSummaryBaseComponent {
  private readonly systemMaxWin = inject(SystemMaxWinService);

  protected readonly service = inject(TypeSystemService);
  readonly betType = BetType.System;

  /** Of each chosen combination. */
  private odds: readonly number[] = [];

  protected refresh(): void {
    // Reads the total from the service, so a new stake has to be there before refresh is called.
    this.service.setTotalStakeToLocalStorage(decorateCurrency(this.service.totalStake));
    this.showAmount(this.totalStakeControl, this.service.totalStake);
    this.calculateWinnings();
  }

  protected getStakeChanges(): Observable<unknown> {
    const { systemsUpdated, totalStakeSystemsUpdated, stakePerBetUpdated, variantsChanged$ } = this.service;
    return merge(systemsUpdated, totalStakeSystemsUpdated, stakePerBetUpdated, variantsChanged$);
  }

  protected onKeyupTotalStake(): void {
    this.onFocus(this.totalStakeControl);
    const total = Number(this.totalStakeControl.value);
    this.betslip.registerUserInputInLocalStorage('type-system', 'totalStake', total);
    this.service.setNewTotalStake(total);
    this.service.totalStakeSystemsChanged.next(total);
    this.refresh();
  }

  protected getStakeForWin(win: number): number {
    // Uses the odds of the last calculateWinnings; before the first one the list is empty.
    return this.systemMaxWin.calculateStake(this.odds, win);
  }

  protected getWinWithStake(stake: number): number {
    // The stake goes on each combination, not on the whole system. Tax comes off the stake first,
    // and the extra tax is applied to each win separately.
    const net = this.tax.adjustTax(stake);
    return sum(this.odds.map((odds) => this.tax.adjustExtraTax(odds * net)));
  }

  protected hasMinimumStake(): boolean {
    // Also true when no variant is chosen.
    return this.getSelected().every(({ stakePerBet }) => stakePerBet <= this.minimumStake);
  }

  /**
   * Takes the stake per bet, while the field shows the total of all combinations.
   */
  protected setStake(stake: number): void {
    this.betslip.registerUserInputInLocalStorage('type-system', 'stakePerBet', stake);
    this.service.stakePerBetChanged.next(stake);
    this.refresh();
  }

  /** The wins of a system are compared after the tax on winnings. */
  protected override getCap(): number {
    return this.getWinningsLimit();
  }

  private calculateWinnings(): void {
    const { service } = this;
    this.announceStake();
    // One entry per combination, in the same order as the odds below, because the wins pair the
    // two lists by index.
    const stakes = this.getSelected().flatMap(({ combinations, stakePerBet }) =>
      combinations.map(() => this.tax.adjustTax(stakePerBet)),
    );
    this.odds = this.getSelected().flatMap(({ combinations }) =>
      combinations.map((bets) => this.getOddRateOfBets(bets)),
    );
    // Wins of 0 are dropped only after the pairing, so the indexes still match; left in, they
    // would pull the least win down to 0. Odds of 6, 8, 12 and 24 with a stake of 1 each, untaxed,
    // give wins from 6 to 50 in all.
    const wins = this.odds.map((odds, index) => odds * stakes[index]!).filter((win) => win > 0);
    const netWins = wins.map((win) => this.tax.adjustExtraTax(win));
    const limit = this.getWinningsLimit();
    service.possWinsWithoutExtraTax = wins;
    // The service has the new wins by now, but its least and highest win stay as they were if the
    // check ends the pass.
    if (this.checkForThresholdsExceeded(wins, netWins)) {
      return;
    }
    // A large system has many wins, and spreading a very long list into Math.min can exceed the
    // number of arguments allowed; reduce has no such bound.
    service.possMinWinnings = netWins.length > 0 ? netWins.reduce((lowest, win) => Math.min(lowest, win), limit) : 0;
    service.possMaxWinnings = this.isLimitLowerThanMinimumStake() ? limit : sum(netWins.map((win) => roundStake(win)));
    service.possMaxWinningsChanged.next(service.possMaxWinnings);
  }

  /** Only decimal odds are rounded. */
  private getOddRateOfBets(bets: readonly BetslipBet[]): number {
    // Starts at 1, so odds of 2 and 3 give 6.
    const odds = bets.reduce((product, { selection }) => product * this.bets.getOdds(selection), 1);
    return this.settings.getRateFormat() === 'fractional' ? odds : roundStake(odds);
  }

  private getSelected() {
    return this.service.systems.filter(({ selected }) => selected);
  }
}
