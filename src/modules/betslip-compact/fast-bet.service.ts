import { inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { BetslipSettingsService } from '@modules/betslip-settings/betslip-settings.service';
import { FastBetSettingsService } from '@modules/betslip-settings/fast-bet-settings.service';
import { BetslipBet, SelectionId } from '@modules/betslip/classes/betslip-bet';
import { PlaceBetQueueStatus } from '@modules/betslip/enums/place-bet-queue-status.enum';
import { UserInputSource } from '@modules/betslip/enums/user-input-source.enum';
import { PlaceBetQueueEntry } from '@modules/betslip/models/place-bet-queue-entry';
import { BetsService } from '@modules/betslip/services/picks/bets.service';
import { BetslipService } from '@modules/betslip/services/betslip.service';
import { PlaceBetQueueService } from '@modules/betslip/services/placement/place-bet-queue.service';
import { PlaceBetService } from '@modules/betslip/services/placement/place-bet.service';
import { TaxService } from '@modules/betslip/services/stakes/tax.service';
import { ToggleService } from '@modules/betslip/services/toggle.service';
import { TypeSingleService } from '@modules/betslip/services/stakes/type-single.service';
import { UserService } from '@modules/betslip/services/user.service';
import { BonusService } from '@modules/bonus/bonus.service';
import { RateService } from '@modules/core/api/rate/rate.service';
import { roundStake } from '@modules/shared/helpers/round-stake';
import { BetslipCompactService } from '@modules/virtual-keyboard/stakes/betslip-compact.service';
import { StakeKeypadService } from '@modules/virtual-keyboard/stakes/stake-keypad.service';
import { VirtualKeyboardService } from '@modules/virtual-keyboard/virtual-keyboard.service';
import { asapScheduler, auditTime, filter, merge } from 'rxjs';
import { OutcomeNotice } from './outcome-notice';

const { processing, success, softDelete } = PlaceBetQueueStatus;

/** The betslip's only bet with everything that follows from its stake. */
export interface FastBet {
  /** A copy: it is placed as it was shown. */
  readonly bet: BetslipBet;
  readonly totalStakeWithTax: number;
  readonly possMinWin: number;
  readonly possibleWinBelowStake: boolean;
  readonly underMinimumStake: boolean;
  readonly limitExceed: boolean;
  readonly hasShortRegistrationLimit: boolean;
  /** The betslip itself is being placed. */
  readonly blockedPlaceBet: boolean;
  readonly hasAnyErrors: boolean;
  /** A bonus is staked as a whole. */
  readonly hasBonusStake: boolean;
}

/** Places the betslip's only bet on the spot, and follows it to its end. */
@Injectable({ providedIn: 'root' })
export class FastBetService {
  private readonly bets = inject(BetsService);
  private readonly betslip = inject(BetslipService);
  private readonly single = inject(TypeSingleService);
  private readonly placement = inject(PlaceBetService);
  private readonly settings = inject(BetslipSettingsService);
  private readonly tax = inject(TaxService);
  private readonly bonus = inject(BonusService);
  private readonly user = inject(UserService);
  private readonly panel = inject(ToggleService);
  private readonly keyboard = inject(VirtualKeyboardService);
  private readonly stakes = inject(StakeKeypadService);
  private readonly queue = inject(PlaceBetQueueService);
  private readonly notice = inject(OutcomeNotice);
  private readonly quickStakes = toSignal(inject(FastBetSettingsService).getSettings());

  readonly fastBet = signal<FastBet | null>(null);

  /** The bet whose stake was prepared. */
  private pick?: SelectionId;
  /** The first bet may be one that the device has kept. */
  private isFirst = true;
  /** The fast bet on its way, until the screens forget it. */
  private entry?: PlaceBetQueueEntry;

  constructor() {
    // Whoever changes the bets sets their stakes right after.
    const betsChanged$ = this.bets.betsChanged.pipe(auditTime(0, asapScheduler));
    merge(
      betsChanged$,
      this.single.totalStakeSingleChanged,
      this.settings.settingsChanged,
      this.settings.taxReady$,
      this.panel.toggleChange,
      this.user.userLoggedChanged,
      this.bonus.activeBonusChanged$,
      this.user.multiplierChanged,
      this.placement.getBlockedPlaceBet(),
      inject(RateService).type,
    )
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.update());
    this.queue.betsQueue$
      .pipe(takeUntilDestroyed())
      .subscribe((entries) => this.followPlacement(entries.find(({ isFastBet }) => isFastBet)));
    // The betslip has just left them out.
    this.betslip.addSelection
      .pipe(
        filter(() => this.entry?.status === success),
        takeUntilDestroyed(),
      )
      .subscribe((selection) => {
        this.endOutcome();
        this.betslip.addSelection.next(selection);
      });
    inject(BetslipCompactService)
      .placeFastBetSubject$.pipe(takeUntilDestroyed())
      .subscribe((fromKeypad) => this.placeBet(fromKeypad));
  }

  /** Until the bet has ended, every further call does nothing. */
  placeBet(fromKeypad = false): void {
    if (this.isPlacing() || (fromKeypad && !this.takeStakeFromKeypad())) {
      return;
    }
    const { bet } = this.fastBet() ?? {};
    if (this.bonus.isBonusFundsTooLow || !this.placement.hasUserPermissionToPlaceBet) {
      // The betslip tells why.
      this.panel.toggle(true);
    } else if (bet) {
      this.placement.placeFastBet(bet);
    }
  }

  /** The user has done with the line that tells how the bet has ended. */
  endOutcome(): void {
    if (this.entry && this.entry.status !== processing) {
      this.notice.linePassed$.next();
      this.queue.updateBetStatus(this.entry.queueId, softDelete);
    }
  }

  /** To the cent, as it was typed: a total that is shared out may lose one. */
  takeStake(stake: number): void {
    const [bet] = this.bets.getAllBets();
    if (bet) {
      this.bets.setStakeToBet(stake, bet.selection.id);
      this.single.setNewTotalStake(stake);
      this.update();
    }
  }

  setStake(stake: number, source = UserInputSource.user): void {
    this.betslip.registerUserInputInLocalStorage('type-single', 'totalStake', stake, source);
    this.single.totalStake = stake;
    this.single.totalStakeSingleChanged.next(stake);
    this.takeStake(stake);
  }

  /** False when there is none in the display. */
  private takeStakeFromKeypad(): boolean {
    const stake = this.keyboard.inputAmount;
    if (!(stake > 0)) {
      return false;
    }
    this.stakes.streamKeypadConfirmationStakeValue = stake;
    this.takeStake(stake);
    return true;
  }

  private isPlacing(): boolean {
    return this.entry?.status === processing || this.entry?.status === success;
  }

  private update(): void {
    const [bet, ...others] = this.bets.getAllBets();
    if (!bet || others.length > 0) {
      this.pick = undefined;
      this.fastBet.set(null);
    } else if (this.panel.betslipActive) {
      this.pick = bet.selection.id;
    } else {
      this.prepareStake(bet);
      this.fastBet.set(this.calculateTaxAndWin(bet));
    }
  }

  /** A lone pick begins with the quick stake, unless it was kept with a stake that the user has typed. */
  private prepareStake(bet: BetslipBet): void {
    const isNew = this.pick !== bet.selection.id;
    const isTyped = this.isFirst && bet.stake > 0 && this.user.getLocalChange().touched?.['type-single'];
    this.pick = bet.selection.id;
    this.isFirst = false;
    if (!bet.isActive || bet.isSuspendedOrNotVisible) {
      return;
    }
    this.single.followBonusStake();
    const isMissing = bet.stake === 0 && !this.keyboard.currentElement;
    if (!this.single.hasBonusStake() && ((isNew && !isTyped) || isMissing)) {
      this.suggestStake();
    }
  }

  /** A stake in the address, or that of a copied bet, comes before the user's own. */
  private suggestStake(): void {
    const stake = roundStake(
      this.betslip.queryParamStake ||
        this.settings.queryParamStake ||
        this.quickStakes()?.fastStake ||
        this.settings.getSuggestedBetAmount(),
    );
    if (stake > 0) {
      this.setStake(stake, UserInputSource.app);
    }
  }

  private calculateTaxAndWin(current: BetslipBet): FastBet {
    const bet = { ...current, selection: { ...current.selection, rate: { ...current.selection.rate } } };
    const { possWin, possWinWithoutExtraTax } = this.single.getPossibleWins(bet);
    this.single.possWinsWithoutExtraTax = [possWinWithoutExtraTax];
    this.single.possMaxWinnings = possWin;
    this.single.possMaxWinningsChanged.next(possWin);
    const errors = {
      possibleWinBelowStake: this.bets.isBetPossibleWinBelowStake(bet),
      underMinimumStake: this.bets.isBetUnderMinimumStake(bet),
      limitExceed: this.bets.isBetLimitExceed(bet),
      hasShortRegistrationLimit: this.placement.hasShortRegistrationLimit([possWinWithoutExtraTax]),
      blockedPlaceBet: this.placement.blockedPlaceBet$.value,
    };
    return {
      bet,
      ...errors,
      totalStakeWithTax: this.tax.adjustTax(bet.stake),
      possMinWin: possWin,
      // The last answer may still be about a pick that has gone since, with which this one was in conflict.
      hasAnyErrors: bet.isSuspendedOrNotVisible || bet.errors.length > 0 || Object.values(errors).some(Boolean),
      hasBonusStake: this.single.hasBonusStake(),
    };
  }

  /**
   * What was placed leaves the betslip once the screens have told of it, or its user has gone. Until then the betslip takes
   * nothing in.
   */
  private followPlacement(entry?: PlaceBetQueueEntry): void {
    const former = this.entry;
    this.entry = entry;
    this.betslip.allowNewSelection = !this.isPlacing();
    if (former?.status === success && !this.isPlacing()) {
      this.placement.clearBetslipData();
    }
  }
}
