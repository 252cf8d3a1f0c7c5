/*
 * Shows the report held by DailyReportService as counts of operations and three blocks of amounts,
 * and prints it on demand. The filters fill the service, and the computed values here follow its
 * signals, so no data passes between the two components directly. Printing closes a flag until the
 * coupons have been quiet for a while, and presses in that time are ignored.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { CouponService } from '@modules/coupon/coupon.service';
import type { DailyReportEntry, DailyReportGroup } from '@modules/coupon/models/daily-report';
import { BodyClass } from '@modules/shared/directives/body-class';
import { DateFormatPipe } from '@modules/shared/pipes/date-format.pipe';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { leaveWhenSignedOut } from '@modules/user-manager/leave-when-signed-out';
import { debounceTime, firstValueFrom } from 'rxjs';
import { DailyReportFiltersComponent } from './daily-report-filters.component';
import { DailyReportService } from './daily-report.service';
import type { DailyReportSummaryType } from './report-figures';

/** In milliseconds: so long after the last coupon the next report can be printed. */
const PRINT_PAUSE = 2000;

/** A cashier's report of the shop's money, on the screen and on paper. */
@Component({
  selector: 'daily-reports-page',
  imports: [DailyReportFiltersComponent, DateFormatPipe, ZvkIconComponent],
  templateUrl: './daily-reports-page.component.html',
  styleUrl: './daily-reports-page.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
@BodyClass(['temp-new-body-bg'])
export class DailyReportsPageComponent {
  private readonly coupons = inject(CouponService);
  protected readonly report = inject(DailyReportService);

  /** Closed while a report is on its way to the printer. The button looks the same. */
  private visiblePrintButton = true;

  /**
   * Without a report the empty object gives a dash for each count. A count of 0 stays 0, since ??
   * replaces just null and undefined.
   */
  protected readonly operations = computed(() => {
    const { cashIn, returns, cashOut } = this.report.dailyReportResponse()?.summary ?? {};
    return [
      { label: 'Operações de cobrança', value: cashIn?.total?.transactionsCount ?? '-' },
      { label: 'operações dos ganhos', value: returns?.total?.transactionsCount ?? '-' },
      { label: 'cash out transactions', value: cashOut?.total?.transactionsCount ?? '-' },
    ];
  });

  /**
   * Empty until there is a report, whereas the operations above have their rows from the start.
   */
  protected readonly blocks = computed(() => {
    const [response, figures] = [this.report.dailyReportResponse(), this.report.figures()];
    if (!response || !figures) {
      return [];
    }
    const { cashIn, returns, cashOut } = response.summary;
    // Income comes in as an argument because it is worked out in the figures and isn't part of the
    // server's groups. It borrows the currency of cashIn.
    const rowsOf = (type: DailyReportSummaryType, income: DailyReportEntry['amount']) => [
      { label: 'cobrança', value: written(cashIn?.[type]?.amount, cashIn) },
      { label: 'ganhos', value: written(returns?.[type]?.amount, returns) },
      { label: 'rendimento', value: written(income, cashIn) },
      { label: 'saque', value: written(cashOut?.[type]?.amount, cashOut) },
    ];
    // Added to the Total block alone, as the difference is worked out from totals.
    const difference = { label: 'diferença', value: written(figures.difference, cashIn) };
    return [
      { name: 'comerciantes', rows: rowsOf('merchants', figures.incomeMerchants) },
      { name: 'Terminais', rows: rowsOf('terminals', figures.incomeTerminals) },
      { name: 'Total', rows: [...rowsOf('total', figures.incomeTotal), difference] },
    ];
  });

  constructor() {
    // The service outlives the page, so the last report would otherwise still be there on the next
    // visit.
    this.report.clear();
    leaveWhenSignedOut();
  }

  protected async onPrint(): Promise<void> {
    if (!this.visiblePrintButton) {
      return;
    }
    this.visiblePrintButton = false;
    try {
      await this.report.printDailyReport();
      // Each new value of couponInPrint starts the pause again: with values at 0 and 1500 ms, the
      // wait ends at 3500 ms.
      await firstValueFrom(this.coupons.couponInPrint.pipe(debounceTime(PRINT_PAUSE)));
    } catch {
      // Whoever presses again asks again.
    } finally {
      // Runs after a failure too; otherwise one failed request would block printing for as long as
      // the page is open.
      this.visiblePrintButton = true;
    }
  }
}

/** Amounts stand as the server writes them. */
function written(amount: DailyReportEntry['amount'] | undefined, group: DailyReportGroup | undefined): string {
  // An amount of "150.10" in BRL reads "150.10 BRL". Without a group there is no currency, and
  // trim removes the space left behind.
  return amount === undefined ? '-' : `${amount} ${group?.currency ?? ''}`.trim();
}
