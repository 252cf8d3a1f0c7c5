import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { CashoutType } from '@modules/shared/enums/cashout-type';
import { CouponType } from '@modules/shared/enums/coupon-type.enum';
import { ANSWER_LIMIT } from '@modules/shared/helpers/answer-limit';
import { encodePathSegment } from '@modules/shared/helpers/encode-path-segment';
import { combinationsOf, distinctPicks } from '@modules/shared/models/bet-picks';
import { CombinationItem } from '@modules/shared/models/combination-item';
import { MyBet, MyBetItem, MyBetPart } from '@modules/shared/models/my-bet';
import { whenUserGoes } from '@modules/shared/user/when-user-goes';
import {
  catchError,
  debounceTime,
  defer,
  filter,
  firstValueFrom,
  map,
  merge,
  Observable,
  Subject,
  tap,
  timeout,
} from 'rxjs';
import { EarlyCashoutInfoUpdaterService } from '../early-cashout/early-cashout-info-updater.service';
import '../terminal/terminal-host';
import { keepLastCashouts } from './keep-last-cashouts';
import { MyBetsPages } from './my-bets-pages';

/** What the coupon printer needs to confirm a payout. */
export interface PayoutConfirmation {
  readonly type: typeof CouponType.PAYOUT_CONFIRMATION;
  readonly myBet: MyBet;
}

/** In milliseconds: a match ends for many bets, whose outcome takes a moment. */
export const OUTCOME_DELAY = 1000;

/** The placed bets of the signed-in user: their list, one of them in detail, and their payout. */
@Injectable({ providedIn: 'root' })
export class MyBetsService extends MyBetsPages {
  private readonly earlyCashoutInfo = inject(EarlyCashoutInfoUpdaterService);

  readonly earlyCashoutCount$ = this.earlyCashoutInfo.earlyCashoutCount$;
  /** Asks whoever carries cash-outs out for that of one bet, or of several. */
  readonly earlyCashout$ = new Subject<MyBet>();
  readonly earlyCashoutAll$ = new Subject<readonly MyBet[]>();
  /** A bet of the list has lost its offer: it is decided, or was cashed out elsewhere. Only its new record tells. */
  readonly offerEnded$ = new Subject<void>();
  readonly payoutConfirmationCouponDataSubject = new Subject<PayoutConfirmation>();

  myBet?: MyBet;
  myBetDetails?: MyBet;
  /** The combinations of the current bet. */
  bets?: MyBetPart[];
  /** One item for each selection of the current bet. */
  uniqueBetItems: MyBetItem[] = [];
  combinationItems: CombinationItem[] = [];

  private lastQuestion?: object;

  constructor() {
    super();
    whenUserGoes(() => this.forgetBets());
    this.cashouts$.pipe(takeUntilDestroyed()).subscribe(({ betslipId, active, value }) => {
      const shown = this.pagedMyBets.find(({ id }) => id === betslipId);
      if (shown) {
        const hadOffer = !!shown.earlyAmount;
        shown.active = active;
        this.earlyAmountChange(shown, value);
        if (hadOffer && !value) {
          this.offerEnded$.next();
        }
      }
      if (this.myBetDetails?.id === betslipId) {
        this.earlyAmountChange(this.myBetDetails, value);
      }
    });
  }

  /** Tells when a bet that is shown has to be loaded anew. One that has lost its offer is decided, or was cashed out. */
  whenOutdated(bet: () => MyBet | undefined): Observable<unknown> {
    const offerEnded$ = this.cashouts$.pipe(filter(({ betslipId, value }) => !value && betslipId === bet()?.id));
    return merge(offerEnded$.pipe(debounceTime(OUTCOME_DELAY)), this.cashoutsOpened$);
  }

  protected override forgetBets(): void {
    super.forgetBets();
    this.lastQuestion = undefined;
    this.myBet = undefined;
    this.myBetDetails = undefined;
    this.bets = undefined;
    this.uniqueBetItems = [];
    this.combinationItems = [];
  }

  /** Fails with a text alone. Who asks again after a failure takes `getBet`. */
  async getDataByUuid(uuid: string, silent = false): Promise<MyBet> {
    if (!silent) {
      this.isLoading = true;
    }
    try {
      return await firstValueFrom(this.getBet(uuid).pipe(catchError((error: unknown) => this.handlerErrorRx(error))));
    } finally {
      if (!silent) {
        this.isLoading = false;
      }
    }
  }

  /**
   * Gives each caller the bet asked for, and makes that of the last call the current one. The error is that of the
   * request, so that callers can tell a refusal from an operator who can't be reached.
   */
  getBet(uuid: string): Observable<MyBet> {
    return defer(() => {
      const question = (this.lastQuestion = {});
      return this.requestDetails(uuid).pipe(
        tap((bet) => {
          if (this.lastQuestion === question) {
            this.setMyBet(bet);
            this.myBetDetails = bet;
          }
        }),
      );
    });
  }

  setMyBet(bet: MyBet): void {
    this.myBet = bet;
    this.bets = bet.bets;
    this.getUniqueBetItems();
  }

  getUniqueBetItems(): void {
    if (!this.bets) {
      return;
    }
    this.uniqueBetItems = distinctPicks({ bets: this.bets });
  }

  getCombinationItems(): void {
    this.combinationItems = combinationsOf({ bets: this.bets ?? [], rateType: this.myBet?.rateType ?? 'decimal' });
  }

  getBetsWithBetItemsLengthOf(length: number): MyBetPart[] {
    return (this.bets ?? []).filter(({ betItems }) => betItems.length === length);
  }

  /** Takes what an early cash-out is said to pay now; the server refuses any other amount. */
  earlyCashout(uuid: string, amount: number): Observable<MyBet> {
    return this.requestCashout(uuid, { cashout_type: CashoutType.CURRENT_SESSION, early_amount: amount });
  }

  /** `MyBetsPayoutService` tells of failures. */
  payout(uuid: string, cashoutType: CashoutType): Observable<MyBet> {
    return this.requestCashout(uuid, { printer_width: this.getPrinterWidth(), cashout_type: cashoutType });
  }

  getPrinterWidth(): number {
    return window.TerminalPrinterWidth?.() ?? 0;
  }

  printMerchantPayoutConfirmation(myBet: MyBet): void {
    this.payoutConfirmationCouponDataSubject.next({ type: CouponType.PAYOUT_CONFIRMATION, myBet });
  }

  earlyAmountChange(bet: MyBet, amount: number): void {
    if (bet.earlyAmount) {
      bet.earlyAmountIncreased = bet.earlyAmount < amount;
      bet.earlyAmountDecreased = bet.earlyAmount > amount;
    }
    bet.earlyAmount = amount;
  }

  private requestDetails(uuid: string): Observable<MyBet> {
    return this.http
      .get<MyBet>(`${this.url}details/${encodePathSegment(uuid)}`, { headers: this.headers, withCredentials: true })
      .pipe(
        keepLastCashouts(this.cashouts$),
        // A record without combinations still tells what the bet has cost and paid.
        map((bet) => ({ ...bet, bets: bet.bets ?? [] })),
      );
  }

  /** Silence is an error: nobody knows then whether the bet was paid, and a screen that waits for it can't be closed. */
  private requestCashout(uuid: string, body: object): Observable<MyBet> {
    return this.http
      .request<MyBet>(this.hasBetslipsGateway ? 'POST' : 'PUT', `${this.url}cashout/${encodePathSegment(uuid)}`, {
        body,
        headers: this.headers,
        withCredentials: true,
      })
      .pipe(timeout(ANSWER_LIMIT));
  }
}
