import { afterNextRender, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, NavigationCancel, NavigationError, NavigationStart, Params, Router } from '@angular/router';
import { PlacementNoticesService } from '@modules/betslip/services/placement/placement-notices.service';
import { OfferRefreshService } from '@modules/core/api-repository/offer-refresh.service';
import { WebsocketService } from '@modules/core/api/classic/websocket.service';
import { MyBetsService, OUTCOME_DELAY } from '@modules/core/api/my-bets/my-bets.service';
import type { MyBet } from '@modules/shared/models/my-bet';
import { TablesorterService } from '@modules/shared/tablesorter/tablesorter.service';
import { whenUserGoes } from '@modules/shared/user/when-user-goes';
import { UserQueries } from '@modules/shared/user/user-queries';
import { debounceTime, distinctUntilChanged, filter, map, merge, skip } from 'rxjs';
import { DateFilter, MyBetsFiltersService, StatusFilter } from '../services/my-bets-filters.service';

/** Loads the bets that the address of the list names, in the order and of the days that the user wants. */
@Injectable()
export class MyBetsListLoader {
  private readonly myBets = inject(MyBetsService);
  private readonly filters = inject(MyBetsFiltersService);
  private readonly notices = inject(PlacementNoticesService);
  private readonly user = inject(UserQueries);
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);

  /** Nobody has asked for bets yet, so nobody knows whether there are any. */
  isWaitingForFilter = false;
  private initialized = false;
  /** What stood here when the user asked for something else. */
  private formerBets?: readonly MyBet[];

  constructor() {
    this.myBets.dateFrom = '';
    this.myBets.dateTo = '';
    this.followFilters();
    this.followPlacements();
    this.followAddress();
    this.followUser();
    this.followDepartures();
    merge(
      inject(OfferRefreshService).refresh$,
      inject(WebsocketService).onOpen$,
      this.myBets.offerEnded$.pipe(debounceTime(OUTCOME_DELAY)),
      // The betslip can be placed above the list.
      this.notices.placed$,
    )
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.myBets.refreshPage());
  }

  /** Whether the bets that stand here are not those that the user wants. */
  get isOutdated(): boolean {
    return this.formerBets === this.myBets.pagedMyBets;
  }

  /** In the address, from 1. */
  private get page(): number {
    const page = Number(this.route.snapshot.queryParamMap.get('page'));
    return Number.isInteger(page) && page > 0 ? page : 1;
  }

  load(): void {
    this.isWaitingForFilter = false;
    if (this.user.isLoggedIn.value) {
      if (this.myBets.hasFailed && this.isOutdated) {
        this.myBets.pagedMyBets = [];
      }
      this.formerBets = this.myBets.pagedMyBets;
      this.myBets.getPage(this.page - 1, true);
    }
  }

  private followFilters(): void {
    this.filters
      .getMessage()
      .pipe(
        filter(({ isApiFilter }) => !!isApiFilter),
        takeUntilDestroyed(),
      )
      .subscribe(({ additionalFilters, clear, filteredObject = {} }) =>
        additionalFilters ? this.setDates(filteredObject, clear) : this.setStatus(filteredObject),
      );
    inject(TablesorterService)
      .getMessage()
      .pipe(
        // Other lists are sorted here, not by the server.
        filter(({ sortedObject }) => !sortedObject),
        takeUntilDestroyed(),
      )
      .subscribe(({ property }) => {
        this.myBets.sortBy(property);
        this.goToFirstPage();
      });
  }

  /** Who looks for a bet without an answer finds it, whatever they have looked for before. */
  private followPlacements(): void {
    this.notices.isOutcomeUnknown$.pipe(filter(Boolean), takeUntilDestroyed()).subscribe(() => {
      this.myBets.status = '';
      this.myBets.creationType = '';
      this.myBets.sortByValues = [];
      this.load();
      this.changeQuery({ filter: null, creationType: null, page: null });
    });
  }

  private followAddress(): void {
    const address$ = this.route.queryParamMap.pipe(takeUntilDestroyed());
    address$
      .pipe(
        map((query) => [query.get('filter'), query.get('creationType')] as const),
        distinctUntilChanged((a, b) => a.every((value, index) => value === b[index])),
        // An address without a filter opens with the last one.
        filter((values, index) => index > 0 || values.some((value) => value !== null)),
      )
      .subscribe(([status, creationType]) =>
        this.filters.statusFilter({ statusValue: status ?? '', creationTypeValue: creationType ?? '' }),
      );
    address$
      .pipe(
        map(() => this.page),
        distinctUntilChanged(),
      )
      .subscribe((page) => this.changePage(page));
    // So a reload finds it, too.
    const { status } = this.myBets;
    if (status && !this.route.snapshot.queryParamMap.has('filter') && !this.user.isLoggedInAsMerchant()) {
      afterNextRender(() => this.changeQuery({ filter: status }));
    }
  }

  /** Nobody else finds the filters of the user who has gone, nor does the list stay empty for the next one. */
  private followUser(): void {
    whenUserGoes(() => this.changeQuery({ filter: null, creationType: null, page: null }));
    this.user.isLoggedIn
      .pipe(map(Boolean), distinctUntilChanged(), skip(1), filter(Boolean), takeUntilDestroyed())
      .subscribe(() => this.load());
  }

  /** The guard gives the page up before it is known whether the next one opens. If it doesn't, the user still sees this. */
  private followDepartures(): void {
    let page = this.myBets.currentPage;
    this.router.events.pipe(takeUntilDestroyed()).subscribe((event) => {
      if (event instanceof NavigationStart) {
        page = this.myBets.currentPage;
      } else if (event instanceof NavigationCancel || event instanceof NavigationError) {
        this.myBets.stayOnPage(page);
      }
    });
  }

  /** A cashier's list is long: it waits for the first filter. */
  private changePage(page: number): void {
    const isCashiersFirst = !this.initialized && this.user.isLoggedInAsMerchant();
    this.initialized = true;
    this.isWaitingForFilter = isCashiersFirst && this.myBets.currentPage < 0;
    // A new filter has asked for it already.
    if (!isCashiersFirst && this.myBets.currentPage !== page - 1) {
      this.load();
    }
  }

  private setStatus({ statusValue = '', creationTypeValue = '' }: StatusFilter): void {
    const isKnown = this.myBets.status === statusValue && this.myBets.creationType === creationTypeValue;
    if (!isKnown || !this.myBets.isLoading) {
      this.myBets.status = statusValue;
      this.myBets.creationType = creationTypeValue;
      this.load();
    }
  }

  private setDates({ dateFromValue, dateToValue }: DateFilter, clear?: boolean): void {
    if (clear) {
      this.myBets.dateFrom = '';
      this.myBets.dateTo = '';
    }
    if (dateFromValue) {
      this.myBets.dateFrom = dateFromValue.toISOString();
    }
    if (dateToValue) {
      this.myBets.dateTo = dateToValue.toISOString();
    }
    this.myBets.getAll(true);
    this.goToFirstPage();
  }

  /** It is on its way already: the address follows. */
  private goToFirstPage(): void {
    this.isWaitingForFilter = false;
    this.formerBets = this.myBets.pagedMyBets;
    this.changeQuery({ page: null });
  }

  /** Never in place of a navigation, which leads away from here or opens a dialog. */
  private changeQuery(queryParams: Params): void {
    if (!this.router.currentNavigation()) {
      const extras = { relativeTo: this.route, queryParamsHandling: 'merge', replaceUrl: true } as const;
      void this.router.navigate([], { ...extras, queryParams });
    }
  }
}
