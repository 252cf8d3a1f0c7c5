import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  effect,
  ElementRef,
  inject,
  output,
} from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FastBetService } from '@modules/betslip-compact/fast-bet.service';
import { BetslipErrorsListComponent } from '@modules/betslip-errors-list/betslip-errors-list.component';
import { BetNoticeComponent } from '@modules/betslip/bets/bet-notice.component';
import { PlaceBetService } from '@modules/betslip/services/placement/place-bet.service';
import { ModalService } from '@modules/shared/modal/modal.service';
import { StakePipe } from '@modules/shared/pipes/stake.pipe';
import { UserQueries } from '@modules/shared/user/user-queries';
import { StakeKeypadService } from '@modules/virtual-keyboard/stakes/stake-keypad.service';
import { StakeKeysComponent } from '@modules/virtual-keyboard/stakes/stake-keys.component';
import { VirtualKeyboardSelectionErrorsListComponent } from '@modules/virtual-keyboard/stakes/virtual-keyboard-selection-errors-list.component';
import { VirtualKeyboardService } from '@modules/virtual-keyboard/virtual-keyboard.service';
import { distinctUntilChanged } from 'rxjs';
import { PickedOddsComponent } from './picked-odds.component';
import { StreamKeypadPlaceBetButtonComponent } from './stream-keypad-place-bet-button.component';
import { WatchAndBetViewHelper } from './watch-and-bet-view-helper.service';

/** The keypad beside a stream: the one pick, its stake, and the way to place it. */
@Component({
  selector: 'stream-keypad',
  imports: [
    BetNoticeComponent,
    BetslipErrorsListComponent,
    PickedOddsComponent,
    StakeKeysComponent,
    StakePipe,
    StreamKeypadPlaceBetButtonComponent,
    VirtualKeyboardSelectionErrorsListComponent,
  ],
  templateUrl: './stream-keypad.component.html',
  styleUrls: ['../virtual-keyboard/stakes/stake-display.scss', './stream-keypad.component.scss'],
  // The keyboard and the bet change in place.
  changeDetection: ChangeDetectionStrategy.Default,
  host: { role: 'region', 'aria-label': 'valor da aposta', tabindex: '-1', '(keydown)': 'onKeydown($event)' },
})
export class StreamKeypadComponent {
  readonly hideKeypadEvent = output<true>();
  readonly clearBetEvent = output<true>();

  protected readonly keyboard = inject(VirtualKeyboardService);
  protected readonly stakes = inject(StakeKeypadService);
  protected readonly placement = inject(PlaceBetService);
  /** Cashiers take the money first, which they can't do here. */
  protected readonly isMerchant = toSignal(inject(UserQueries).isMerchant$);
  private readonly helper = inject(WatchAndBetViewHelper);
  private readonly fastBet = inject(FastBetService);

  protected readonly quickStakes = ['10', '20', '50'];
  protected readonly bet = toSignal(this.helper.updateBet$);

  constructor() {
    const modals = inject(ModalService);
    this.keyboard.active = true;
    this.keyboard.inputValueChanged$
      .pipe(distinctUntilChanged(), takeUntilDestroyed())
      .subscribe((stake) => this.fastBet.takeStake(Number(stake) || 0));
    this.helper.setFakeInput();
    this.keyboard.onKeyboardHidden$.pipe(takeUntilDestroyed()).subscribe(() => this.hideKeypad());
    // What a bonus pays isn't left to the user's own money: theirs comes back once it has gone.
    let wasPaidByBonus = false;
    effect(() => {
      const { hasBonusStake, bet } = this.fastBet.fastBet() ?? {};
      if (bet && (hasBonusStake || wasPaidByBonus)) {
        this.keyboard.setProposedValue(bet.stake > 0 ? bet.stake.toFixed(2) : '');
      }
      wasPaidByBonus = bet?.ownStake !== undefined;
    });
    modals.closeTopmost = () => {
      if (modals.isAnyVisible()) {
        return false;
      }
      this.clearBetAndHideKeypad();
      return true;
    };
    inject(DestroyRef).onDestroy(() => {
      modals.closeTopmost = undefined;
      this.helper.releaseFakeInput();
    });
    const { nativeElement: box } = inject<ElementRef<HTMLElement>>(ElementRef);
    afterNextRender(() => box.focus({ preventScroll: true }));
  }

  /** A bonus is staked as a whole. */
  protected get isStakeFixed(): boolean {
    return !!this.fastBet.fastBet()?.hasBonusStake;
  }

  protected hideKeypad(): void {
    this.hideKeypadEvent.emit(true);
  }

  protected clearBetAndHideKeypad(): void {
    this.hideKeypadEvent.emit(true);
    this.clearBetEvent.emit(true);
  }

  protected onKeydown(event: KeyboardEvent): void {
    if (event.ctrlKey || event.metaKey || event.altKey) {
      return;
    }
    if (event.key === 'Escape') {
      this.clearBetAndHideKeypad();
    } else if (this.isStakeFixed || !this.keyboard.typeStakeKey(event.key)) {
      return;
    }
    event.preventDefault();
  }
}
