/*
 * Draws the list from the service and turns the user's choices into query parameters. It doesn't
 * load bets itself: a choice changes the address, the loader follows that and sets status,
 * creation type and page on the service, and the template reads the outcome from there. Beside
 * this it opens the neighbouring bet in the dialog when the controller of that dialog asks for it.
 */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
  viewChild,
  viewChildren,
} from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Params, Router, RouterLink } from '@angular/router';
import { MyBetsService } from '@modules/core/api/my-bets/my-bets.service';
import { LoadStateComponent } from '@modules/core/loading/load-state.component';
import { CenterElementDirective } from '@modules/shared/directives/center-element.directive';
import type { MyBet } from '@modules/shared/models/my-bet';
import { PaginationQueryParamsComponent } from '@modules/shared/pagination/pagination-query-params.component';
import { FilterChipDirective } from '@modules/shared/sb-controls/filter-chip.directive';
import { ModalOutletService } from '@modules/shared/services/navigation/modal-outlet.service';
import { TablesorterButtonMobileDirective } from '@modules/shared/tablesorter/tablesorter-button-mobile.directive';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { UserQueries } from '@modules/shared/user/user-queries';
import { merge } from 'rxjs';
import { MyBetsDetailsModalControllerService } from '../details-modal/my-bets-details-modal-controller.service';
import { MyBetsAdditionalFiltersComponent } from './my-bets-additional-filters.component';
import { MyBetsListItemMobileComponent } from './my-bets-list-item-mobile.component';
import { MyBetsListLoader } from './my-bets-list-loader';

/** All bets of the signed-in user, page by page. Status and page stand in the address: a choice changes that alone. */
@Component({
  selector: 'my-bets-list',
  imports: [
    CenterElementDirective,
    FilterChipDirective,
    LoadStateComponent,
    MyBetsAdditionalFiltersComponent,
    MyBetsListItemMobileComponent,
    PaginationQueryParamsComponent,
    RouterLink,
    TablesorterButtonMobileDirective,
    ZvkIconComponent,
  ],
  providers: [MyBetsListLoader],
  templateUrl: './my-bets-list.component.html',
  styleUrl: './my-bets-list.component.scss',
  // The service loads in place.
  changeDetection: ChangeDetectionStrategy.Default,
})
export class MyBetsListComponent {
  protected readonly myBets = inject(MyBetsService);
  /**
   * Injecting it is what starts the loading, since its constructor subscribes to the address, the
   * filters and the refreshes. It is provided by this component, so it ends together with the
   * list.
   */
  protected readonly loader = inject(MyBetsListLoader);
  private readonly modalOutlet = inject(ModalOutletService);
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);
  protected readonly additionalFilters = viewChild.required(MyBetsAdditionalFiltersComponent);
  private readonly strip = viewChild.required<ElementRef<HTMLElement>>('strip');
  private readonly sortHeaders = viewChildren(TablesorterButtonMobileDirective);

  protected readonly isLoggedIn = toSignal(inject(UserQueries).isLoggedIn);
  protected readonly isMerchant = toSignal(inject(UserQueries).isMerchant$);

  /**
   * The empty value is a choice of its own: it stands in the address as an empty `filter` and
   * clears the status, whereas an address without `filter` opens with the last one.
   */
  protected readonly statuses = [
    { name: 'Tudo', value: '' },
    { name: 'Abrir', value: 'open' },
    { name: 'Fechado', value: 'closed' },
    { name: 'Ganhos', value: 'return' },
    { name: 'Venceu', value: 'won' },
    { name: 'Perdida', value: 'lost' },
  ];
  /**
   * `toReversed` returns a copy; `reverse` would turn `statuses` around as well.
   */
  protected readonly merchantStatuses = this.statuses.toReversed();
  protected readonly creationTypes = [
    { name: 'Tudo', value: '' },
    { name: 'Terminal', value: 'terminal' },
    { name: 'POS', value: 'POS' },
  ];
  protected readonly columns = [
    { name: 'data', key: 'created' },
    { name: 'aposta', key: 'stake_total', isNumber: true },
    { name: 'pagamento', key: 'payout_net', isNumber: true },
    { name: 'tipo', key: 'description' },
    { name: 'status', key: 'status_name' },
  ];

  constructor() {
    const neighbours = inject(MyBetsDetailsModalControllerService);
    // Both directions end in the same step, as the controller hands over the bet to show.
    merge(neighbours.shouldOpenNextMyBet(), neighbours.shouldOpenPreviousMyBet())
      .pipe(takeUntilDestroyed())
      .subscribe((bet) => this.showDetailsInModal(bet));
    // The address may have chosen one that lies outside.
    afterNextRender(() =>
      this.strip()
        .nativeElement.querySelector('[aria-pressed=true]')
        ?.scrollIntoView({ block: 'nearest', inline: 'center' }),
    );
  }

  /**
   * The other parameters fall away: from `filter=won&page=3` the choice of 'lost' leads to
   * `filter=lost`, and so to the first page.
   */
  setStatusFilter(filter: string): void {
    this.navigate({ filter });
  }

  setUpStatusFilter(filter: string): void {
    // The creation type has to be named again, because `navigate` keeps nothing of the old query.
    // An empty page counts as the first one: the loader turns it into 0, which is not above 0, and
    // falls back to 1.
    this.navigate({ filter, creationType: this.myBets.creationType, page: '' });
  }

  setUpCreationTerminal(creationType: string): void {
    // The counterpart of `setUpStatusFilter`: here the status is carried over from the service and
    // the creation type is new.
    this.navigate({ filter: this.myBets.status, creationType, page: '' });
  }

  /** Asks every header, since the mark of the last one has to go. */
  updateStyles(): void {
    this.sortHeaders().forEach((header) => header.updateStyles());
  }

  /** In place of the bet that is open there. */
  showDetailsInModal({ uuid }: MyBet): void {
    void this.modalOutlet.open(['bet-detail', uuid], { replaceUrl: true });
  }

  private navigate(queryParams: Params): void {
    // With no commands the path stays, and without `queryParamsHandling` the given parameters
    // replace the whole query. Unlike the loader's own corrections of the address, this adds an
    // entry to the history, so going back returns to the earlier choice.
    void this.router.navigate([], { relativeTo: this.route, queryParams });
  }
}
