import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { EError } from '@modules/betslip-errors-list/betslip-error.enum';
import { EarlyCashoutInfoUpdaterService } from '@modules/core/api/early-cashout/early-cashout-info-updater.service';
import { RateService } from '@modules/core/api/rate/rate.service';
import { ModalService } from '@modules/shared/modal/modal.service';
import { MyBet } from '@modules/shared/models/my-bet';
import { GetInfoStatus, UserInfo } from '@modules/shared/models/user-info';
import { ModalOutletService } from '@modules/shared/services/navigation/modal-outlet.service';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { LocalStorageService } from '@modules/shared/services/storage/local-storage.service';
import { whenUserGoes } from '@modules/shared/user/when-user-goes';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { BehaviorSubject, finalize, merge, Observable, ReplaySubject, Subject } from 'rxjs';
import { BetslipBet, SelectionId } from '../../classes/betslip-bet';
import { BetsReason } from '../../enums/bets-reason.enum';
import { PlaceBetQueueStatus } from '../../enums/place-bet-queue-status.enum';
import { BetslipCouponData, PlacedBet, PlacedSelectionRate, Placement, ServerSelection } from '../../models/place-bet';
import { BetslipService } from '../betslip.service';
import { PicksAtPress, withRates } from './picks-at-press';
import { PlaceBetQueueService } from './place-bet-queue.service';
import { PlacementAfterSignIn } from './placement-after-sign-in';
import { PlacementNoticesService } from './placement-notices.service';
import { PlacementRefusals } from './placement-refusals';
import { PlacementRequests } from './placement-requests';
import { SentPicks } from './sent-picks';

const BLOCKED_PAYMENT = 'dutch_blocked_payment';
/** Says of a ticket that it was made of the betslip. */
const SOURCE = 'betslip';

/** The changes that make another betslip of the bets. */
const NEW_PICKS: ReadonlySet<BetsReason> = new Set([BetsReason.AddBet, BetsReason.RemoveBet, BetsReason.ClearBets]);

/** Places the betslip, and tells the app of each betslip that is being placed, was placed or was refused. */
@Injectable({ providedIn: 'root' })
export class PlaceBetService extends PlacementRequests {
  private readonly queue = inject(PlaceBetQueueService);
  private readonly betslip = inject(BetslipService);
  private readonly authorization = inject(AuthorizationService);
  private readonly navigation = inject(NavigationService);
  private readonly modalOutlet = inject(ModalOutletService);
  private readonly modals = inject(ModalService);
  private readonly rate = inject(RateService);
  private readonly earlyCashoutInfo = inject(EarlyCashoutInfoUpdaterService);
  private readonly pressed = inject(PicksAtPress);
  private readonly sentPicks = inject(SentPicks);
  private readonly afterSignIn = inject(PlacementAfterSignIn);
  private readonly refusals = inject(PlacementRefusals);
  private readonly notices = inject(PlacementNoticesService);

  readonly betInProgress$ = this.notices.inProgress$;
  readonly betPlacedSubject = this.notices.placed$;
  /** Of fast bets alone. */
  readonly betPlacedSuccess$ = new Subject<PlacedBet>();
  readonly betRejectedSubject = this.notices.rejected$;
  readonly betPrintedSubject$ = new Subject<BetslipCouponData>();
  readonly placeBetButtonReady$ = new ReplaySubject<boolean>(1);
  /** True from the press until the outcome is known: one betslip is placed at a time. */
  readonly blockedPlaceBet$ = new BehaviorSubject(false);
  readonly betPlaceShowConfirmSubject$ = new Subject<boolean>();
  readonly betPlaceConfirmedSubject$ = new Subject<boolean>();

  readonly VIBRATION_TIME = 400;
  showProcessingModal = false;
  blockedReason?: string;

  private readonly ticket$ = new Subject<PlacedBet>();

  constructor() {
    super();
    merge(inject(LocalStorageService).localStorageChanged, this.bonus.activeBonusChanged$)
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.checkIfCanBePlaced());
    this.bets.betsChanged.pipe(takeUntilDestroyed()).subscribe(({ reason }) => this.followBets(reason));
    this.authorization
      .getUserInfoData()
      .pipe(takeUntilDestroyed())
      .subscribe((info) => this.followUser(info));
    this.authorization.checkPlaceBetAfterLogin$.pipe(takeUntilDestroyed()).subscribe(() => this.placeWaiting());
    this.queue.betToProcess$.pipe(takeUntilDestroyed()).subscribe(({ bet, couponData, queueId }) => {
      if (bet && couponData) {
        this.sendFastBet(bet, couponData, queueId);
      }
    });
    whenUserGoes(() => this.forgetUser());
  }

  /** The odds have changed since the press: the user decides about the new ones. */
  get showConfirmOrCancelButtons(): boolean {
    return this.refusals.showConfirmOrCancelButtons;
  }

  /** The odds with which the last bet was placed. */
  get placedSelections(): readonly PlacedSelectionRate[] {
    return this.refusals.placedSelections;
  }

  /** Places what stands in the betslip now. Until the outcome is known, every further call does nothing. */
  placeBet(): void {
    if (this.blockedPlaceBet$.value || !this.betslip.allowNewSelection) {
      return;
    }
    this.blockedPlaceBet$.next(true);
    if (!this.isLedElsewhere() && this.pressed.isBetslipStillThere() && this.checkIfCanBePlaced()) {
      this.send(this.preparePlacement());
    } else {
      this.blockedPlaceBet$.next(false);
      this.setPlaceBetButtonReady(true);
    }
  }

  /** Leads to the sign-in, after which the betslip is placed as it stands now. */
  placeBetAfterLogin(): void {
    this.afterSignIn.signInFor(
      this.pressed.isBetslipStillThere() && this.checkIfCanBePlaced() ? this.preparePlacement() : undefined,
    );
  }

  /** Places one bet by itself, with the stake that it has now. Who isn't signed in does so first. */
  placeFastBet(bet: BetslipBet): void {
    if (!this.pressed.areStillThere()) {
      return;
    }
    if (!this.authorization.isLoggedIn.value) {
      this.afterSignIn.signInFor(this.prepareFastBet(bet));
    } else if (!this.isLedElsewhere() && this.canPlaceFastBet(bet)) {
      const { coupon, rates } = this.prepareFastBet(bet);
      this.refusals.begin(rates);
      this.queue.addBetToQueueAjax(bet, coupon, true);
    }
  }

  canPlaceFastBet(bet: BetslipBet): boolean {
    return (
      this.hasUserPermissionToPlaceBet &&
      !this.hasElseToDo() &&
      !this.blockedPlaceBet$.value &&
      !this.isPayingOut &&
      !this.bonus.isBonusFundsTooLow &&
      bet.errors.length === 0 &&
      !this.hasShortRegistrationLimit([this.bets.betPossibleWin(bet)]) &&
      this.bets.isBetPlaceable(bet)
    );
  }

  /** For whoever has printed the betslip instead of placing it, with all picks that it had then. */
  announcePrinted(coupon: BetslipCouponData, picks: readonly SelectionId[]): void {
    this.refusals.placedSelections = [];
    this.bets.setPlacedBets(picks);
    this.betPrintedSubject$.next({ ...coupon, source: SOURCE });
  }

  handlePlaceBetError(error: unknown, queueId: number): void {
    this.endProcessing();
    this.refusals.handle(error, queueId);
  }

  updateSelectionsFromServer(selections: readonly ServerSelection[], bets: readonly BetslipBet[]): void {
    this.refusals.updateSelections(selections, bets);
  }

  toggleProcessingModal(isShown: boolean): void {
    this.showProcessingModal = isShown;
    this.modals.isOutcomeAwaited.set(isShown);
  }

  hideCancelOrConfirmButtons(): void {
    this.refusals.showConfirmOrCancelButtons = false;
  }

  /** After a placement: with its bets go the notices about them. What the user has picked since stays. */
  clearBetslipData(): void {
    this.bets.clearPlacedBets();
    this.errors.hideAllErrors();
  }

  /** The user wants to place the same once more. */
  keepBetslipData(): void {
    this.bets.setPlacedBets([]);
  }

  clearBonus(): void {
    this.bonus.toggle(false);
  }

  /** For the dialog that shows the ticket, ends the processing notice, and clears its bets away when it closes. */
  getBetPlaced(): Observable<PlacedBet> {
    return this.ticket$.asObservable();
  }

  getBetPrinted(): Observable<BetslipCouponData> {
    return this.betPrintedSubject$.asObservable();
  }

  getplaceBetButtonReady(): Observable<boolean> {
    return this.placeBetButtonReady$.asObservable();
  }

  setPlaceBetButtonReady(isReady: boolean): void {
    this.placeBetButtonReady$.next(isReady);
  }

  getBlockedPlaceBet(): Observable<boolean> {
    return this.blockedPlaceBet$.asObservable();
  }

  setBetPlaceShowConfirm(isShown: boolean): void {
    this.betPlaceShowConfirmSubject$.next(isShown);
  }

  betPlaceShowConfirm(): Observable<boolean> {
    return this.betPlaceShowConfirmSubject$.asObservable();
  }

  setBetPlaceConfirm(isConfirmed: boolean): void {
    this.betPlaceConfirmedSubject$.next(isConfirmed);
  }

  betPlaceConfirmed(): Observable<boolean> {
    return this.betPlaceConfirmedSubject$.asObservable();
  }

  /** Whether the user has to do something else first. */
  private isLedElsewhere(): boolean {
    if (!this.betslip.checkIfLoggedIn()) {
      return true;
    }
    if (this.blockedReason === BLOCKED_PAYMENT) {
      void this.modalOutlet.replace('gameplay-blocked');
      return true;
    }
    if (!this.authorization.checkNewTermsHasBeenAccepted()) {
      void this.navigation.navigateToAcceptNewTerms();
      return true;
    }
    return false;
  }

  /** Whether a dialog or a page waits for the user, who can place nothing before. */
  private hasElseToDo(): boolean {
    return this.blockedReason === BLOCKED_PAYMENT || !this.authorization.checkNewTermsHasBeenAccepted();
  }

  private preparePlacement(): Placement {
    const rates = this.bets.getActiveBets().map((bet) => this.pressed.getRate(bet));
    return {
      coupon: withRates(this.getCouponData(this.type.activeType), rates),
      rates,
      picks: this.bets.getSelectionsIds(),
    };
  }

  private prepareFastBet(fastBet: BetslipBet): Placement {
    const rates = [this.pressed.getRate(fastBet)];
    return {
      coupon: withRates(this.getFastBetCouponData(fastBet), rates),
      rates,
      picks: [fastBet.selection.id],
      fastBet,
    };
  }

  /** The only way of a betslip to the server. */
  private send({ coupon, rates, picks }: Placement): void {
    this.toggleProcessingModal(true);
    this.refusals.begin(rates);
    const id = this.queue.addBetToQueueNotify(null, coupon);
    this.betInProgress$.next({ id, totalStake: coupon.totalStake, currency: coupon.currency });
    this.sentPicks
      .send(
        coupon,
        rates.map(({ id: selectionId }) => selectionId),
      )
      .pipe(finalize(() => this.blockedPlaceBet$.next(false)))
      .subscribe({
        next: (ticket) => this.handleBetPlaced(ticket, id, picks),
        error: (error: unknown) => this.handlePlaceBetError(error, id),
      });
  }

  private sendFastBet({ selection }: BetslipBet, coupon: BetslipCouponData, queueId: number): void {
    this.sentPicks.send(coupon, [selection.id]).subscribe({
      next: (ticket) => this.betPlacedSuccess$.next(this.announceTicket(ticket, queueId, [selection.id])),
      error: (error: unknown) => this.handlePlaceBetError(error, queueId),
    });
  }

  private handleBetPlaced(ticket: MyBet, queueId: number, picks: readonly SelectionId[]): void {
    const isShown = this.ticket$.observed && !this.rate.blockModal;
    this.ticket$.next(this.announceTicket({ ...ticket, source: SOURCE }, queueId, picks));
    if (!isShown) {
      // The user has closed the panel: nothing of what was placed may be placed again.
      this.endProcessing();
      this.clearBonus();
      this.clearBetslipData();
    }
  }

  private announceTicket(ticket: PlacedBet, queueId: number, picks: readonly SelectionId[]): PlacedBet {
    this.bets.setPlacedBets(picks);
    this.queue.updateBetStatus(queueId, PlaceBetQueueStatus.success);
    if ('vibrate' in navigator) {
      navigator.vibrate(this.VIBRATION_TIME);
    }
    this.betPlacedSubject.next(ticket);
    this.authorization.intervalBalanceRequest();
    this.earlyCashoutInfo.doUpdateEarlyCashoutInfo$.next();
    return ticket;
  }

  private placeWaiting(): void {
    const placement = this.afterSignIn.take();
    if (!placement || this.blockedPlaceBet$.value) {
      return;
    }
    if (placement.fastBet) {
      this.placeWaitingFastBet(placement, placement.fastBet);
      return;
    }
    this.blockedPlaceBet$.next(true);
    this.toggleProcessingModal(true);
    this.afterSignIn
      .check(placement, () => !this.isLedElsewhere() && this.checkIfCanBePlaced())
      .subscribe((canBePlaced) => {
        if (canBePlaced) {
          this.send(placement);
        } else {
          this.endProcessing();
          this.blockedPlaceBet$.next(false);
          this.refusals.handleNotSent(placement, this.hasElseToDo());
        }
      });
  }

  /** Puts the bet into the queue at once, so that nobody can press again before it is sent. */
  private placeWaitingFastBet(placement: Placement, bet: BetslipBet): void {
    const { coupon, rates } = placement;
    const queueId = this.queue.addBetToQueueNotify(bet, coupon, true);
    this.refusals.placedSelections = rates;
    this.afterSignIn
      .check(placement, () => !this.isLedElsewhere() && this.canPlaceFastBet(bet))
      .subscribe((canBePlaced) => {
        if (canBePlaced) {
          this.sendFastBet(bet, coupon, queueId);
        } else {
          this.refusals.handleNotSent(placement, this.hasElseToDo(), queueId);
        }
      });
  }

  private followBets(reason: BetsReason): void {
    this.showRestriction();
    if (this.bets.getNumberOfBets() === 0) {
      this.hideCancelOrConfirmButtons();
    }
    if (NEW_PICKS.has(reason)) {
      this.hideCancelOrConfirmButtons();
      this.refusals.hideNotices();
      this.setPlaceBetButtonReady(true);
      this.betslip.toggleMobileOptionsSubject.next(false);
    }
  }

  private followUser(info: UserInfo | null): void {
    const user = info?.status === GetInfoStatus.logged ? info : undefined;
    this.hasUserPermissionToPlaceBet = !user?.ukgc_restricted_player;
    this.blockedReason = user?.blocked_reason;
    this.showRestriction();
  }

  private showRestriction(): void {
    this.errors.keep(EError.UkgcRestriction, !this.hasUserPermissionToPlaceBet && this.bets.getNumberOfBets() > 0);
  }

  private endProcessing(): void {
    this.toggleProcessingModal(false);
    this.setPlaceBetButtonReady(true);
  }

  private forgetUser(): void {
    this.refusals.begin([]);
    this.blockedPlaceBet$.next(false);
    this.endProcessing();
    this.hideCancelOrConfirmButtons();
  }
}
