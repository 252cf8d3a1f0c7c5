import { inject, Injectable } from '@angular/core';
import { isRefusal, keepTrying } from '@modules/core/api-repository/keep-trying';
import { BaseApiService } from '@modules/core/api/base/base-api.service';
import { MyBetsService } from '@modules/core/api/my-bets/my-bets.service';
import { CouponService } from '@modules/coupon/coupon.service';
import { CashoutType } from '@modules/shared/enums/cashout-type';
import { CouponType } from '@modules/shared/enums/coupon-type.enum';
import { CLOCK_TOLERANCE } from '@modules/shared/helpers/date';
import { operatorNow } from '@modules/shared/helpers/operator-time';
import { MyBet } from '@modules/shared/models/my-bet';
import { LocalStorageNamespace } from '@modules/shared/services/storage/local-storage-namespace.enum';
import { LocalStorageService } from '@modules/shared/services/storage/local-storage.service';
import { SnackContentEnum } from '@modules/shared/snackbar/snack-content.enum';
import { SnackbarService } from '@modules/shared/snackbar/snackbar.service';
import { UserQueries } from '@modules/shared/user/user-queries';
import { parseISO } from 'date-fns';
import { catchError, defer, Observable, of, Subject, switchMap, tap, throwError, timeout } from 'rxjs';
import { PayoutInDoubt } from './payout-in-doubt';

/** In milliseconds: so long the app tries to find out whether a bet was paid. */
export const SEARCH_TIME = 60_000;

const { PAYOUTS } = LocalStorageNamespace;

const NOBODY_KNOWS = 'Não sabemos se o bilhete foi pago. Não entregue o dinheiro ainda.';

/** A payout of which nobody knows yet what came. */
interface SentPayout {
  readonly cashoutType: CashoutType;
  /** When it was asked for first, and last. */
  readonly first: number;
  readonly last: number;
}

/** Pays settled bets out, and prints who has received the money. */
@Injectable({ providedIn: 'root' })
export class MyBetsPayoutService extends BaseApiService {
  protected override readonly url = this.betslipUrl;
  private readonly myBets = inject(MyBetsService);
  private readonly coupons = inject(CouponService);
  private readonly snackbar = inject(SnackbarService);
  private readonly user = inject(UserQueries);
  private readonly storage = inject(LocalStorageService);
  /** The bets whose payout was asked for since the page was loaded: whoever has asked tells what came, if it is known. */
  private readonly asked = new Set<string>();

  /** Bets that were paid out; whoever has paid one publishes the answer. */
  readonly payedOutMyBetSubject$ = new Subject<MyBet>();

  /**
   * Gives the bet once the operator has said yes. A refusal is shown, and reaches the caller as well. After each
   * failure the bet is read once more, since the answer may have been lost, or another cashier was quicker. If the bet
   * was paid, it is published in place of the refusal; if this payout may have paid it, the failure is a
   * `PayoutInDoubt`.
   */
  payout(uuid: string, cashoutType: CashoutType): Observable<MyBet> {
    return defer(() => {
      const earlier = this.getSent(uuid);
      const now = operatorNow();
      this.asked.add(uuid);
      // The device keeps it: the page may be loaded anew before the answer.
      this.storage.setValue(PAYOUTS, uuid, { cashoutType, first: earlier?.first ?? now, last: now });
      return this.myBets.payout(uuid, cashoutType).pipe(
        catchError((failure: unknown) => {
          if (!earlier && isRefusal(failure)) {
            this.forgetSent(uuid);
          }
          return this.readAgain(uuid).pipe(switchMap((bet) => this.judge(failure, uuid, bet)));
        }),
        tap(() => this.forgetSent(uuid)),
      );
    });
  }

  /** Whether the bet may have been paid in cash here by a cashier whose page was loaded anew before the answer. */
  isUntold(bet: MyBet): boolean {
    const sent = this.getSent(bet.uuid);
    return (
      sent?.cashoutType === CashoutType.MERCHANT &&
      !this.asked.has(bet.uuid) &&
      this.isPaidHere(bet, sent.first, sent.last + SEARCH_TIME)
    );
  }

  /** To be called when whoever has asked for the payout knows what came of it. */
  forgetSent(uuid: string): void {
    this.storage.deleteValue(PAYOUTS, uuid);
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

  /** Where the money may have been booked, the cashier has to know before anybody gets it. */
  private readAgain(uuid: string): Observable<MyBet | undefined> {
    const bet$ = defer(() => this.myBets.getDataByUuid(uuid, true));
    const nobody$ = of(undefined);
    return bet$.pipe(
      catchError(() => {
        if (!this.getSent(uuid)) {
          return nobody$;
        }
        this.snackbar.show({ notTranslatedContent: NOBODY_KNOWS });
        return bet$.pipe(keepTrying(), timeout({ first: SEARCH_TIME, with: () => nobody$ }));
      }),
    );
  }

  private judge(failure: unknown, uuid: string, bet?: MyBet): Observable<MyBet> {
    const press = this.getSent(uuid)?.first;
    if (bet) {
      this.forgetSent(uuid);
    }
    if (bet && isPaidOut(bet)) {
      this.payedOutMyBetSubject$.next(bet);
      if (press !== undefined && this.isPaidHere(bet, press)) {
        return throwError(() => new PayoutInDoubt(bet));
      }
    } else if (bet || press === undefined) {
      this.snackbar.show({ content: SnackContentEnum.CANNOT_PAYOUT });
    } else {
      // Whoever shows the bet next tells it.
      this.asked.delete(uuid);
      this.snackbar.show({ notTranslatedContent: NOBODY_KNOWS });
    }
    return throwError(() => failure);
  }

  private getSent(uuid: string): SentPayout | undefined {
    return this.storage.getValue(PAYOUTS, uuid);
  }

  private isPaidHere({ merchantData }: MyBet, press: number, end = Infinity): boolean {
    const payout = merchantData?.payoutInfo;
    const time = payout ? parseISO(payout.date).getTime() : NaN;
    return (
      payout?.location === this.user.terminalAuthResponse$.value?.location?.name &&
      time > press - CLOCK_TOLERANCE &&
      time < end + CLOCK_TOLERANCE
    );
  }
}

function isPaidOut({ merchantData, status }: MyBet): boolean {
  return !!merchantData?.payoutInfo || status.label === 'paid';
}
