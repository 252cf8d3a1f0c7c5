/*
 * Loads the queue of free spins a page at a time. Each number that goes into `page$` makes the
 * loader ask the wallet for that page, and the answer arrives in a signal for the template.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { LoadStateComponent } from '@modules/core/loading/load-state.component';
import { Loader } from '@modules/core/loading/loader';
import { PaginationQueryParamsComponent } from '@modules/shared/pagination/pagination-query-params.component';
import { WalletService } from '@modules/user-manager/services/wallet.service';
import { ReplaySubject } from 'rxjs';

/** The free spins that wait to be credited. */
@Component({
  selector: 'freespin-queue',
  imports: [LoadStateComponent, PaginationQueryParamsComponent],
  providers: [Loader],
  templateUrl: './freespin-queue.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FreespinQueueComponent {
  readonly itemsPerPage = input.required<number>();

  /**
   * The fields down to `page$` have to stand before `freespinData`, whose initializer reads
   * `loader` and `page$` as it runs.
   */
  private readonly wallet = inject(WalletService);
  private readonly loader = inject(Loader);

  /**
   * Has no value of its own to begin with, so no page is asked for until one is put in. It repeats
   * the latest page to whoever subscribes later.
   */
  protected readonly page$ = new ReplaySubject<number>(1);
  protected readonly freespinData = toSignal(
    this.loader.follow((page) => this.wallet.getFreespinsQueue(page), this.page$),
  );
  /** The address names another page than the one that is held. */
  protected readonly isOutdated = toSignal(this.loader.isOutdated$);
}
