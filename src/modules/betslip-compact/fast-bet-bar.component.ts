/*
 * Supplies the bar's template with the lone pick, the placement to tell of and a stake field. The
 * pick comes from the service's signal, and an effect writes its stake into the form control. What
 * the user types goes back through setStake, which makes the service recalculate the pick and set
 * the signal again. A flag raised between focus and blur keeps that round trip from overwriting
 * text that is still being typed.
 */
import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, DOCUMENT, effect, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { BetslipSettingsService } from '@modules/betslip-settings/betslip-settings.service';
import { BetslipBet } from '@modules/betslip/classes/betslip-bet';
import { PlaceBetQueueStatus } from '@modules/betslip/enums/place-bet-queue-status.enum';
import { PlaceBetQueueEntry } from '@modules/betslip/models/place-bet-queue-entry';
import { BottomPlaceBetNotificationsUiHandler } from '@modules/bottom-place-bet-notifications/bottom-place-bet-notifications-ui-handler.service';
import { HeightTokenDirective } from '@modules/shared/directives/height-token.directive';
import { ComesOverDirective } from '@modules/shared/modal/comes-over.directive';
import { StakePipe } from '@modules/shared/pipes/stake.pipe';
import { UserQueries } from '@modules/shared/user/user-queries';
import { VirtualKeyboardInputComponent } from '@modules/virtual-keyboard/stakes/virtual-keyboard-input.component';
import { VirtualKeyboardComponent } from '@modules/virtual-keyboard/stakes/virtual-keyboard.component';
import { BetslipBarComponent, ClosedBetslip } from './betslip-bar.component';
import { FastBetOutcomeComponent } from './fast-bet-outcome.component';
import { FastBetService } from './fast-bet.service';

/** What stands at the foot of the page while the betslip is closed. A lone pick is placed there on the spot. */
@Component({
  selector: 'fast-bet-bar',
  imports: [
    BetslipBarComponent,
    ComesOverDirective,
    FastBetOutcomeComponent,
    HeightTokenDirective,
    NgTemplateOutlet,
    ReactiveFormsModule,
    StakePipe,
    VirtualKeyboardComponent,
    VirtualKeyboardInputComponent,
  ],
  templateUrl: './fast-bet-bar.component.html',
  styleUrl: './fast-bet-bar.component.scss',
  // The keypad's service changes in place.
  changeDetection: ChangeDetectionStrategy.Default,
})
export class FastBetBarComponent {
  readonly picks = input.required<ClosedBetslip>();

  private readonly service = inject(FastBetService);
  protected readonly settings = inject(BetslipSettingsService);

  protected readonly Status = PlaceBetQueueStatus;
  protected readonly currency = this.settings.currency;

  private readonly isMerchant = toSignal(inject(UserQueries).isMerchant$);
  /**
   * Null for a merchant and for a pick that is not active, even while the service still holds one.
   * Until isMerchant$ has emitted, the signal is undefined and the user counts as no merchant.
   */
  protected readonly fastBet = computed(() => {
    const fastBet = this.service.fastBet();
    return fastBet?.bet.isActive && !this.isMerchant() ? fastBet : null;
  });

  private readonly notices = inject(BottomPlaceBetNotificationsUiHandler);
  private readonly inLine = toSignal(this.notices.inLine$);
  private readonly isNotified = toSignal(this.notices.isActive$);
  /** A quick bet is told of at once, others a moment later. A lone pick tells only of its own bet. */
  protected readonly placement = computed(() => {
    const entry = this.inLine();
    const pick = this.fastBet()?.bet;
    // Without a pick, an entry in line passes whatever it holds. With one, the entry must contain
    // that selection, so an earlier bet's outcome does not appear beside a new pick.
    return entry && (entry.isFastBet || this.isNotified()) && (!pick || isBetOn(entry, pick)) ? entry : null;
  });

  protected readonly stakeControl = new FormControl('0.00', { nonNullable: true });
  private isTyped = false;

  constructor() {
    const { classList } = inject(DOCUMENT).body;
    // The cleanup runs before each rerun and when the component is destroyed, so the class on the
    // body does not outlive the bar.
    effect((onCleanup) => {
      classList.toggle('active-fastbet', !!this.fastBet());
      onCleanup(() => classList.remove('active-fastbet'));
    });
    effect(() => {
      const fastBet = this.fastBet();
      // The flag is a plain field, not a signal, so blur alone does not rerun this effect. A typed
      // "5" stays "5" until the pick next changes, and only then becomes "5.00".
      if (fastBet && !this.isTyped) {
        this.stakeControl.setValue(fastBet.bet.stake.toFixed(2));
      }
      // A bonus is staked as a whole, so its amount cannot be edited. With no pick the control is
      // enabled.
      this.stakeControl[fastBet?.hasBonusStake ? 'disable' : 'enable']();
    });
  }

  protected placeBet(): void {
    this.service.placeBet();
  }

  protected endOutcome(): void {
    this.service.endOutcome();
  }

  protected onFocusStakeInput(): void {
    this.isTyped = true;
  }

  protected onStakeChangeFromInput(): void {
    // An empty field gives 0, and text such as "abc" gives NaN, which also becomes 0, so the
    // service does not receive NaN.
    this.service.setStake(Number(this.stakeControl.value) || 0);
  }

  protected onBlurStakeInput(): void {
    this.isTyped = false;
  }
}

/**
 * Compares as strings, so an id of 12 matches "12"; the hash wins over the id where an item has
 * both. An entry without coupon data matches no pick.
 */
function isBetOn({ couponData }: PlaceBetQueueEntry, { selection }: BetslipBet): boolean {
  const items = couponData?.bets.flatMap(({ bet_items }) => bet_items) ?? [];
  return items.some(({ hash, id }) => String(hash ?? id) === String(selection.id));
}
