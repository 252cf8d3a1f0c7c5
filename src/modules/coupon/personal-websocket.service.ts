import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { BaseApiService } from '@modules/core/api/base/base-api.service';
import { WebsocketService } from '@modules/core/api/classic/websocket.service';
import { SettingsService } from '@modules/core/api/settings/settings.service';
import { encodePathSegment } from '@modules/shared/helpers/encode-path-segment';
import { UserQueries } from '@modules/shared/user/user-queries';
import { catchError, EMPTY, exhaustMap, from, map, Observable, startWith, switchMap, timer } from 'rxjs';
import { CouponService } from './coupon.service';
import type { MyBetCouponData } from './models/coupon-data';
import { CouponPrinterService } from './printers/coupon-printer.service';

/** Prints the bets that reach a machine from the server, and tells the server which are on paper. */
@Injectable({ providedIn: 'root' })
export class PersonalWebsocketService extends BaseApiService {
  private readonly user = inject(UserQueries);
  private readonly settings = inject(SettingsService);
  private readonly coupons = inject(CouponService);
  private readonly printer = inject(CouponPrinterService);

  /** By the bet: whether its coupon has gone to the printer. Whichever way a bet comes, it is printed once. */
  private readonly printedMyBets = new Map<number, Promise<boolean>>();
  private readonly copiedMyBets = new Set<number>();
  private readonly confirmedMyBets = new Set<number>();

  constructor() {
    super();
    inject(WebsocketService)
      .personalWs$.pipe(takeUntilDestroyed())
      .subscribe((record) => void this.printCoupon(record as unknown as MyBetCouponData));
    // It speaks with each renewal of what is known about the user.
    this.user.lastLoginAt$
      .pipe(
        switchMap(() => (this.user.isUserTypeTerminal() ? this.followUnprinted() : EMPTY)),
        takeUntilDestroyed(),
      )
      .subscribe((records) => records.forEach((record) => void this.printCoupon(record)));
  }

  /** Prints a bet of the server's. Without a printer it stays among the unprinted ones. */
  async printCoupon(record: MyBetCouponData): Promise<void> {
    if (this.printer.isAvailable && (await this.printOnce(record))) {
      this.confirmPrint(record.id);
    }
  }

  /** Prints a bet that was placed here. */
  async printPlacedBet(record: MyBetCouponData, withCopy: boolean): Promise<void> {
    const isPrinted = await this.printOnce(record, withCopy);
    if (isPrinted && this.user.isLoggedInAsTerminal()) {
      this.confirmPrint(record.id);
    }
  }

  private printOnce(record: MyBetCouponData, withCopy = false): Promise<boolean> {
    let printed = this.printedMyBets.get(record.id);
    if (!printed) {
      printed = this.coupons.addCouponDataToQueue(record);
      this.printedMyBets.set(record.id, printed);
      void printed.then((isPrinted) => this.forgetWithoutPrinter(record, isPrinted));
    }
    if (withCopy && !this.copiedMyBets.has(record.id)) {
      this.copiedMyBets.add(record.id);
      void this.coupons.addCouponDataCopyToQueue(record);
    }
    return printed;
  }

  /** A network printer may still come: then the server names the bet again. */
  private forgetWithoutPrinter({ id }: MyBetCouponData, isPrinted: boolean): void {
    if (!isPrinted && !this.printer.isAvailable) {
      this.printedMyBets.delete(id);
    }
  }

  /** At once, and then as often as the operator wants it. */
  private followUnprinted(): Observable<readonly MyBetCouponData[]> {
    const intervals$ = from(this.settings.getSettings()).pipe(
      map(({ terminal }) => 1000 * (terminal?.unprintedIntervalSeconds ?? 0)),
      switchMap((interval) => (interval ? timer(interval, interval) : EMPTY)),
    );
    return intervals$.pipe(
      startWith(0),
      exhaustMap(() => this.unprinted().pipe(catchError(() => EMPTY))),
    );
  }

  private unprinted(): Observable<readonly MyBetCouponData[]> {
    return this.http.get<readonly MyBetCouponData[]>(`${this.betslipUrl}details/unprinted`, this.options);
  }

  private confirmPrint(id: number): void {
    if (this.confirmedMyBets.has(id)) {
      return;
    }
    this.confirmedMyBets.add(id);
    const segment = encodePathSegment(String(id));
    const request = this.hasBetslipsGateway
      ? this.http.delete(`${this.betslipUrl}unprinted/${segment}`, this.options)
      : this.http.put(this.betslipUrl + segment, { printed: true }, this.options);
    request.subscribe({
      error: () => {
        // The server names it again, and then hears it again.
        this.confirmedMyBets.delete(id);
        console.error('A printed coupon could not be acknowledged');
      },
    });
  }

  private get options() {
    return { headers: this.headers, withCredentials: true };
  }
}
