import { inject, Injector } from '@angular/core';
import { MyBet } from '@modules/shared/models/my-bet';
import { UserQueries } from '@modules/shared/user/user-queries';
import {
  BehaviorSubject,
  catchError,
  delay,
  distinctUntilChanged,
  EMPTY,
  first,
  firstValueFrom,
  map,
  Observable,
  startWith,
  switchMap,
  take,
  tap,
} from 'rxjs';
import { BaseApiService } from '../base/base-api.service';
import { WebsocketService } from '../classic/websocket.service';
import { keepLastCashouts } from './keep-last-cashouts';

interface BetsPage {
  readonly data: MyBet[];
  readonly pages_count: number;
  readonly limit: number;
}

const PAGE_SIZE = 5;
/** Of bets that can be cashed out early; the newer API knows no longer pages. */
const CASHOUT_PAGE_SIZE = 50;
const NO_PAGE = -1;
/** In milliseconds: so long after a break of the line its answer is waited for before the question is asked again. */
const PATIENCE = 5000;

/** The user's bets, page by page, as the filters want them. A changed filter takes effect with the next forced load. */
export abstract class MyBetsPages extends BaseApiService {
  protected override readonly url = this.betslipUrl;
  private readonly injector = inject(Injector);
  private readonly isLoggedIn$ = inject(UserQueries).isLoggedIn.pipe(map(Boolean), distinctUntilChanged());
  /** What an early cash-out of a bet pays now, whenever that changes. */
  readonly cashouts$ = this.fromUserChannel(({ myBet$ }) => myBet$);
  /** What `cashouts$` would have told before an opening has to be asked for. */
  readonly cashoutsOpened$ = this.fromUserChannel(({ onOpen$ }) => onOpen$);

  dateFrom = '';
  dateTo = '';
  status = '';
  /** Where the bet was placed: "terminal" or "POS". */
  creationType = '';
  /** 1 for bets that can be cashed out early alone. */
  earlyCashoutParam = 0;
  sortByValues: string[] = [];
  additionalFiltersHidden = false;

  myBets: MyBet[] = [];
  filteredBets: MyBet[] = [];
  pagedMyBets: MyBet[] = [];
  /** From 0; none while no list is open. */
  currentPage = NO_PAGE;
  isLoading = false;
  /** The page that was asked for last could not load: nothing there doesn't mean that there are no bets. */
  hasFailed = false;
  /** How many bets there are, which is what page bars count by. */
  totalPages = 0;
  isLastPage = false;
  readonly pagedMyBetsReady$ = new BehaviorSubject(false);
  /** The list may have changed since it was asked for. */
  protected readonly isRefreshWanted$ = new BehaviorSubject(false);

  getAll(force = false): void {
    this.getPage(0, force);
  }

  getPage(page: number, force = false): void {
    if (force) {
      this.markDirty();
    }
    this.isLoading = true;
    this.hasFailed = false;
    this.currentPage = page;
    this.setPageSize();
    this.openPage(
      page,
      () => this.loadPage(),
      () => {
        this.pagedMyBets = this.filteredBets;
        this.isLoading = false;
        this.pagedMyBetsReady$.next(true);
        this.refreshAgain();
      },
    );
  }

  /**
   * Without an open list, the next one asks anew. A page that is on its way comes first, and is asked for once more: on a
   * line that breaks often none would ever come.
   */
  refreshPage(): void {
    const isOpen = this.currentPage !== NO_PAGE;
    this.isRefreshWanted$.next(isOpen && this.isLoading);
    if (this.isRefreshWanted$.value) {
      return;
    }
    this.markDirty();
    if (isOpen) {
      this.getPage(this.currentPage);
    }
  }

  leavePage(): void {
    this.currentPage = NO_PAGE;
  }

  /** Takes back that it was left. */
  stayOnPage(page: number): void {
    if (this.currentPage === NO_PAGE) {
      this.currentPage = page;
    }
  }

  /** A "-" before the key turns the order round. */
  sortBy(key: string): void {
    this.sortByValues = [key];
    this.getAll(true);
  }

  /** The bets of one user, and how they were looked through, are nothing for the next. */
  protected forgetBets(): void {
    this.markDirty();
    this.leavePage();
    this.dateFrom = '';
    this.dateTo = '';
    this.status = '';
    this.creationType = '';
    this.sortByValues = [];
    this.myBets = [];
    this.filteredBets = [];
    this.pagedMyBets = [];
    this.totalPages = 0;
    this.isLoading = false;
    this.hasFailed = false;
    this.pagedMyBetsReady$.next(false);
  }

  isPagedMyBetsReady(): Observable<boolean> {
    return this.pagedMyBetsReady$.asObservable();
  }

  /** The bets of the current range. */
  getData(): Promise<MyBet[]> {
    return this.hasBetslipsGateway ? this.getDataV2() : this.getDataV1();
  }

  protected getDataV1(): Promise<MyBet[]> {
    return this.promise(this.requestRange());
  }

  protected getDataV2(): Promise<MyBet[]> {
    return this.promise(this.requestPage());
  }

  private loadPage(): Observable<MyBet[]> {
    return this.requestBets().pipe(
      tap({
        next: (bets) => (this.myBets = this.filteredBets = bets),
        error: () => {
          this.isLoading = false;
          this.hasFailed = true;
          this.refreshAgain();
        },
      }),
    );
  }

  protected refreshAgain(): void {
    if (this.isRefreshWanted$.value) {
      this.refreshPage();
    }
  }

  /** The socket is for users alone: a visitor has none to open. */
  protected fromUserChannel<Event>(select: (socket: WebsocketService) => Observable<Event>): Observable<Event> {
    return this.isLoggedIn$.pipe(
      switchMap((isLoggedIn) => (isLoggedIn ? select(this.injector.get(WebsocketService)) : EMPTY)),
    );
  }

  /** The bets of the current range or page. */
  protected requestBets(): Observable<MyBet[]> {
    const answer$ = this.hasBetslipsGateway ? this.requestPage() : this.requestRange();
    // A line that has broken may have taken the answer along, so one more question follows, and no further one.
    return this.isRefreshWanted$.pipe(
      first(Boolean),
      delay(PATIENCE),
      startWith(true),
      switchMap(() => answer$),
      take(1),
      keepLastCashouts(this.cashouts$),
    );
  }

  private requestRange(): Observable<MyBet[]> {
    this.setPageSize();
    const headers = { ...this.headers, Range: this.getRangeValue() };
    const lastItem = ((this.rangeOffset ?? 0) + 1) * this.rangeSize - 1;
    return this.http
      .get<MyBet[]>(this.url, { headers, params: this.filters(), observe: 'response', withCredentials: true })
      .pipe(
        map((response) => {
          this.getTotalItemsCount(response.headers);
          this.totalPages = this.totalItemsCount;
          this.isLastPage = lastItem > this.totalPages;
          this.isLoading = false;
          return response.body ?? [];
        }),
      );
  }

  protected requestPage(): Observable<MyBet[]> {
    this.setPageSize();
    const params: Record<string, string | number> = { limit: PAGE_SIZE, ...this.filters() };
    if (this.currentPage > 0) {
      params['page'] = this.currentPage;
    }
    return this.http.get<BetsPage>(`${this.url}paginated/`, { params, withCredentials: true }).pipe(
      map(({ data, pages_count: pagesCount, limit }) => {
        this.totalItemsCount = pagesCount * limit;
        this.totalPages = this.totalItemsCount;
        this.isLoading = false;
        return data;
      }),
    );
  }

  /** One request loads one page, whatever page size the screen has set. */
  protected setPageSize(): void {
    this.rangeSize = this.earlyCashoutParam && !this.hasBetslipsGateway ? CASHOUT_PAGE_SIZE : PAGE_SIZE;
    this.itemsPerPage = this.rangeSize;
  }

  protected filters(): Record<string, string | number> {
    const filters = {
      date_from: this.dateFrom,
      date_to: this.dateTo,
      status: this.status,
      creation_terminal: this.creationType,
      early_cashout: this.earlyCashoutParam,
      sort: this.sortByValues.join(','),
    };
    return Object.fromEntries(Object.entries(filters).filter(([, value]) => value));
  }

  private promise(bets$: Observable<MyBet[]>): Promise<MyBet[]> {
    return firstValueFrom(bets$.pipe(catchError((error: unknown) => this.handlerErrorRx(error))));
  }
}
