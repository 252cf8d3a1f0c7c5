/*
 * Fetches a shop's report for a range of days, keeps the last answer for the screen and sends
 * reports to the coupon queue. The chosen range is stored first; filterByDate then reads it, and
 * its answer goes into one signal from which the shown days, the response and the figures are
 * derived. Printing goes through the same fetch, so it also renews what is shown.
 */
import { computed, inject, Injectable, signal } from '@angular/core';
import { BaseApiService } from '@modules/core/api/base/base-api.service';
import { CouponService } from '@modules/coupon/coupon.service';
import type { DailyReportResponse } from '@modules/coupon/models/daily-report';
import { CouponType } from '@modules/shared/enums/coupon-type.enum';
import { endOfDay, formatISO, startOfDay } from 'date-fns';
import { firstValueFrom, Observable } from 'rxjs';
import { figuresOf } from './report-figures';

export interface DateRange {
  readonly dateFrom: Date;
  readonly dateTo: Date;
}

/** The money that went through a shop in some days. */
@Injectable({ providedIn: 'root' })
export class DailyReportService extends BaseApiService {
  private readonly coupons = inject(CouponService);

  /**
   * No signal, so choosing other days changes nothing on the screen until an answer for them
   * arrives.
   */
  private filter?: DateRange;
  /** The last answer, with the days that were asked for. */
  private readonly report = signal<(DateRange & { readonly response: DailyReportResponse }) | undefined>(undefined);
  readonly shownDays = computed((): DateRange | undefined => this.report());
  readonly dailyReportResponse = computed(() => this.report()?.response);
  readonly figures = computed(() => {
    const response = this.dailyReportResponse();
    return response && figuresOf(response);
  });

  setFilterDateRange(dateFrom: Date, dateTo: Date): void {
    this.filter = { dateFrom, dateTo };
  }

  /** Fails with the request; what was shown stays. */
  async filterByDate(): Promise<void> {
    // Held from before the wait: if other days are chosen meanwhile, the answer is still stored
    // with the days it was asked for.
    const range = this.filter;
    if (range) {
      const response = await firstValueFrom(this.fetchDailyReport(range.dateFrom, range.dateTo));
      this.report.set({ ...range, response });
    }
  }

  /** Resolves once the coupon has gone to the printer, or can't. */
  async printDailyReport(): Promise<void> {
    // Fetches anew, so the coupon is about the chosen days even if others are on the screen. If
    // this fails, nothing is queued.
    await this.filterByDate();
    const [dailyReportResponse, figures] = [this.dailyReportResponse(), this.figures()];
    if (dailyReportResponse && figures) {
      await this.coupons.addCouponDataToQueue({ type: CouponType.DAILY_REPORT, dailyReportResponse, ...figures });
    }
  }

  /**
   * Drops the answer but keeps the chosen range.
   */
  clear(): void {
    this.report.set(undefined);
  }

  /** Both days count whole, in local time. */
  private fetchDailyReport(dateFrom: Date, dateTo: Date): Observable<DailyReportResponse> {
    // A single day is asked for from 00:00:00 to 23:59:59 with the local offset, as formatISO
    // writes no milliseconds.
    return this.http.get<DailyReportResponse>(`${this.url}betslip/locations-cashier/daily-report/`, {
      headers: this.headers,
      params: { date_from: formatISO(startOfDay(dateFrom)), date_to: formatISO(endOfDay(dateTo)) },
      withCredentials: true,
    });
  }
}
