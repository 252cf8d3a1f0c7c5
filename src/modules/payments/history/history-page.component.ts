/*
 * Shows the user's transactions page by page. A number from page$ makes the loader ask
 * PaymentService for that page, and the answer becomes historyItems, in which each transaction has
 * a name, a CSS class and its date and time on the device's clock. The answer and isOutdated come
 * from the same loader, so they speak of the same request.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { AccountMenuComponent } from '@modules/account-menu/account-menu.component';
import { LoadStateComponent } from '@modules/core/loading/load-state.component';
import { Loader } from '@modules/core/loading/loader';
import { TransactionStatus } from '@modules/shared/enums/transaction-status.enum';
import { TransactionTypes } from '@modules/shared/enums/transaction-types.enum';
import { PaginationQueryParamsComponent } from '@modules/shared/pagination/pagination-query-params.component';
import { UtcDateIntoLocalTimezoneService } from '@modules/shared/services/converters/utc-date-into-local-timezone.service';
import { UserTransaction } from '@modules/user-manager/models/payments';
import { UserQueries } from '@modules/shared/user/user-queries';
import { PaymentService } from '@modules/user-manager/services/payment.service';
import { ReplaySubject } from 'rxjs';
import { describeDate } from '../payment-date';

/**
 * An empty string means no class and counts as an entry; only a status that is missing here falls
 * back to its own text.
 */
const STATUS_CLASSES: Partial<Record<TransactionStatus, string>> = {
  [TransactionStatus.CREATED]: '',
  [TransactionStatus.PENDING]: 'orange',
  [TransactionStatus.COMPLETED]: 'green',
  [TransactionStatus.CANCELLED]: 'orange',
  [TransactionStatus.FAILED]: 'red',
  [TransactionStatus.CONFIRMED]: '',
  [TransactionStatus.PREPARING]: 'green',
  [TransactionStatus.EXECUTED]: '',
};

/** All deposits and withdrawals, a page at a time. */
@Component({
  selector: 'history-page',
  imports: [AccountMenuComponent, LoadStateComponent, PaginationQueryParamsComponent],
  providers: [Loader],
  templateUrl: './history-page.component.html',
  styleUrl: './history-page.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HistoryPageComponent {
  private readonly payments = inject(PaymentService);
  private readonly dates = inject(UtcDateIntoLocalTimezoneService);
  private readonly loader = inject(Loader);

  /**
   * Replays the last number, so a page that is set before the loader subscribes is not lost.
   */
  protected readonly page$ = new ReplaySubject<number>(1);
  protected readonly answer = toSignal(
    this.loader.follow((page) => this.payments.getUserTransactions(page), this.page$),
  );
  /** The address names another page than the one that is held. */
  protected readonly isOutdated = toSignal(this.loader.isOutdated$);
  protected readonly isLoggedIn = toSignal(inject(UserQueries).isLoggedIn);
  /**
   * Empty until the first answer arrives, and computed again when the answer changes.
   */
  protected readonly historyItems = computed(() => (this.answer()?.results ?? []).map((item) => this.describe(item)));

  private describe(item: UserTransaction) {
    // The transaction is spread first, so the keys below win over its own of the same name.
    // Whatever is not a deposit is named 'Retirada'.
    return {
      ...item,
      ...describeDate(this.dates, item.date),
      name: item.transaction_type === TransactionTypes.deposit ? 'Depósito' : 'Retirada',
      statusClass: getStatusCssClass(item.status),
    };
  }
}

export function getStatusCssClass(status: TransactionStatus): string {
  // COMPLETED gives 'green', and CREATED gives '', which ?? lets through. A status without an
  // entry comes back as text.
  return STATUS_CLASSES[status] ?? String(status);
}
