/*
 * Decides how a press on the place button, its login or its odds question reaches PlaceBetService.
 * A plain press goes through StakeKeypadService, which closes the keyboard and may have a cashier
 * take money before it calls back; login and confirmation close the keyboard here and stop if its
 * field was empty. The getters read the services anew at each change detection, while
 * buttonEnabled follows a stream until the component is destroyed.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { BetsService } from '@modules/betslip/services/picks/bets.service';
import { BetslipOddsChangeBehaviorService } from '@modules/betslip/services/placement/betslip-odds-change-behavior.service';
import { PlaceBetService } from '@modules/betslip/services/placement/place-bet.service';
import { TypeService } from '@modules/betslip/services/stakes/type.service';
import { UserService } from '@modules/betslip/services/user.service';
import { TERMINAL_MONEY } from '@modules/core/api/terminal/terminal-money';
import { UserQueries } from '@modules/shared/user/user-queries';
import { of } from 'rxjs';
import { StakeKeypadService } from './stake-keypad.service';
import { VirtualKeyboardService } from '../virtual-keyboard.service';

/** Places the betslip; signs the user in first, or has them decide about changed odds. */
@Component({
  selector: 'betslip-place-bet-button',
  templateUrl: './place-bet-button.component.html',
  styleUrl: './place-bet-button.component.scss',
  // The services that it reads change in place.
  changeDetection: ChangeDetectionStrategy.Default,
  host: {
    '[class.rates-change]': 'placement.showConfirmOrCancelButtons',
  },
})
export class PlaceBetButtonComponent {
  protected readonly placement = inject(PlaceBetService);
  protected readonly user = inject(UserService);
  protected readonly stakes = inject(StakeKeypadService);
  private readonly keyboard = inject(VirtualKeyboardService);
  private readonly bets = inject(BetsService);
  private readonly oddsChange = inject(BetslipOddsChangeBehaviorService);
  private readonly type = inject(TypeService);
  private readonly userQueries = inject(UserQueries);
  /**
   * Where there is no such stream, a deposit is taken as given. Until an existing one has emitted,
   * the signal is undefined, which counts as no deposit.
   */
  private readonly hasDeposit = toSignal(inject(TERMINAL_MONEY)?.terminalHasDeposit$ ?? of(true));

  protected readonly signInText: string = 'log in and place bet ';
  buttonEnabled = true;

  constructor() {
    this.placement
      .getplaceBetButtonReady()
      .pipe(takeUntilDestroyed())
      .subscribe((isReady) => (this.buttonEnabled = isReady));
  }

  get isMobilePlaceBetButtonDisabled(): boolean {
    return (
      !this.buttonEnabled ||
      this.lacksMoney ||
      !this.placement.canBePlaced ||
      this.placement.showProcessingModal ||
      this.oddsChange.isPlaceBetDisabledByOddsChangeBehavior
    );
  }

  /** A kiosk bets with the cash that its customer has put in. */
  protected get lacksMoney(): boolean {
    return this.userQueries.isLoggedInAsTerminal() && !this.hasDeposit();
  }

  /**
   * Both must hold: the changed odds block the placing, and the user has folded the question away.
   */
  protected get isOddsQuestionFolded(): boolean {
    return this.oddsChange.isPlaceBetDisabledByOddsChangeBehavior && this.oddsChange.isFoldedByUser;
  }

  /** Whether changed odds can be accepted. */
  protected get canConfirm(): boolean {
    return this.placement.canBePlaced;
  }

  get showPlaceBonusBetLabel(): boolean {
    return this.bets.isSaidToTakeBonus(this.type.activeType);
  }

  /**
   * The callback is dropped if the field is empty or the betslip can't be placed; for a cashier it
   * waits until the money is confirmed.
   */
  protected onClickPlaceBet(): void {
    this.stakes.onClickPlaceBet(() => this.placeBet());
  }

  protected onClickLogIn(): void {
    if (this.closeKeyboard()) {
      this.placement.placeBetAfterLogin();
    }
  }

  /**
   * A cashier is asked for money again only if the total has changed since it was collected: with
   * 10 taken, a total of 10 is placed at once, one of 16 asks first.
   */
  protected onClickConfirm(): void {
    if (this.closeKeyboard()) {
      this.placement.hideCancelOrConfirmButtons();
      this.stakes.placeAgain(() => this.placement.placeBet());
    }
  }

  protected onClickCancel(): void {
    // Set directly and not through the ready stream, whose next value overwrites it.
    this.buttonEnabled = true;
    this.placement.hideCancelOrConfirmButtons();
  }

  protected placeBet(): void {
    this.placement.placeBet();
  }

  /** False when the press only leaves an empty field: the stake that comes back there has to be seen first. */
  private closeKeyboard(): boolean {
    // Read before closing, because a stake field that is left empty gets its former amount back.
    const { isEmpty } = this.keyboard;
    this.keyboard.close();
    return !isEmpty;
  }
}
