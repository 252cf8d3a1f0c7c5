import { inject, Injectable } from '@angular/core';
import { BaseApiService } from '@modules/core/api/base/base-api.service';
import { MyBetsService } from '@modules/core/api/my-bets/my-bets.service';
import { CouponService } from '@modules/coupon/coupon.service';
import { CashoutType } from '@modules/shared/enums/cashout-type';
import { CouponType } from '@modules/shared/enums/coupon-type.enum';
import { MyBet } from '@modules/shared/models/my-bet';
import { SnackContentEnum } from '@modules/shared/snackbar/snack-content.enum';
import { SnackbarService } from '@modules/shared/snackbar/snackbar.service';
import { catchError, defer, Observable, of, Subject, switchMap, throwError } from 'rxjs';

/** Pays settled bets out, and prints who has received the money. */
@Injectable({ providedIn: 'root' })
export class MyBetsPayoutService extends BaseApiService {
  protected override readonly url = this.betslipUrl;
  private readonly myBets = inject(MyBetsService);
  private readonly coupons = inject(CouponService);
  private readonly snackbar = inject(SnackbarService);

  /** Bets that were paid out; whoever has paid one publishes the answer. */
  readonly payedOutMyBetSubject$ = new Subject<MyBet>();

  /**
   * A refusal is shown, and reaches the caller as well. But the answer may have been lost, or another cashier was
   * quicker: so after each failure the bet is read once more, and if it has been paid, that is published in place of the
   * refusal.
   */
  payout(uuid: string, cashoutType: CashoutType): Observable<MyBet> {
    return this.myBets.payout(uuid, cashoutType).pipe(
      catchError((failure: unknown) =>
        this.readAgain(uuid).pipe(
          switchMap((bet) => {
            if (bet && isPaidOut(bet)) {
              this.payedOutMyBetSubject$.next(bet);
            } else {
              this.snackbar.show({ content: SnackContentEnum.CANNOT_PAYOUT });
            }
            return throwError(() => failure);
          }),
        ),
      ),
    );
  }

  getPrinterWidth(): number {
    return this.myBets.getPrinterWidth();
  }

  printMerchantPayoutConfirmation(myBet: MyBet): void {
    void this.coupons.addCouponDataToQueue({ type: CouponType.PAYOUT_CONFIRMATION, myBet });
  }

  /** Only what the operator has taken down is printed. */
  printExtraMerchantPayoutConfirmation(myBet: MyBet, userName: string, userSurname: string, userId: string): void {
    this.sendConfirmationDocument(myBet.id, userName, userSurname, userId).subscribe({
      next: () =>
        void this.coupons.addCouponDataToQueue({
          type: CouponType.EXTRA_PAYOUT_CONFIRMATION,
          myBet,
          userName,
          userSurname,
          userId,
        }),
      error: () => undefined,
    });
  }

  sendConfirmationDocument(betId: number, name: string, surname: string, nationalId: string): Observable<unknown> {
    const body = { first_name: name, last_name: surname, pesel: nationalId };
    return this.http.put(`${this.url}confirmation_document/${betId}`, body, {
      headers: this.headers,
      withCredentials: true,
    });
  }

  private readAgain(uuid: string): Observable<MyBet | undefined> {
    return defer(() => this.myBets.getDataByUuid(uuid, true)).pipe(catchError(() => of(undefined)));
  }
}

export function isPaidOut({ merchantData, status }: MyBet): boolean {
  return !!merchantData?.payoutInfo || status.label === 'paid';
}
