/*
 * Shows one page of the bonuses that are over. The pagination emits a page number into page$,
 * followBonuses asks the wallet service for that page, and the signal it returns feeds the table,
 * the pagination's counts and the load state. Rows are drawn only while the page that is held is
 * the one that the address names, and a page without rows draws no table.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { LoadStateComponent } from '@modules/core/loading/load-state.component';
import { Loader } from '@modules/core/loading/loader';
import { followBonuses } from '@modules/my-bonuses/follow-bonuses';
import { PaginationQueryParamsComponent } from '@modules/shared/pagination/pagination-query-params.component';
import { WalletService } from '@modules/user-manager/services/wallet.service';
import { ReplaySubject } from 'rxjs';
import { BonusTableComponent } from './bonus-table.component';

/** The bonuses that are over. The server's pages hold the active ones, too, so some have fewer rows than others. */
@Component({
  selector: 'expired-bonuses',
  imports: [BonusTableComponent, LoadStateComponent, PaginationQueryParamsComponent],
  providers: [Loader],
  template: `
    <h2 class="sb-headline"><span class="sb-headline__title">Bônus expirados</span></h2>
    @if (!isOutdated() && expiredBonuses()?.results; as bonuses) {
      @if (bonuses.length > 0) {
        <bonus-table [bonuses]="bonuses" />
      }
    }
    <pagination-query-params
      [itemsCount]="expiredBonuses()?.count"
      [itemsPerPage]="expiredBonuses()?.paginateBy"
      (pageChange)="page$.next($event)"
    />
    <load-state [content]="expiredBonuses()" />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ExpiredBonusesComponent {
  private readonly wallet = inject(WalletService);

  /**
   * Stands before expiredBonuses, whose initializer already reads it. The replay of one value
   * hands the latest page number also to whoever subscribes after it was emitted.
   */
  protected readonly page$ = new ReplaySubject<number>(1);
  protected readonly expiredBonuses = followBonuses((page) => this.wallet.fetchExpiredBonusList(page), this.page$);
  /** The address names another page than the one that is held. */
  protected readonly isOutdated = toSignal(inject(Loader).isOutdated$);
}
