/*
 * Shows the expired bonuses page by page. The pager puts a page into `page$`, `followBonuses`
 * loads it through this component's `Loader`, and the same `Loader` tells when the held page is
 * outdated, which hides the rows. The pager stands outside that condition, because it has to
 * remain while its rows are hidden. The text for an empty list needs a count of exactly 0: an
 * empty page of a list that counts 12 shows neither rows nor text.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { LoadStateComponent } from '@modules/core/loading/load-state.component';
import { Loader } from '@modules/core/loading/loader';
import { PaginationQueryParamsComponent } from '@modules/shared/pagination/pagination-query-params.component';
import { isExpiredBonus } from '@modules/user-manager/models/given-bonus';
import { ReplaySubject } from 'rxjs';
import { followBonuses } from './follow-bonuses';
import { GivenBonusesComponent } from './given-bonuses.component';
import { MyBonusesMenuComponent } from './my-bonuses-menu.component';
import { MyBonusesService } from './my-bonuses.service';

/** The bonuses that are over. */
@Component({
  selector: 'expired',
  imports: [GivenBonusesComponent, LoadStateComponent, MyBonusesMenuComponent, PaginationQueryParamsComponent],
  providers: [Loader],
  template: `
    <menu></menu>
    <h2 class="sb-headline"><span class="sb-headline__title">EXPIRADO</span></h2>
    @if (!isOutdated()) {
      @if (list()?.results?.length) {
        <given-bonuses [bonuses]="expiredBonuses()" />
      } @else if (list()?.count === 0) {
        <p class="empty-info">No momento, você não tem quaisquer bônus expirados</p>
      }
    }
    <pagination-query-params
      paramsName="expired-bonuses-page"
      [itemsCount]="list()?.count"
      [itemsPerPage]="list()?.paginateBy"
      (pageChange)="page$.next($event)"
    />
    <load-state [content]="list()" />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyBonusesExpiredComponent {
  private readonly bonuses = inject(MyBonusesService);

  protected readonly page$ = new ReplaySubject<number>(1);
  /**
   * Asks for nothing until `page$` has its first value; after that, each new page and each change
   * of the bonuses leads to a request for the latest page.
   */
  protected readonly list = followBonuses((page) => this.bonuses.fetchUserBonusList(page), this.page$);
  /**
   * Filters just the page that is held. The pager goes by the server's own count, which this
   * doesn't alter.
   */
  protected readonly expiredBonuses = computed(() =>
    (this.list()?.results ?? []).filter((bonus) => isExpiredBonus(bonus)),
  );
  /** The address names another page than the one that is held. */
  protected readonly isOutdated = toSignal(inject(Loader).isOutdated$);
}
