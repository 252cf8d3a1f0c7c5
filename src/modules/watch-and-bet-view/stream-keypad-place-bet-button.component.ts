import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { PlaceBetButtonComponent } from '@modules/virtual-keyboard/stakes/place-bet-button.component';

/** Places the pick of the stream's keypad. The keypad stays in force: after a refusal it shows the same pick and stake. */
@Component({
  selector: 'stream-keypad--place-bet-button',
  templateUrl: '../virtual-keyboard/stakes/place-bet-button.component.html',
  styleUrl: '../virtual-keyboard/stakes/place-bet-button.component.scss',
  // The services that it reads change in place.
  changeDetection: ChangeDetectionStrategy.Default,
})
export class StreamKeypadPlaceBetButtonComponent extends PlaceBetButtonComponent {
  readonly disabledByVirtualKeyboard = input(false);

  protected override readonly signInText = 'faça login e aposte';
  private readonly navigation = inject(NavigationService);

  override get isMobilePlaceBetButtonDisabled(): boolean {
    return this.disabledByVirtualKeyboard();
  }

  protected override get canConfirm(): boolean {
    return !this.disabledByVirtualKeyboard();
  }

  protected override onClickPlaceBet(): void {
    if (this.stakes.checkIfCanBePlaced()) {
      this.placeBet();
    }
  }

  /** The bet is placed after the sign-in, as it stands now. */
  protected override onClickLogIn(): void {
    if (this.stakes.checkIfCanBePlaced()) {
      this.placeBet();
    } else {
      void this.navigation.navigateToLogin();
    }
  }

  protected override onClickConfirm(): void {
    this.placement.hideCancelOrConfirmButtons();
    this.onClickPlaceBet();
  }

  protected override placeBet(): void {
    this.stakes.placeFastBet(true);
  }
}
