import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  ElementRef,
  inject,
  untracked,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { EnvironmentHelper } from '@environments/environment-helper';
import { BetsService } from '@modules/betslip/services/picks/bets.service';
import { ToggleService } from '@modules/betslip/services/toggle.service';
import { TERMINAL_MONEY } from '@modules/core/api/terminal/terminal-money';
import { ScenicViewService } from '@modules/main-site-container/scenic-view.service';
import { AppType } from '@modules/shared/enums/app-type.enum';
import { DialogFocus } from '@modules/shared/modal/dialog-focus';
import { ModalService } from '@modules/shared/modal/modal.service';
import { PressShield } from '@modules/shared/modal/press-shield';
import { StakePipe } from '@modules/shared/pipes/stake.pipe';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { UserQueries } from '@modules/shared/user/user-queries';
import { EMPTY } from 'rxjs';
import { KeyboardTarget } from '../keyboard-target';
import { KeyboardType } from '../keyboard-type.enum';
import { PlaceBetButtonComponent } from './place-bet-button.component';
import { StakeKeypadService } from './stake-keypad.service';
import { StakeKeysComponent } from './stake-keys.component';
import { VirtualKeyboardSelectionErrorsListComponent } from './virtual-keyboard-selection-errors-list.component';
import { VirtualKeyboardService } from '../virtual-keyboard.service';

/** In milliseconds: less than for other things that open, so that whoever types at once loses no digit. */
const DOUBLE_TAP_TIME = 300;

/**
 * The keypad for stakes: what is typed, what it may win, what is wrong with it, and the way to place the bet. Its content is
 * what the stake is for, where the keypad covers that.
 */
@Component({
  selector: 'virtual-keyboard',
  imports: [
    PlaceBetButtonComponent,
    StakeKeysComponent,
    StakePipe,
    VirtualKeyboardSelectionErrorsListComponent,
    ZvkIconComponent,
  ],
  templateUrl: './virtual-keyboard.component.html',
  styleUrls: ['./stake-display.scss', './virtual-keyboard.component.scss'],
  // The service changes in place.
  changeDetection: ChangeDetectionStrategy.Default,
})
export class VirtualKeyboardComponent {
  protected readonly keyboard = inject(VirtualKeyboardService);
  protected readonly stakes = inject(StakeKeypadService);
  protected readonly panel = inject(ToggleService);
  private readonly bets = inject(BetsService);
  private readonly shield = inject(PressShield);
  private readonly scenicView = inject(ScenicViewService);
  private readonly user = inject(UserQueries);
  private readonly deposit = toSignal(inject(TERMINAL_MONEY)?.availableMoney$ ?? EMPTY);

  /** On a shop's machine it never goes. */
  protected readonly isFixed = inject(EnvironmentHelper).config.app === AppType.terminal;
  /** Beside a page that has no betslip nobody sees what the keypad would place. */
  protected readonly isWithoutBetslip = computed(
    () => this.panel.standsBesidePage() && !this.scenicView.hasBetslipBeside(),
  );
  protected readonly quickStakes = [10, 20, 50, 100];
  protected readonly focus = new DialogFocus();
  private readonly box = viewChild<ElementRef<HTMLElement>>('box');

  constructor() {
    this.keyboard.active = true;
    const modals = inject(ModalService);
    effect((onCleanup) => {
      const box = this.box();
      if (box && !this.isFixed) {
        this.shield.raise(box.nativeElement, DOUBLE_TAP_TIME);
        this.focus.take(box.nativeElement);
        modals.closeTopmost = () => this.keyboard.close();
        onCleanup(() => {
          this.focus.release();
          modals.closeTopmost = undefined;
        });
      }
    });
    effect(() => {
      if (this.isWithoutBetslip() && this.field) {
        untracked(() => this.keyboard.close());
      }
    });
  }

  /** The open field for a stake. What is typed into others, such as a PIN, is nothing to the keypad. */
  protected get field(): KeyboardTarget | undefined {
    return this.keyboard.currentKeyboardType === KeyboardType.Keypad ? this.keyboard.currentElement : undefined;
  }

  /** Opens the total first when no field is open. */
  protected type(change: () => void): void {
    if (!this.field) {
      this.keyboard.totalStakeField?.open();
    }
    change();
  }

  /** A cashier takes the money by hand. */
  protected getIsEnoughDepositToPlaceBet(): boolean {
    const money = this.user.isLoggedInAsTerminal() ? this.deposit() : this.user.balance.value;
    return this.user.isLoggedInAsMerchant() || this.keyboard.inputAmount <= (money ?? -1);
  }

  /** Whether a pick keeps the bet from being placed, whatever is typed. On a shop's machine it stands beside the keypad. */
  protected isHeldUp(): boolean {
    return (
      this.isFixed &&
      this.keyboard.isInputOfSummary() &&
      this.bets
        .getAllBets()
        .some(
          ({ isActive, isSuspendedOrNotVisible, errors }) => isActive && (isSuspendedOrNotVisible || errors.length > 0),
        )
    );
  }

  /** The explanation stands where the keypad does. */
  protected openCalculationsInfoModal(): void {
    this.keyboard.close();
    this.stakes.openCalculationsInfoModal();
  }

  /** Places the fast bet with the stake that its field has by then. */
  protected placeFastBet(): void {
    if (!this.keyboard.isEmpty) {
      this.keyboard.close();
      this.stakes.placeFastBet();
    }
  }

  /** Buttons are pressed by the keys that press buttons. */
  protected onKeydown(event: KeyboardEvent): void {
    const isOnButton = event.target instanceof HTMLButtonElement;
    if (event.ctrlKey || event.metaKey || event.altKey || !this.useKey(event.key, isOnButton)) {
      return;
    }
    event.preventDefault();
    event.stopPropagation();
  }

  private useKey(key: string, isOnButton: boolean): boolean {
    if (this.keyboard.typeStakeKey(key)) {
      return true;
    }
    if (key === 'Escape') {
      this.keyboard.close();
    } else if (key === 'Enter' && !isOnButton) {
      this.keyboard.enterClicked();
    } else {
      return false;
    }
    return true;
  }
}
