/*
 * Stores the betslip and queues a coupon for printing under the id that comes back. A click takes
 * a snapshot of the coupon, the picks and the boost, marks the process in the two shared services
 * and then posts. Success queues the coupon and announces it as printed; failure makes the place
 * button ready again and passes the refusal on through eBetslipRejectedSubject.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { EBetslipService } from '@modules/betslip/e-betslip/e-betslip.service';
import { BetType } from '@modules/betslip/enums/bet-type.enum';
import { BetsService } from '@modules/betslip/services/picks/bets.service';
import { PlaceBetService } from '@modules/betslip/services/placement/place-bet.service';
import { RateBoostService } from '@modules/betslip/services/stakes/rate-boost.service';
import { TypeService } from '@modules/betslip/services/stakes/type.service';
import { CouponService } from '@modules/coupon/coupon.service';
import { readRefusal } from '@modules/shared/forms/read-refusal';
import { VirtualKeyboardService } from '@modules/virtual-keyboard/virtual-keyboard.service';
import { finalize } from 'rxjs';

/** Prints the betslip at a kiosk without placing it: a cashier finds it by the number on the paper. */
@Component({
  selector: 'betslip-preview-coupon',
  template: `
    <button
      type="button"
      class="btn btn--big btn--quiet"
      [disabled]="!placement.canBePlaced || eBetslip.showProcessingModal"
      (click)="onClickPrintAnonymousCoupon()"
    >
      imprimir sem apostar
    </button>
  `,
  // The services change in place.
  changeDetection: ChangeDetectionStrategy.Default,
})
export class BetslipPreviewCouponComponent {
  protected readonly placement = inject(PlaceBetService);
  protected readonly eBetslip = inject(EBetslipService);
  private readonly bets = inject(BetsService);
  private readonly type = inject(TypeService);
  private readonly rateBoost = inject(RateBoostService);
  private readonly keyboard = inject(VirtualKeyboardService);
  private readonly coupons = inject(CouponService);

  /** What is printed is what is stored: both are taken now, whatever the customer does until the paper comes. */
  protected onClickPrintAnonymousCoupon(): void {
    this.keyboard.hideKeyboard();
    const coupon = this.placement.getCouponData(this.type.activeType);
    const picks = this.bets.getSelectionsIds();
    const boostValue = this.readBoost();
    // The flag lives in the shared service and also disables this button, which holds back a
    // second post. finalize() resets it after completion as well as after an error.
    this.eBetslip.showProcessingModal = true;
    this.placement.setPlaceBetButtonReady(false);
    this.eBetslip
      .postBetslipCache()
      .pipe(finalize(() => (this.eBetslip.showProcessingModal = false)))
      .subscribe({
        next: ({ id, cache_id }) => {
          // The id is preferred, and cache_id steps in where id is null or undefined. The spread
          // comes first, so cacheId and boostValue win over fields of the same name in the coupon.
          // The queue is not waited for.
          void this.coupons.addCouponDataToQueue({ ...coupon, cacheId: id ?? cache_id, boostValue });
          this.placement.announcePrinted(coupon, picks);
        },
        error: (error: unknown) => {
          this.placement.setPlaceBetButtonReady(true);
          this.eBetslip.eBetslipRejectedSubject.next(readRefusal(error));
        },
      });
  }

  private readBoost(): string | undefined {
    const { rateBoostValue } = this.rateBoost.couponRateBoostData;
    // Turns the boost into a factor written as text: 0.25 becomes "1.25". A boost of 0, or another
    // type than Combi, gives undefined.
    return this.type.activeType === BetType.Combi && rateBoostValue ? String(1 + rateBoostValue) : undefined;
  }
}
