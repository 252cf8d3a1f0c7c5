/*
 * A click puts the bet into the queue of `CouponService` and opens the message straight away,
 * without waiting for the queue. A logged-in merchant gets a second entry, the copy, unless the
 * environment sets the copy type to `NONE`.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { CouponService } from '@modules/coupon/coupon.service';
import { BetCopyTypes } from '@modules/shared/enums/bet-copy-types.enum';
import { ModalComponent } from '@modules/shared/modal/modal.component';
import type { MyBet } from '@modules/shared/models/my-bet';
import { UserQueries } from '@modules/shared/user/user-queries';

/** Prints the coupon of a bet once more, marked as such. */
@Component({
  selector: 'div[my-bets-details-reprint-coupon-btn]',
  imports: [ModalComponent],
  template: `
    <button type="button" class="btn btn--big btn--quiet" (click)="print(); frame.show()">Reimprimir bilhete</button>
    <app-modal #frame [autoOpen]="false" [navigateAfterClose]="false" [moveToModalContainer]="true">
      <ng-container modal-title>reimprimir bilhete</ng-container>
      <p modal-content-type="standard">Sua ação de reimpressão foi colocada no servidor</p>
    </app-modal>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyBetsDetailsReprintCouponBtnComponent {
  readonly myBet = input.required<MyBet>();

  private readonly coupons = inject(CouponService);
  private readonly user = inject(UserQueries);
  private readonly copyType = inject(EnvironmentHelper).environment.merchant.merchantBetCopy;

  protected print(): void {
    // The mark goes onto a new object, since the bet from the input is shared with the rest of the
    // page and must not turn into a reprint there. Both queue entries carry it.
    const coupon = { ...this.myBet(), isReprint: true };
    void this.coupons.addCouponDataToQueue(coupon);
    if (this.user.isLoggedInAsMerchant() && this.copyType !== BetCopyTypes.NONE) {
      void this.coupons.addCouponDataCopyToQueue(coupon);
    }
  }
}
