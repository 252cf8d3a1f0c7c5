import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { SelectionErrorsData } from '@modules/betslip-errors-list/selection-errors-data';
import { BetslipSettingsService } from '@modules/betslip-settings/betslip-settings.service';
import { BetType } from '@modules/betslip/enums/bet-type.enum';
import { BetsService } from '@modules/betslip/services/picks/bets.service';
import { BetslipOddsChangeBehaviorService } from '@modules/betslip/services/placement/betslip-odds-change-behavior.service';
import { BetslipService } from '@modules/betslip/services/betslip.service';
import { PicksAtPress } from '@modules/betslip/services/placement/picks-at-press';
import { PlaceBetService } from '@modules/betslip/services/placement/place-bet.service';
import { TypeCombiService } from '@modules/betslip/services/stakes/type-combi.service';
import { TypeSingleService } from '@modules/betslip/services/stakes/type-single.service';
import { TypeSystemService } from '@modules/betslip/services/stakes/type-system.service';
import { TypeService } from '@modules/betslip/services/stakes/type.service';
import { MerchantService } from '@modules/core/api/terminal/merchant.service';
import { roundStake } from '@modules/shared/helpers/round-stake';
import { UserQueries } from '@modules/shared/user/user-queries';
import { auditTime, EMPTY, filter, merge, startWith, Subject, switchMap, take, takeUntil, tap } from 'rxjs';
import { BetslipCompactService } from './betslip-compact.service';
import { KeyboardTarget } from '../keyboard-target';
import { NO_STAKE_ERRORS, StakeErrors } from './stake-errors';
import { VirtualKeyboardService } from '../virtual-keyboard.service';

/** What the betslip makes of the stake that is typed: its win, what is wrong with it, and how it is placed. */
@Injectable({ providedIn: 'root' })
export class StakeKeypadService {
  private readonly keyboard = inject(VirtualKeyboardService);
  private readonly user = inject(UserQueries);
  private readonly settings = inject(BetslipSettingsService);
  private readonly betslip = inject(BetslipService);
  private readonly placement = inject(PlaceBetService);
  private readonly type = inject(TypeService);
  private readonly single = inject(TypeSingleService);
  private readonly combi = inject(TypeCombiService);
  private readonly system = inject(TypeSystemService);
  private readonly compact = inject(BetslipCompactService);
  private readonly errors = inject(StakeErrors);
  private readonly oddsChange = inject(BetslipOddsChangeBehaviorService);
  private readonly pressed = inject(PicksAtPress);

  possibleWin = 0;
  selectionErrorsData = NO_STAKE_ERRORS;
  betslipCanBePlaced = false;
  mFastbetCanBePlaced = false;
  streamCanBePlaced = false;
  /** The place button places the fast bet instead of the betslip. */
  isFastBet = false;
  /** The stake with which the fast-bet bar has placed the bet of a keypad. */
  streamKeypadConfirmationStakeValue?: number;

  private readonly cashQuestion$ = new Subject<() => void>();
  /** What a cashier has taken last. */
  private collectedStake = 0;
  /** The last field from which a keypad has placed a fast bet. */
  private placedElement?: KeyboardTarget;

  constructor() {
    const merchant = inject(MerchantService);
    merge(
      this.settings.settingsChanged,
      this.settings.taxReady$,
      inject(BetsService).betsChanged.pipe(auditTime(this.settings.delayTime.webSockets)),
      this.single.possMaxWinningsChanged,
      this.combi.possWinningCombiChanged,
      this.system.possMaxWinningsChanged,
      this.keyboard.fieldChanged$.pipe(switchMap((field) => (field?.valueChanged$ ?? EMPTY).pipe(startWith(null)))),
    )
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.updateData());
    this.cashQuestion$
      .pipe(
        switchMap((place) => {
          const countAgain = this.pressed.keep();
          this.oddsChange.holdBack();
          return this.placement.betPlaceConfirmed().pipe(
            take(1),
            // The question about changed odds may have waited for that about the cash. It is asked now: nothing is
            // placed, and the cashier presses again.
            filter((isPaid) => !this.oddsChange.askWhatWaited() && isPaid),
            tap(countAgain),
            // Nothing is placed for other picks than the money was counted for, and the drawer stays shut.
            filter(() => this.pressed.areStillThere()),
            tap(() => {
              this.collectedStake = this.getTotalStake();
              place();
            }),
            takeUntil(this.user.userGone$),
          );
        }),
        takeUntilDestroyed(),
      )
      .subscribe(() => merchant.pullOutCashbox());
  }

  get taxPercentage(): number | null {
    return this.settings.getTaxPercentage();
  }

  get taxRatio(): number | null {
    return this.settings.getTaxRatio();
  }

  /**
   * What is paid in place of the total that is typed, where the two differ: what is shared evenly loses some cents, and the
   * share of a suspended pick isn't placed.
   */
  get sharedTotal(): number | undefined {
    const total = this.getTotalStake();
    const isOther = this.keyboard.isInputTotalStake() && !this.keyboard.isEmpty && total !== this.keyboard.inputAmount;
    return isOther ? total : undefined;
  }

  /** Display, payout, errors, and whether the bet can be placed. */
  updateData(): void {
    if (this.keyboard.isText) {
      return;
    }
    const target = this.keyboard.currentElement;
    const stake = this.streamKeypadConfirmationStakeValue;
    if (target && target === this.placedElement && this.placement.showConfirmOrCancelButtons && stake !== undefined) {
      target.value = String(stake);
    }
    if (target) {
      this.keyboard.updateInputValue(target.value, this.keyboard.currency);
    }
    this.updatePossibleWin();
    this.selectionErrorsData = this.findSelectionErrors();
    const canBePlaced = this.checkIfCanBePlaced();
    this.mFastbetCanBePlaced = canBePlaced && this.keyboard.isInputPlaceable();
    this.betslipCanBePlaced =
      this.mFastbetCanBePlaced && this.isLoggedIn() && !this.oddsChange.isPlaceBetDisabledByOddsChangeBehavior;
    this.streamCanBePlaced = canBePlaced;
  }

  updatePossibleWin(): void {
    this.possibleWin = this.keyboard.isInputPlaceable() && !this.keyboard.isEmpty ? this.getPossibleWin() : 0;
  }

  checkIfCanBePlaced(): boolean {
    return !this.keyboard.isEmpty && this.placement.checkIfCanBePlaced();
  }

  isLoggedIn(): boolean {
    return !!this.user.isLoggedIn.value;
  }

  /** A cashier takes the money first. Buttons that place in another way say how. */
  onClickPlaceBet(place = () => (this.isFastBet ? this.placeFastBet() : this.placement.placeBet())): void {
    const isEmpty = this.keyboard.isEmpty;
    this.keyboard.close();
    if (isEmpty || !this.placement.canBePlaced) {
      return;
    }
    const placeOnce = (): void => {
      this.placement.setPlaceBetButtonReady(false);
      place();
    };
    if (this.user.isLoggedInAsMerchant()) {
      this.cashQuestion$.next(placeOnce);
      this.placement.setBetPlaceShowConfirm(true);
    } else {
      placeOnce();
    }
  }

  /** Places the same bet after a refusal. The cashier has its money already, unless it costs something else by now. */
  placeAgain(place: () => void): void {
    if (this.user.isLoggedInAsMerchant() && this.getTotalStake() !== this.collectedStake) {
      this.onClickPlaceBet(place);
    } else {
      place();
    }
  }

  /** With true the fast-bet bar takes the stake from the display. */
  placeFastBet(fromKeypad = false): void {
    this.placedElement = fromKeypad ? this.keyboard.currentElement : undefined;
    this.compact.placeFastBetSubject$.next(fromKeypad);
  }

  openCalculationsInfoModal(): void {
    this.betslip.toggleMobileCalculationsInfoModalSubject.next(true);
  }

  private getTotalStake(): number {
    return roundStake(this.type.activeService.totalStake);
  }

  private findSelectionErrors(): SelectionErrorsData {
    return {
      ...NO_STAKE_ERRORS,
      minimumStake: this.settings.getMinimumStake() ?? 0,
      ...(this.keyboard.currentElement && !this.keyboard.isEmpty && this.errors.of(this.keyboard.currentElement)),
    };
  }

  private getPossibleWin(): number {
    switch (this.keyboard.isInputOfSummary() ? this.type.activeType : BetType.Single) {
      case BetType.Single:
        return this.single.possMaxWinnings;
      case BetType.Combi:
        return this.combi.possWinning;
      case BetType.System:
        return this.system.possMaxWinnings;
    }
  }
}
