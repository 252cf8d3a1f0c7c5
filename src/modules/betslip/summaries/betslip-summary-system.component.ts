/*
 * Keeps the total stake field and the possible winnings of a system bet in step with the service
 * that holds its systems. Changes announced by that service are merged into one refresh, which
 * fills the field, has the total stored and then works out the winnings. Typing a total goes the
 * other way: the service gets the number first, and the winnings follow from its systems. The
 * results are written back onto the service, so whoever shares it reads the same figures.
 */
import { ChangeDetectionStrategy, Component, inject, OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ReactiveFormsModule } from '@angular/forms';
import { StakePipe } from '@modules/shared/pipes/stake.pipe';
import { VirtualKeyboardInputComponent } from '@modules/virtual-keyboard/virtual-keyboard-input.component';
import { auditTime, filter, merge } from 'rxjs';
import { StakeKeyFilterDirective } from '../bets/stake-key-filter.directive';
import { BetslipBet } from '../classes/betslip-bet';
import { BetType } from '../enums/bet-type.enum';
import { RateFormat } from '../enums/rate-format.enum';
import { TypeSystemService } from '../services/type-system.service';
import { BetslipSummaryBaseComponent } from './betslip-summary-base.component';
import { BetslipSummaryFrameComponent } from './betslip-summary-frame.component';
import { SystemMaxWinService } from './system-max-win.service';

/** The stake of all chosen combinations of a system, and the most that they may win. */
@Component({
  selector: 'betslip-summary-system',
  imports: [
    BetslipSummaryFrameComponent,
    ReactiveFormsModule,
    StakeKeyFilterDirective,
    StakePipe,
    VirtualKeyboardInputComponent,
  ],
  providers: [SystemMaxWinService],
  templateUrl: './betslip-summary-system.component.html',
  styleUrl: './betslip-summary.scss',
  changeDetection: ChangeDetectionStrategy.Default,
})
export class BetslipSummarySystemComponent extends BetslipSummaryBaseComponent implements OnInit {
  private readonly systemMaxWin = inject(SystemMaxWinService);

  protected readonly service = inject(TypeSystemService);
  protected readonly betType = BetType.System;

  override ngOnInit(): void {
    super.ngOnInit();
    const { systemsUpdated, totalStakeSystemsUpdated, stakePerBetUpdated, variantsChanged$ } = this.service;
    // One change may set off several of these streams in a row; auditTime(0) waits for the burst
    // to end, so there is one refresh with the final values. The filter stands after it, so that
    // activity and focus are judged at the moment of refreshing, not when the change came.
    merge(systemsUpdated, totalStakeSystemsUpdated, stakePerBetUpdated, variantsChanged$)
      .pipe(
        auditTime(0),
        filter(() => this.isActive() && !this.service.focused),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe(() => this.refresh());
  }

  protected refresh(): void {
    this.totalStakeControl.setValue(this.decorateCurrency(this.service.totalStake));
    this.service.setTotalStakeToLocalStorage(this.undecorateCurrency(this.service.totalStake));
    this.calculateWinnings();
  }

  /**
   * An empty field counts as 0, since Number('') is 0. The service takes the new total before the
   * change is announced, so that listeners find it there. The field isn't written here, which
   * leaves the user's typing as it stands.
   */
  protected onKeyupTotalStake(): void {
    const total = Number(this.totalStakeControl.value);
    this.registerUserInputInLocalStorage('type-system', 'totalStake', total);
    this.service.setNewTotalStake(total);
    this.service.totalStakeSystemsChanged.next(total);
    this.calculateWinnings();
  }

  protected getStakeForWin(win: number): number {
    return this.systemMaxWin.calculateStake(this.getOdds(), win);
  }

  /**
   * The stake is that of each combination, and each win is taxed by itself before the sum. With a
   * stake of 2, odds of 3 and 5 and no tax, the result is 6 + 10 = 16; without chosen combinations
   * it is 0.
   */
  protected getWinWithStake(stake: number): number {
    const net = this.tax.adjustTax(stake);
    return this.getOdds().reduce((sum, odds) => sum + this.tax.adjustExtraTax(odds * net), 0);
  }

  /**
   * Also true when no system is chosen, because every() holds for an empty list.
   */
  protected hasMinimumStake(): boolean {
    return this.getSelected().every(({ stakePerBet }) => stakePerBet <= this.minimumStake);
  }

  /**
   * Refreshes at once, whether or not the service is focused, unlike the merged streams in
   * ngOnInit.
   */
  protected setStake(stake: number): void {
    this.registerUserInputInLocalStorage('type-system', 'stakePerBet', stake);
    this.service.stakePerBetChanged.next(stake);
    this.refresh();
  }

  /** The wins of a system are compared after the tax on winnings. */
  protected override getCap(): number {
    return this.getWinningsLimit();
  }

  /**
   * Works from the stake of each combination: odds of 2 and 3 at 10 each give wins of 20 and 30
   * without tax, thus a minimum of 20 and a maximum of 50. Wins of 0 are dropped, or they would
   * pull the minimum down to 0.
   */
  private calculateWinnings(): void {
    const { service } = this;
    this.rateBoost.totalStakeUpdate$.next(service.totalStake);
    const wins = this.getSelected().flatMap(({ combinations, stakePerBet }) => {
      const net = this.tax.adjustTax(stakePerBet);
      return combinations.map((bets) => this.getOddRateOfBets(bets) * net).filter((win) => win > 0);
    });
    const netWins = wins.map((win) => this.tax.adjustExtraTax(win));
    const limit = this.getWinningsLimit();
    service.possWinsWithoutExtraTax = wins;
    // From here on nothing is set or announced by this method, though the wins before the extra
    // tax are already on the service.
    if (this.checkForThresholdsExceeded(wins, netWins)) {
      return;
    }
    // Starting from the limit caps the minimum: wins of 20 and 30 under a limit of 15 give 15. The
    // check of the length keeps an empty list from yielding the limit itself.
    service.possMinWinnings = netWins.length > 0 ? netWins.reduce((lowest, win) => Math.min(lowest, win), limit) : 0;
    service.possMaxWinnings = this.isLimitLowerThanMinimumStake()
      ? limit
      : netWins.reduce((sum, win) => sum + this.roundStake(win), 0);
    service.possMaxWinningsChanged.next(service.possMaxWinnings);
  }

  /** Of each chosen combination. */
  private getOdds(): readonly number[] {
    return this.getSelected().flatMap(({ combinations }) => combinations.map((bets) => this.getOddRateOfBets(bets)));
  }

  /** Only decimal odds are rounded. */
  private getOddRateOfBets(bets: readonly BetslipBet[]): number {
    // Picks at 1.5 and 2.4 make 3.6. The product starts at 1, so it is rounded once at the end and
    // not after each pick.
    const odds = bets.reduce((product, { selection }) => product * this.bets.getOdds(selection), 1);
    return this.betslipSettings.getRateFormat() === RateFormat.fractional ? odds : this.roundStake(odds);
  }

  private getSelected() {
    return this.service.systems.filter(({ selected }) => selected);
  }
}
