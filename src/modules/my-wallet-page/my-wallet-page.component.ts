/*
 * Shows the user's balances and a payment history that grows page by page as its list is scrolled.
 * The loaded pages live in one signal, from which the rows and the total are computed. getPage
 * appends to it, and each refresh replaces the pages loaded so far with new answers. Whenever the
 * pages change, the list is measured again after rendering, so one too short to scroll still gets
 * its next page.
 */
import { DecimalPipe } from '@angular/common';
import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { keepTryingUnlessRefused } from '@modules/core/api-repository/keep-trying';
import { OfferRefreshService } from '@modules/core/api-repository/offer-refresh.service';
import { LoadStateComponent } from '@modules/core/loading/load-state.component';
import { describeDate } from '@modules/payments/payment-date';
import { BodyClass } from '@modules/shared/directives/body-class';
import { TransactionStatus } from '@modules/shared/enums/transaction-status.enum';
import { TransactionTypes } from '@modules/shared/enums/transaction-types.enum';
import { CmsService } from '@modules/shared/services/cms/cms.service';
import { UtcDateIntoLocalTimezoneService } from '@modules/shared/services/converters/utc-date-into-local-timezone.service';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { IsLoadingService } from '@modules/shared/services/page/is-loading.service';
import { leaveWhenSignedOut } from '@modules/user-manager/leave-when-signed-out';
import { PageOf } from '@modules/user-manager/models/page-of';
import { UserTransaction } from '@modules/user-manager/models/payments';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { PaymentService } from '@modules/user-manager/services/payment.service';
import { catchError, distinctUntilChanged, filter, finalize, forkJoin, map, NEVER, of, switchMap, take } from 'rxjs';

/** Pixels above the lower end of the list at which the next page is asked for. */
const NEAR_END = 40;

/**
 * Statuses may be missing here: describe then takes the status itself as the class.
 */
const STATUS_CLASSES: Partial<Record<TransactionStatus, string>> = {
  [TransactionStatus.CREATED]: 'is-created',
  [TransactionStatus.PENDING]: 'is-pending',
  [TransactionStatus.COMPLETED]: 'is-won',
  [TransactionStatus.CANCELLED]: 'is-cancelled',
  [TransactionStatus.FAILED]: 'is-lost',
  [TransactionStatus.CONFIRMED]: 'is-confirmed',
  [TransactionStatus.PREPARING]: 'is-won',
  [TransactionStatus.EXECUTED]: 'is-executed',
};

interface DepositMethod {
  /**
   * May come as text or number, which is why describe converts it before comparing.
   */
  readonly id: string | number;
  readonly cssClass: string;
}

/** What the user has, and every payment. */
@BodyClass(['payments-new'], ['korvanocom', 'tessaro', 'zizovoriv', 'ombrix'])
@Component({
  selector: 'my-wallet-page',
  imports: [DecimalPipe, LoadStateComponent],
  templateUrl: './my-wallet-page.component.html',
  styleUrl: './my-wallet-page.component.scss',
  host: { class: 'my-wallet-subpage' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyWalletPageComponent {
  private readonly payments = inject(PaymentService);
  private readonly authorization = inject(AuthorizationService);
  private readonly navigation = inject(NavigationService);
  private readonly router = inject(Router);
  private readonly dates = inject(UtcDateIntoLocalTimezoneService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly refresh$ = inject(OfferRefreshService).refresh$;

  protected readonly balance = toSignal(this.authorization.balance);
  protected readonly currency = toSignal(this.authorization.currency);
  protected readonly bonusBalance = toSignal(this.authorization.bonusBalance);
  /** Asked for again with each new balance, and after a failure; the last figure stays while it can't be had. */
  protected readonly withdrawableBalance = toSignal(
    this.authorization.balance.pipe(
      distinctUntilChanged(),
      switchMap(() => this.authorization.getDetails().pipe(keepTryingUnlessRefused(this.refresh$))),
      map((details) => details?.wallet?.withdrawableBalance),
      filter((amount) => amount !== undefined),
    ),
  );

  /**
   * A signal made from a failed stream throws whenever it is read, which would take the whole
   * history down with it. A failure, or an answer that is no array, therefore becomes an empty
   * list, and the rows merely lack their method's class.
   */
  private readonly methods = toSignal(
    inject(CmsService)
      .getDepositMethods()
      .pipe(
        take(1),
        catchError(() => of([])),
        map((methods) => (Array.isArray(methods) ? (methods as readonly DepositMethod[]) : [])),
      ),
    { initialValue: [] },
  );
  private readonly list = viewChild<ElementRef<HTMLElement>>('list');
  /**
   * Page n stands at index n - 1, without gaps. getPage takes the next number from the length, and
   * the refresh asks for index + 1; a page appended while a refresh is under way stays behind the
   * renewed ones.
   */
  private readonly pages = signal<readonly PageOf<UserTransaction>[]>([]);
  protected readonly isLoading = signal(false);
  protected readonly hasFailed = signal(false);

  protected readonly totalHistoryItemsCount = computed(() => this.pages().at(-1)?.count);
  /**
   * Describing a row reads the deposit methods, so rows shown before these arrive are computed
   * again with their classes.
   */
  protected readonly historyItems = computed(() =>
    this.pages()
      .flatMap(({ results }) => results)
      .map((item) => this.describe(item)),
  );

  constructor() {
    inject(IsLoadingService).isLoading$.next(false);
    leaveWhenSignedOut();
    // A page may be too short to scroll.
    afterRenderEffect(() => {
      // Reading the pages here is what makes the effect run after each change of them.
      const list = this.pages().length > 0 ? this.list() : undefined;
      // Without untracked the effect would also depend on isLoading, which getPage reads, and a
      // failed page would be asked for again at once, over and over.
      untracked(() => list && this.onWindowScroll(list.nativeElement));
    });
    // Only a definite false holds the first page back; undefined lets it be asked for.
    if (this.authorization.isLoggedIn.value !== false) {
      this.getPage();
    }
    // Payments are often settled while the user is in the app of their bank.
    this.refresh$
      .pipe(
        switchMap(() =>
          forkJoin(this.pages().map((_, index) => this.payments.getUserTransactions(index + 1))).pipe(
            keepTryingUnlessRefused(NEVER),
          ),
        ),
        takeUntilDestroyed(),
      )
      .subscribe((current) => this.pages.update((pages) => [...current, ...pages.slice(current.length)]));
  }

  /** The next one. One that has failed is asked for again. */
  protected getPage(): void {
    // Scrolling reports far more often than answers arrive. Without this the same page would be
    // requested, and appended, twice.
    if (this.isLoading()) {
      return;
    }
    this.isLoading.set(true);
    this.hasFailed.set(false);
    this.payments
      .getUserTransactions(this.pages().length + 1)
      .pipe(
        finalize(() => this.isLoading.set(false)),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe({
        // The last page is looked up inside the update, so a refresh that came in between counts.
        // For the first page there is none, and nothing is cut.
        next: (page) => this.pages.update((pages) => [...pages, withoutShown(page, pages.at(-1))]),
        // The pages stay as they are, so the next call asks for the same number.
        error: () => this.hasFailed.set(true),
      });
  }

  protected onWindowScroll(list: HTMLElement): void {
    const last = this.pages().at(-1);
    // With 45 payments at 20 a page this is 3. Before the first page it is 0, so scrolling can't
    // start the history.
    const lastPage = last ? Math.ceil(last.count / last.paginate_by) : 0;
    // With 1000 pixels of content in a 400 pixel window this holds from a scrollTop of 560. Where
    // nothing overflows, the limit is negative and it holds at once.
    const isNearEnd = list.scrollTop >= list.scrollHeight - list.clientHeight - NEAR_END;
    if (isNearEnd && this.pages().length < lastPage) {
      this.getPage();
    }
  }

  protected async open(page: 'depósito' | 'saque', promocodeView?: true): Promise<void> {
    // The router cancels a navigation that is still running when another starts, so closing the
    // modal is awaited first.
    await this.navigation.navigateToClosedModal();
    // An undefined promocodeView is left out of the address by the router.
    await this.router.navigate(['/br', 'pagamentos', page], { queryParams: { promocodeView } });
  }

  private describe(item: UserTransaction) {
    const isDeposit = item.transaction_type === TransactionTypes.deposit;
    // An id of '12' matches operator 12. A payment without an operator matches no method.
    const method = this.methods().find(({ id }) => Number(id) === item.operator?.id);
    return {
      ...item,
      ...describeDate(this.dates, item.date),
      name: isDeposit ? 'Depósito' : 'Retirada',
      sign: isDeposit ? '+' : '-',
      cssClass: method?.cssClass ?? '',
      statusClass: STATUS_CLASSES[item.status] ?? String(item.status),
    };
  }
}

/** Each payment that was made since the last page has moved one of its rows onto this one. */
function withoutShown(page: PageOf<UserTransaction>, last = page): PageOf<UserTransaction> {
  // If the count rose from 45 to 47 since the last page, the first two rows here were already
  // shown there and are dropped. A count that fell would give a negative start, which slices from
  // the end, hence the lower limit of 0.
  return { ...page, results: page.results.slice(Math.max(0, page.count - last.count)) };
}
