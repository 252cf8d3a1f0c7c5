/*
 * Looks up the bet behind the ticket code in the address and lets a merchant print its coupon. The
 * merchant state steers two streams: while it is true, codes from the query are looked up and
 * their results land in one signal; otherwise a countdown closes the dialog. Failed lookups arrive
 * as ordinary results with an error text, so the same path serves both outcomes.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { EnvironmentHelper } from '@environments/environment-helper';
import { MyBetsService } from '@modules/core/api/my-bets/my-bets.service';
import { LoadStateComponent } from '@modules/core/loading/load-state.component';
import { CouponService } from '@modules/coupon/coupon.service';
import { lookupError, SCAN_DIALOG_TEXTS, textOf } from '@modules/qrcode-type-recognition/scan-error';
import { BetCopyTypes } from '@modules/shared/enums/bet-copy-types.enum';
import { ModalComponent } from '@modules/shared/modal/modal.component';
import type { MyBet } from '@modules/shared/models/my-bet';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { UserQueries } from '@modules/shared/user/user-queries';
import { concat, distinctUntilChanged, EMPTY, filter, map, of, switchMap, timer } from 'rxjs';
import { checkTicket, isBetCode, TicketCheck, WRONG_TICKET } from './check-ticket';

const AUTO_CLOSE_TIME = 10_000;

/** Exchanges the ticket that a kiosk has printed for the coupon of the bet: at a till, and nowhere else. */
@Component({
  selector: 'preview-ticket-modal',
  imports: [LoadStateComponent, ModalComponent],
  templateUrl: './preview-ticket-modal.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PreviewTicketModalComponent {
  private readonly myBets = inject(MyBetsService);
  private readonly coupons = inject(CouponService);
  private readonly navigation = inject(NavigationService);
  private readonly merchant = inject(EnvironmentHelper).environment.merchant;

  /** May turn out late, when the page is loaded with the dialog. */
  private readonly isMerchant$ = inject(UserQueries).isMerchant$.pipe(distinctUntilChanged());
  protected readonly isMerchant = toSignal(this.isMerchant$);
  /** Unset while the operator is asked. */
  protected readonly ticket = signal<TicketCheck | undefined>({});
  protected readonly isPrinted = signal(false);
  /**
   * An expired ticket still carries its bet and stays printable. Neither the initial empty check
   * nor the unset state during a lookup has one.
   */
  protected readonly canPrint = computed(() => !!this.ticket()?.bet && !this.isPrinted());

  constructor() {
    // A new code first clears the old result, then brings its own. switchMap drops the answer to
    // an earlier code that comes late, so it cannot replace the newer ticket.
    const ticket$ = inject(ActivatedRoute).queryParamMap.pipe(
      map((query) => query.get('uuid')),
      filter((uuid) => !!uuid),
      distinctUntilChanged(),
      switchMap((uuid) => concat(of(undefined), this.handleUuid(uuid!))),
    );
    this.isMerchant$
      .pipe(
        switchMap((isMerchant) => (isMerchant ? ticket$ : EMPTY)),
        takeUntilDestroyed(),
      )
      .subscribe((ticket) => {
        // Each new result makes printing possible again; without this the next ticket would count
        // as printed already.
        this.isPrinted.set(false);
        this.ticket.set(ticket);
      });
    // If the user turns out to be a merchant within the ten seconds, switchMap cancels the timer
    // and the dialog stays open. A repeated false does not restart it, because isMerchant$ passes
    // on changes only.
    this.isMerchant$
      .pipe(
        switchMap((isMerchant) => (isMerchant ? EMPTY : timer(AUTO_CLOSE_TIME))),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.closeModal());
  }

  protected printCoupon(bet: MyBet): void {
    void this.coupons.addCouponDataToQueue(bet);
    if (bet.merchantData && this.merchant.merchantBetCopy !== BetCopyTypes.NONE) {
      void this.coupons.addCouponDataCopyToQueue(bet);
    }
    // Set without waiting for the queue, so that a second click cannot print the same ticket
    // twice.
    this.isPrinted.set(true);
  }

  protected closeModal(): void {
    void this.navigation.navigateToClosedModal();
  }

  /**
   * Turns lookup failures into a result with an error, because a rejected promise would end the
   * ticket stream and later codes would go unread. A code of the wrong length is refused without a
   * request.
   */
  private async handleUuid(uuid: string): Promise<TicketCheck> {
    if (!isBetCode(uuid)) {
      return { error: WRONG_TICKET };
    }
    try {
      const bet = await this.myBets.getDataByUuid(uuid, true);
      return checkTicket(bet, this.merchant.couponMerchantConfirmation.preBetLiveTime);
    } catch (failure) {
      return { error: textOf(lookupError(failure), SCAN_DIALOG_TEXTS) };
    }
  }
}
