/*
 * Keeps the stake field of one single bet in step with the bet, in both directions, and holds the
 * flags for its stake notices. What is typed goes to the bet at each key and from there to the
 * stored input. Changes from elsewhere come in through the subscriptions of ngOnInit, which
 * refresh the flags, the field or both. While the field has focus, its text is left alone.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, inject, OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl } from '@angular/forms';
import { EError } from '@modules/betslip-errors-list/betslip-error.enum';
import { ErrorsService } from '@modules/betslip-errors-list/errors.service';
import { SelectionErrorsListComponent } from '@modules/betslip-errors-list/selection-errors-list.component';
import { BetslipSettingsService } from '@modules/betslip-settings/betslip-settings.service';
import { decorateCurrency, toAmount } from '@modules/betslip/base/betslip-amounts';
import { BetsReason } from '@modules/betslip/enums/bets-reason.enum';
import { BetslipService } from '@modules/betslip/services/betslip.service';
import { ToggleService } from '@modules/betslip/services/toggle.service';
import { TypeSingleService } from '@modules/betslip/services/stakes/type-single.service';
import { UserService } from '@modules/betslip/services/user.service';
import { StakePipe } from '@modules/shared/pipes/stake.pipe';
import { delay, filter, merge } from 'rxjs';
import { StakeFieldComponent } from '../stake-field.component';
import { BetRowComponent } from './bet-row.component';
import { BetslipBetBaseComponent } from './betslip-bet-base.component';

/** A pick that is placed by itself. Beside others it has a stake of its own; a lone one takes that of the summary. */
@Component({
  selector: 'betslip-bet-single',
  imports: [BetRowComponent, SelectionErrorsListComponent, StakePipe, StakeFieldComponent],
  templateUrl: './betslip-bet-single.component.html',
  styleUrl: './betslip-bet-single.component.scss',
  changeDetection: ChangeDetectionStrategy.Default,
})
export class BetslipBetSingleComponent extends BetslipBetBaseComponent implements OnInit {
  private readonly betslip = inject(BetslipService);
  private readonly destroyRef = inject(DestroyRef);
  protected readonly settings = inject(BetslipSettingsService);
  private readonly user = inject(UserService);
  private readonly single = inject(TypeSingleService);
  private readonly errors = inject(ErrorsService);
  private readonly panel = inject(ToggleService);

  /** What the row last took from the bet, or gave to it. */
  stake = 0;
  /**
   * A reset would bring back 0.00 instead of null, so the value is a string throughout.
   */
  readonly stakeControl = new FormControl('0.00', { nonNullable: true });
  /** The stake is being typed. */
  focused = false;
  possibleWinBelowStake = false;
  underMinimumStake = false;
  limitExceed = false;

  ngOnInit(): void {
    // The first fill has to wait for ngOnInit, because the required bet input has no value in the
    // constructor. Outside the constructor the subscriptions below also need the DestroyRef passed
    // in.
    this.updateStake();
    const { stakePerBetChanged, totalStakeSingleChanged, betMaxChanged } = this.single;
    merge(stakePerBetChanged, totalStakeSingleChanged, betMaxChanged)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => {
        this.update();
        this.updateStake();
      });
    // The panel is asked at each event, so changes that come while the betslip is not active are
    // dropped for this row.
    const betsChanged$ = this.bets.betsChanged.pipe(filter(() => this.panel.betslipActive));
    // At once: a press places the stakes of now.
    betsChanged$
      .pipe(
        filter(({ reason }) => reason !== BetsReason.Stake),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe(() => this.updateStake());
    // The flags follow after the configured delay. As takeUntilDestroyed stands after delay, an
    // event still waiting when the row goes is dropped.
    betsChanged$
      .pipe(delay(this.settings.delayTime.calculations), takeUntilDestroyed(this.destroyRef))
      .subscribe(() => this.update());
    merge(this.settings.settingsChanged, this.user.userLoggedChanged)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => this.update());
    // Either win threshold error ends the typing state, so that the next updateStake may overwrite
    // what the user typed. Rows without focus ignore it.
    this.errors.errorInvoked
      .pipe(
        filter(
          ({ id }) =>
            this.focused && (id === EError.WinThresholdExceeded || id === EError.TemporaryAccountWinThresholdExceeded),
        ),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe(() => this.onBlur());
  }

  onFocus(): void {
    this.focused = true;
  }

  onBlur(): void {
    // Clears just the flag; the field keeps its text until updateStake runs again.
    this.focused = false;
  }

  onKeyup(): void {
    this.stake = toAmount(this.stakeControl.value);
    // The bet must have the new stake before getStakesTogether is read below, or the stored total
    // would lag one key behind.
    this.bets.setStakeToBet(this.stake, this.bet().selection.id);
    this.single.resetStakePerBet();
    // The summary computes its total only a moment later.
    this.betslip.registerUserInputInLocalStorage('type-single', 'totalStake', this.single.getStakesTogether());
    this.betslip.registerUserInputInLocalStorage('type-single', 'stake', this.stake);
  }

  update(): void {
    const bet = this.bet();
    // Three independent checks of the same bet, so more than one flag can be set at a time.
    this.possibleWinBelowStake = this.bets.isBetPossibleWinBelowStake(bet);
    this.underMinimumStake = this.bets.isBetUnderMinimumStake(bet);
    this.limitExceed = this.bets.isBetLimitExceed(bet);
  }

  updateStake(): void {
    // Writing here during typing would replace a half-typed amount and move the cursor.
    if (!this.focused) {
      // A bet without a stake counts as 0.
      this.stake = this.bet().stake || 0;
      this.stakeControl.setValue(decorateCurrency(this.stake));
    }
  }

  showLimit(): boolean {
    // A missing limit counts as 0, and 0 means that none is shown, whatever the settings say.
    return (this.bet().limit ?? 0) > 0 && this.settings.showLimit();
  }
}
