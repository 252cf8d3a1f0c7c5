/*
 * Lists the pending withdrawals page by page and lets the user cancel one. Page numbers go through
 * the loader to the payment service, and the answer becomes the rows of the list. A cancellation
 * is confirmed in the dialog, sent, and its result shown in the same dialog. After a success the
 * row is hidden locally, while after a failed request the list is loaded again.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  CUSTOM_ELEMENTS_SCHEMA,
  DestroyRef,
  inject,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormGroup } from '@angular/forms';
import { AccountMenuComponent } from '@modules/account-menu/account-menu.component';
import { isRefusal } from '@modules/core/api-repository/keep-trying';
import { LoadStateComponent } from '@modules/core/loading/load-state.component';
import { Loader } from '@modules/core/loading/loader';
import { FormSending } from '@modules/shared/forms/form-sending';
import { NOT_DONE, readRefusal } from '@modules/shared/forms/read-refusal';
import { PaginationQueryParamsComponent } from '@modules/shared/pagination/pagination-query-params.component';
import { UtcDateIntoLocalTimezoneService } from '@modules/shared/services/converters/utc-date-into-local-timezone.service';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { UserQueries } from '@modules/shared/user/user-queries';
import { PaymentService } from '@modules/user-manager/services/payment.service';
import { filter, ReplaySubject, switchMap } from 'rxjs';
import { describeDate } from '../payment-date';
import { PaymentElementComponent } from '../payment-element.component';
import { WithdrawalsCancelModalComponent } from './withdrawals-cancel-modal.component';

/**
 * For a request that failed without a refusal: the server may have cancelled the withdrawal all
 * the same, so the text claims neither outcome.
 */
const NO_ANSWER = 'Não sabemos se a retirada foi cancelada. Veja na lista antes de tentar de novo.';

/** The withdrawals that haven't been paid out yet, most of which can still be cancelled. */
@Component({
  selector: 'withdrawals-in-progress',
  imports: [
    AccountMenuComponent,
    LoadStateComponent,
    PaginationQueryParamsComponent,
    PaymentElementComponent,
    WithdrawalsCancelModalComponent,
    ZvkIconComponent,
  ],
  providers: [Loader],
  templateUrl: './withdrawals-in-progress.component.html',
  schemas: [CUSTOM_ELEMENTS_SCHEMA],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WithdrawalsInProgressComponent {
  private readonly payments = inject(PaymentService);
  private readonly user = inject(UserQueries);
  private readonly dates = inject(UtcDateIntoLocalTimezoneService);
  private readonly loader = inject(Loader);
  private readonly destroyRef = inject(DestroyRef);
  private readonly modal = viewChild.required(WithdrawalsCancelModalComponent);

  /**
   * Replays the latest page number to a late subscriber, but holds none at first, so nothing is
   * requested until a page is known.
   */
  protected readonly page$ = new ReplaySubject<number>(1);
  protected readonly answer = toSignal(
    this.loader.follow((page) => this.payments.getUserWithdrawals(page), this.page$),
  );
  /** The address names another page than the one that is held. */
  protected readonly isOutdated = toSignal(this.loader.isOutdated$);
  protected readonly isLoggedIn = toSignal(this.user.isLoggedIn);
  /** The operator's element below has withdrawals to show. */
  protected readonly isPiqLoaded = signal(false);
  /** The answer comes into the dialog, so that nothing else may be asked there meanwhile. */
  protected readonly sending = new FormSending();
  /**
   * The ids cancelled here since the component was created. They are kept across pages and
   * reloads, so an older answer can't bring a cancelled row back.
   */
  private readonly cancelled = signal<readonly number[]>([]);

  /**
   * Recomputed when either the answer or the cancelled ids change. With results 7, 8 and 9 and a
   * cancelled 8, rows 7 and 9 remain without a new request. Before the first answer the list is
   * empty.
   */
  protected readonly withdrawalsInProgressItems = computed(() =>
    (this.answer()?.results ?? [])
      .filter(({ id }) => !this.cancelled().includes(id))
      .map((item) => ({ ...item, ...describeDate(this.dates, item.date) })),
  );

  /**
   * Nothing is sent unless the question is answered with yes. The form group is empty because
   * there are no fields, yet the sending goes through FormSending so that its state is tracked.
   * Since takeUntilDestroyed comes last, it also ends the subscription to a running request; it
   * needs the DestroyRef passed in, as this runs outside an injection context.
   */
  protected cancelWithdraw(id: number): void {
    const modal = this.modal();
    modal.setConfirmation();
    modal
      .confirm()
      .pipe(
        filter(Boolean),
        switchMap(() => this.sending.send(new FormGroup({}), () => this.payments.cancelWithdrawals(id))),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe({
        next: (answer) => {
          // Only an explicit true counts: an empty answer or one without the field is told as not
          // done, and the row stays.
          if (answer?.success === true) {
            this.cancelled.update((ids) => [...ids, id]);
            modal.setSuccess();
          } else {
            modal.setError(NOT_DONE);
          }
          // The state is set before, so the dialog opens with the result and not with the
          // question.
          modal.showModal();
        },
        error: (error: unknown) => {
          // A refusal is a definite no, told in the server's words where there are any. Any other
          // error leaves the outcome open.
          modal.setError(isRefusal(error) ? (readRefusal(error).detail ?? NOT_DONE) : NO_ANSWER);
          modal.showModal();
          // The list tells what the answer should have.
          this.loader.retry();
        },
      });
  }
}
