/*
 * Takes a placed or printed betslip from the placement service, keeps it in data and opens the
 * dialog for it. Data also tells whether there is a ticket to close: leave does nothing without
 * it, and endDialog empties it together with the rest of the dialog's state. A normal close runs
 * through onClose, which folds the panel as well; the other way keeps the picks and the panel.
 * While the rate service blocks dialogs, the ticket is not shown and the bet is handed to the
 * untold one.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed, toObservable, toSignal } from '@angular/core/rxjs-interop';
import { SummaryHelper } from '@modules/betslip-my-bets/placed-bet/summary-helper';
import { BetslipCouponData, PlacedBet } from '@modules/betslip/models/place-bet';
import { PlaceBetService } from '@modules/betslip/services/placement/place-bet.service';
import { PlacementNoticesService } from '@modules/betslip/services/placement/placement-notices.service';
import { UntoldBet } from '@modules/betslip/services/placement/untold-bet';
import { ToggleService } from '@modules/betslip/services/toggle.service';
import { RateService } from '@modules/core/api/rate/rate.service';
import { ModalComponent } from '@modules/shared/modal/modal.component';
import { ModalService } from '@modules/shared/modal/modal.service';
import { RateFormatTransformPipe } from '@modules/shared/pipes/rate-format-transform.pipe';
import { StakePipe } from '@modules/shared/pipes/stake.pipe';
import { ModalOutletService } from '@modules/shared/services/navigation/modal-outlet.service';
import { whenUserGoes } from '@modules/shared/user/when-user-goes';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { EMPTY, merge, switchMap } from 'rxjs';

/** Shows the ticket of the betslip that was just placed. Its picks stay until the user closes it. */
@Component({
  selector: 'place-bet-success',
  imports: [ModalComponent, RateFormatTransformPipe, StakePipe, ZvkIconComponent],
  templateUrl: './place-bet-success.component.html',
  styleUrl: './place-bet-success.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PlaceBetSuccessComponent {
  /** The notice of the placement stays until the dialog has come in. */
  readonly isAnimated = input(false);

  private readonly placement = inject(PlaceBetService);
  private readonly notices = inject(PlacementNoticesService);
  protected readonly untold = inject(UntoldBet);
  private readonly toggle = inject(ToggleService);
  private readonly rate = inject(RateService);
  private readonly modalOutlet = inject(ModalOutletService);
  private readonly modals = inject(ModalService);

  /**
   * Reading it before the view exists throws, so show and hide may be called only after the first
   * rendering.
   */
  protected readonly frame = viewChild.required(ModalComponent);
  protected readonly data = signal<PlacedBet | BetslipCouponData | null>(null);
  /** Else it was printed alone. */
  protected readonly isPlaced = computed(() => !!(this.data() as Partial<PlacedBet> | null)?.uuid);
  /**
   * The rate type must come at once on subscribing; otherwise toSignal throws here.
   */
  protected readonly rateType = toSignal(this.rate.type, { requireSync: true });
  private readonly summaryHelper = new SummaryHelper();
  protected readonly summary = computed(() => this.summaryHelper.of(this.data()));

  constructor() {
    merge(this.placement.getBetPlaced(), this.placement.getBetPrinted())
      .pipe(takeUntilDestroyed())
      .subscribe((bet) => this.take(bet));
    // A new ticket drops the wait for the former one, and null stops waiting altogether, so a
    // reading signal counts only while a ticket is there.
    toObservable(this.data)
      .pipe(
        switchMap((bet) => (bet ? this.untold.isRead$ : EMPTY)),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.untold.end());
    // Who closes the panel closes the dialog, too.
    this.toggle.toggleChange.pipe(takeUntilDestroyed()).subscribe((isOpen) => {
      // When onClose itself folds the panel, an event that comes back here finds data empty, and
      // leave does nothing. Without that order the two would call each other.
      if (!isOpen) {
        this.leave();
      }
    });
    whenUserGoes(() => this.leave());
  }

  show(): void {
    this.frame().show();
  }

  protected onAnimationEnd(): void {
    this.placement.toggleProcessingModal(false);
  }

  /** What was placed leaves the betslip, so that nobody places it again by mistake. */
  protected onClose(): void {
    // Read before endDialog, which sets data to null. Only a ticket whose source is 'betslip'
    // clears the picks: after any other, they stay where they are.
    const isOfBetslip = this.data()?.source === 'betslip';
    this.endDialog();
    if (isOfBetslip) {
      this.placement.clearBetslipData();
    }
    this.toggle.toggle(false);
    // Whoever was just going back hasn't read the ticket.
    this.untold.tell();
  }

  /**
   * Unlike onClose, this leaves the panel open and doesn't call tell. The frame is hidden by hand
   * here.
   */
  protected onCloseWithRetainSelections(): void {
    this.frame().hide();
    this.endDialog();
    this.placement.keepBetslipData();
  }

  protected onOpenShareBetModal(): void {
    // Taken out before leave empties data. Without a uuid, as on a ticket that was only printed,
    // there is no bet to open and the dialog stays.
    const { uuid } = (this.data() ?? {}) as Partial<PlacedBet>;
    if (uuid) {
      this.leave();
      void this.modalOutlet.replace(['bet-detail', uuid], { queryParams: { showSharingOptions: true } });
    }
  }

  /**
   * The notice goes at once when the dialog isn't animated, when dialogs are blocked or when no
   * modal is visible yet. In the remaining case it stays behind the ticket, and onAnimationEnd
   * takes it away.
   */
  private take(bet: PlacedBet | BetslipCouponData): void {
    // After a quick answer the notice hasn't opened yet, and would do so over the ticket.
    if (!this.isAnimated() || this.rate.blockModal || !this.modals.isAnyVisible()) {
      this.placement.toggleProcessingModal(false);
    }
    if (this.rate.blockModal) {
      this.untold.tell();
    } else {
      this.data.set(bet);
      this.notices.isTicketShown = true;
      this.show();
    }
  }

  /**
   * For closing from outside the dialog. The frame is hidden first, because onClose resets the
   * state but doesn't hide anything.
   */
  private leave(): void {
    if (this.data()) {
      this.frame().hide();
      this.onClose();
    }
  }

  /**
   * Shared by both ways of closing. The notice is switched off here, too, since a dialog that
   * closes early may never reach onAnimationEnd.
   */
  private endDialog(): void {
    this.data.set(null);
    this.notices.isTicketShown = false;
    this.placement.toggleProcessingModal(false);
    this.placement.clearBonus();
    this.placement.setPlaceBetButtonReady(true);
  }
}
