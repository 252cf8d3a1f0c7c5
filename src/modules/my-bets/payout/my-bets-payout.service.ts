import { inject, Injectable } from '@angular/core';
import { BaseApiService } from '@modules/core/api/base/base-api.service';
import { MyBetsService } from '@modules/core/api/my-bets/my-bets.service';
import { CouponService } from '@modules/coupon/coupon.service';
import { CashoutType } from '@modules/shared/enums/cashout-type';
import { CouponType } from '@modules/shared/enums/coupon-type.enum';
import { MyBet } from '@modules/shared/models/my-bet';
import { Observable, Subject } from 'rxjs';

/** Pays settled bets out, and prints who has received the money. */
@Injectable({ providedIn: 'root' })
export class MyBetsPayoutService extends BaseApiService {
  protected override readonly url = `${this.betslipUrl}confirmation_document/`;
  private readonly myBets = inject(MyBetsService);
  private readonly coupons = inject(CouponService);

  /** Bets that were just paid out; whoever has paid one publishes the answer. */
  readonly payedOutMyBetSubject$ = new Subject<MyBet>();

  /** A refusal is shown, and reaches the caller as well. */
  payout(uuid: string, cashoutType: CashoutType): Observable<MyBet> {
    return this.myBets.payout(uuid, cashoutType);
  }

  getPrinterWidth(): number {
    return this.myBets.getPrinterWidth();
  }

  printMerchantPayoutConfirmation(myBet: MyBet): void {
    void this.coupons.addCouponDataToQueue({ type: CouponType.PAYOUT_CONFIRMATION, myBet });
  }

  /** Prints nothing before the operator knows the person who has received the money. */
  printExtraMerchantPayoutConfirmation(myBet: MyBet, userName: string, userSurname: string, userId: string): void {
    this.sendConfirmationDocument(myBet.id, userName, userSurname, userId).subscribe({
      next: () => {
        const type = CouponType.EXTRA_PAYOUT_CONFIRMATION;
        void this.coupons.addCouponDataToQueue({ type, myBet, userName, userSurname, userId });
      },
      error: () => console.error('The confirmation document was refused'),
    });
  }

  /** The last one is the number of the identity document. */
  sendConfirmationDocument(betId: number, firstName: string, lastName: string, pesel: string): Observable<unknown> {
    const body = { first_name: firstName, last_name: lastName, pesel };
    return this.http.put(this.url + betId, body, { headers: this.headers, withCredentials: true });
  }
}
