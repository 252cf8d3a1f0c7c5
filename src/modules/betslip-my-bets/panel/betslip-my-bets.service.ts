import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { EnvironmentHelper } from '@environments/environment-helper';
import { ToggleService } from '@modules/betslip/services/toggle.service';
import { keepTryingUnlessRefused } from '@modules/core/api-repository/keep-trying';
import { MyBetsService } from '@modules/core/api/my-bets/my-bets.service';
import { MobileGuardService } from '@modules/shared/device/mobile-guard.service';
import { encodePathSegment } from '@modules/shared/helpers/encode-path-segment';
import type { CombinationItem } from '@modules/shared/models/combination-item';
import type { MyBet, MyBetItem, MyBetPart } from '@modules/shared/models/my-bet';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { UserQueries } from '@modules/shared/user/user-queries';
import {
  BehaviorSubject,
  catchError,
  combineLatest,
  defer,
  delayWhen,
  EMPTY,
  expand,
  filter,
  finalize,
  first,
  last,
  map,
  Observable,
  of,
  Subject,
  Subscription,
  takeUntil,
  tap,
} from 'rxjs';
import { BetCounts } from './bet-counts';
import type { BetslipCounts } from './betslip-my-bets-requests';
import { BetslipMyBetsTab } from './betslip-my-bets-tab.enum';
import { MyBetsPanelService } from './my-bets-panel.service';

interface KeyedPage {
  readonly data: MyBet[];
  readonly next_key?: string | number | null;
}

/**
 * The user's bets in the betslip's panel, and whatever entries and coupons ask of the dialogs around them. It has a list
 * and a current bet of its own: what opens here changes nothing on the page of a bet, which belongs to `MyBetsService`.
 */
@Injectable({ providedIn: 'root' })
export class BetslipMyBetsService extends MyBetsService {
  private readonly user = inject(UserQueries);
  private readonly navigation = inject(NavigationService);
  private readonly toggleService = inject(ToggleService);
  private readonly mobileGuard = inject(MobileGuardService);
  private readonly config = inject(EnvironmentHelper).config;
  private readonly panel = inject(MyBetsPanelService);

  readonly isBetslipMyBetsVisible$ = this.panel.isBetslipMyBetsVisible$;
  /** None until the first tab is chosen. */
  readonly activeTab$ = new BehaviorSubject<BetslipMyBetsTab | undefined>(undefined);

  /** The loaded bets of the active tab. */
  selectedMyBets: readonly MyBet[] = [];
  readonly selectedMyBets$ = new BehaviorSubject<readonly MyBet[]>([]);
  /** Those whose offer can be taken now. */
  readonly activeECMyBets$ = this.selectedMyBets$.pipe(map((bets) => bets.filter(({ active }) => active)));

  private readonly counts = new BetCounts(() =>
    this.http.get<BetslipCounts>(`${this.url}count/`, { headers: this.headers, withCredentials: true }),
  );
  readonly betslipCountsCounter$ = this.counts.betslipCountsCounter$;
  readonly haveCountsFailed$ = this.counts.haveCountsFailed$;

  /** "closed" for all bets that are over, or the status that they must have. */
  selectedFilterType = 'closed';
  closedBetsDateFrom?: string;
  closedBetsDateTo?: string;
  /** Applies the filter of closed bets. */
  readonly filter$ = new BehaviorSubject(true);
  readonly filteredClosedMyBets$ = combineLatest([this.selectedMyBets$, this.filter$]).pipe(
    map(([bets]) => bets.filter((bet) => this.passesFilter(bet))),
  );

  readonly displaySystemMyBets$ = this.panel.displaySystemMyBets$;
  readonly activeSystemMyBetDetails$ = new BehaviorSubject<MyBet | undefined>(undefined);
  readonly activeCombinationItem$ = new BehaviorSubject<CombinationItem | undefined>(undefined);
  readonly activeCombinations$ = new BehaviorSubject<readonly MyBetPart[]>([]);

  readonly openShareBetModal$ = this.panel.openShareBetModal$;
  readonly openFilterBetsModal$ = new Subject<void>();
  readonly openPossibleWinningsInfoModal$ = this.panel.openPossibleWinningsInfoModal$;

  /** Whoever shows a bet in detail asks for it anew, too. */
  readonly outdated$ = new Subject<void>();

  /** Of the next page, in the newer API. */
  private nextBetId?: string | number | null;
  /** What is on its way belongs to a list that nobody wants any more. */
  private readonly restarted$ = new Subject<void>();
  private refresh = Subscription.EMPTY;
  /** How many bets a refresh brings, if there are so many. */
  private wantedCount = 0;

  constructor() {
    super();
    this.cashouts$.pipe(takeUntilDestroyed()).subscribe(({ betslipId, active, value }) => {
      const former = this.selectedMyBets.find(({ id }) => id === betslipId);
      this.changeBets(
        this.selectedMyBets.map((bet) => {
          const changed = { ...bet, active };
          this.earlyAmountChange(changed, value);
          return bet === former ? changed : bet;
        }),
      );
      if (former?.earlyAmount && !value) {
        this.offerEnded$.next();
      }
    });
    this.followNewOffers();
    this.fromUserChannel(({ myBetType$ }) => myBetType$)
      .pipe(
        filter((type) => type === 'early_cashout'),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.getBetslipCounts());
    this.filter$
      .pipe(
        filter(() => this.hasOtherDays),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.reset());
    this.user.logout$.pipe(takeUntilDestroyed()).subscribe(() => this.isBetslipMyBetsVisible$.next(false));
  }

  /** Whether the list of the tab goes on after the loaded bets. */
  get hasMore(): boolean {
    return this.hasBetslipsGateway ? !!this.nextBetId : !this.isLastPage;
  }

  /** Begins the list of the active tab anew; without `reinit` it stays empty. */
  reset(reinit = true): void {
    this.abandonRequests();
    this.isLoading = true;
    this.hasFailed = false;
    this.changeBets([]);
    this.goToStart();
    if (reinit) {
      this.initScrolledMyBets();
    }
  }

  /** Loads the first page of the active tab, if there is a tab. */
  initScrolledMyBets(): void {
    if (this.activeTab$.value) {
      this.getScrolledMyBets(true).subscribe();
    }
  }

  /** Adds the next page to the list, and gives the whole list. A failed page ends it; `hasFailed` tells of it. */
  getScrolledMyBets(isFirst = false): Observable<readonly MyBet[]> {
    const tab = this.activeTab$.value;
    if (!tab || !this.refresh.closed) {
      this.wantedCount = this.selectedMyBets.length + 1;
      return of(this.selectedMyBets);
    }
    if (this.currentPage > 0 && this.hasOtherDays) {
      this.reset();
      return EMPTY;
    }
    this.hasFailed = false;
    this.isLoading = this.currentPage === 0;
    return this.getNextPageOfMyBets(this.currentPage, tab, isFirst || this.currentPage === 0).pipe(
      tap((page) => {
        this.currentPage++;
        this.isLoading = false;
        this.changeBets(joined(this.selectedMyBets, page));
        if (tab === BetslipMyBetsTab.Cashout && page.length > 0 && this.lacksCashouts(this.selectedMyBets)) {
          this.getScrolledMyBets().subscribe();
        }
      }),
      map(() => this.selectedMyBets),
      catchError(() => {
        this.isLoading = false;
        this.hasFailed = true;
        return EMPTY;
      }),
      takeUntil(this.restarted$),
      finalize(() => this.refreshAgain()),
    );
  }

  /** One page of a tab; an empty one where the list has ended. */
  getNextPageOfMyBets(page: number, tab: BetslipMyBetsTab, isFirst = false): Observable<MyBet[]> {
    const isClosed = tab === BetslipMyBetsTab.Closed;
    this.status = isClosed ? 'closed' : 'open';
    this.earlyCashoutParam = tab === BetslipMyBetsTab.Cashout ? 1 : 0;
    this.dateFrom = (isClosed && this.closedBetsDateFrom) || '';
    this.dateTo = (isClosed && this.closedBetsDateTo) || '';
    this.setPageSize();
    this.setRangeOffset(page);
    const isNeeded = this.hasMore || (this.hasBetslipsGateway ? isFirst : tab === BetslipMyBetsTab.Cashout);
    return isNeeded ? this.requestBets() : of([]);
  }

  /** Asks anew for the bets that are shown, which stay until their successors are there. */
  refreshMyBets(): void {
    this.outdated$.next();
    this.refreshPage();
  }

  /** The others stay while they are asked for anew. An answer that is on its way already would bring the sold ones back. */
  removeSold(sold: readonly MyBet[]): void {
    const uuids = new Set(sold.map(({ uuid }) => uuid));
    this.isRefreshWanted$.next(false);
    this.refresh.unsubscribe();
    this.changeBets(this.selectedMyBets.filter(({ uuid }) => !uuids.has(uuid)));
    this.refreshMyBets();
  }

  /** Fails also when the operator doesn't give the bet out. */
  override getBet(uuid: string): Observable<MyBet> {
    return super.getBet(uuid).pipe(
      tap(({ id }) => {
        if (!id) {
          throw new Error(`There is no bet ${uuid}.`);
        }
      }),
    );
  }

  getBetslipCounts(): void {
    this.counts.update();
  }

  /** Asks anew for the numbers of bets. An answer that is on its way already doesn't do: it may tell of before. */
  getNewBetslipCounts(): void {
    this.counts.updateAnew();
  }

  /** Shows the user's bets or the betslip; the other one without `visible`. Cashiers have a page for the bets. */
  toggleBetslipMyBets(visible?: boolean, betslipOpen?: boolean): void {
    if (this.user.isLoggedInAsMerchant()) {
      void this.navigation.navigateToMyBets();
      this.toggleService.toggle(betslipOpen);
    } else {
      this.isBetslipMyBetsVisible$.next(visible ?? !this.isBetslipMyBetsVisible$.value);
    }
  }

  /** Where everybody can see the bet. */
  getShareBetUrl(uuid: string): string {
    const { mobile, web } = this.environment.baseUrl;
    const baseUrl = this.mobileGuard.isMobile ? mobile : web;
    return `${baseUrl}${this.config.locale}/share-bet/${encodePathSegment(uuid)}`;
  }

  /** Without an element, which shows the bet, there is only the link to share. */
  openShareBetModal(
    betUUID: string,
    inputElement?: HTMLElement,
    wrapperElementCSSClass: readonly string[] = ['canvas-share-bet', 'betslip-cp'],
    brandLogoSelector = '.betslip-dropdown, .betslip-bet',
  ): void {
    const shareLink = this.getShareBetUrl(betUUID);
    this.openShareBetModal$.next({ betUUID, shareLink, inputElement, wrapperElementCSSClass, brandLogoSelector });
  }

  openFilterBetsModal(): void {
    this.openFilterBetsModal$.next();
  }

  openPossibleWinningsInfoModal(
    selectedMyBet?: MyBet,
    myBetDetails?: MyBet,
    betItem?: MyBetItem,
    combinationItem?: CombinationItem,
    bet?: MyBetPart,
  ): void {
    this.openPossibleWinningsInfoModal$.next({ selectedMyBet, myBetDetails, betItem, combinationItem, bet });
  }

  /** Shows all combinations of one size. */
  openSystemDetails(bet: MyBet, combinations: CombinationItem): void {
    this.activeCombinationItem$.next(combinations);
    this.activeCombinations$.next(combinations.bets);
    this.activeSystemMyBetDetails$.next(bet);
    this.displaySystemMyBets$.next(true);
  }

  protected override forgetBets(): void {
    super.forgetBets();
    this.abandonRequests();
    this.activeTab$.next(undefined);
    this.goToStart();
    this.changeBets([]);
    this.counts.forget();
    this.selectedFilterType = 'closed';
    this.closedBetsDateFrom = undefined;
    this.closedBetsDateTo = undefined;
    this.displaySystemMyBets$.next(false);
    this.activeSystemMyBetDetails$.next(undefined);
    this.activeCombinationItem$.next(undefined);
    this.activeCombinations$.next([]);
  }

  /** The newer API has a list that grows for this panel, beside the pages of other screens. */
  protected override requestPage(): Observable<MyBet[]> {
    const { sort: _, ...filters } = this.filters();
    const key: Record<string, string | number> = this.nextBetId ? { id_to: this.nextBetId } : {};
    const params = { limit: this.rangeSize, ...key, ...filters };
    return this.http.get<KeyedPage>(this.url, { params, withCredentials: true }).pipe(
      map(({ data, next_key: nextKey }) => {
        this.nextBetId = nextKey;
        return data;
      }),
    );
  }

  /**
   * Loads the list once at a time. What is on its way comes first, however often the line breaks, and is asked for once
   * more: it may tell of before.
   */
  override refreshPage(): void {
    const tab = this.activeTab$.value;
    this.isRefreshWanted$.next(!!tab && (this.isLoading || !this.refresh.closed));
    if (!tab || this.isRefreshWanted$.value) {
      return;
    }
    this.restarted$.next();
    this.wantedCount = this.selectedMyBets.length;
    this.refresh = defer(() => {
      this.goToStart();
      const next = (isFirst: boolean) => this.getNextPageOfMyBets(this.currentPage++, tab, isFirst);
      let bets: readonly MyBet[] = [];
      return next(true).pipe(
        expand((page) => {
          bets = joined(bets, page);
          const lacksBets = tab === BetslipMyBetsTab.Cashout ? this.hasMore : bets.length < this.wantedCount;
          return page.length > 0 && lacksBets ? next(false) : EMPTY;
        }),
        last(),
        map(() => bets),
      );
    })
      .pipe(
        keepTryingUnlessRefused(this.outdated$),
        finalize(() => this.refreshAgain()),
      )
      .subscribe((bets) => {
        this.hasFailed = false;
        this.changeBets(bets);
      });
  }

  private abandonRequests(): void {
    this.isRefreshWanted$.next(false);
    this.restarted$.next();
    this.refresh.unsubscribe();
  }

  /** Bets that can be cashed out only now come into the list of offers, which was loaded without them. */
  private followNewOffers(): void {
    this.cashouts$
      .pipe(
        filter(({ active }) => active),
        delayWhen(() => this.selectedMyBets$.pipe(first(() => !this.isLoading))),
        filter(
          ({ betslipId }) =>
            this.activeTab$.value === BetslipMyBetsTab.Cashout &&
            !this.selectedMyBets.some(({ id }) => id === betslipId),
        ),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.refreshPage());
  }

  /** The server was asked for closed bets of other days than the user wants now: a next page would leave some out. */
  private get hasOtherDays(): boolean {
    const { activeTab$, closedBetsDateFrom = '', closedBetsDateTo = '', dateFrom, dateTo } = this;
    const isClosed = activeTab$.value === BetslipMyBetsTab.Closed;
    return isClosed && (dateFrom !== closedBetsDateFrom || dateTo !== closedBetsDateTo);
  }

  private goToStart(): void {
    this.currentPage = 0;
    this.isLastPage = false;
    this.nextBetId = undefined;
  }

  private changeBets(bets: readonly MyBet[]): void {
    this.selectedMyBets = bets;
    this.selectedMyBets$.next(bets);
  }

  private lacksCashouts({ length }: readonly MyBet[]): boolean {
    return (this.betslipCountsCounter$.value?.ecAllowed ?? 0) > length;
  }

  private passesFilter({ created, status }: MyBet): boolean {
    const time = Date.parse(created);
    return (
      (this.selectedFilterType === 'closed' || this.selectedFilterType === status.label) &&
      (!this.closedBetsDateFrom || time > Date.parse(this.closedBetsDateFrom)) &&
      (!this.closedBetsDateTo || time < Date.parse(this.closedBetsDateTo))
    );
  }
}

/** Pages overlap when a bet was placed between them. */
function joined(bets: readonly MyBet[], page: readonly MyBet[]): readonly MyBet[] {
  const known = new Set(bets.map(({ uuid }) => uuid));
  return [...bets, ...page.filter(({ uuid }) => !known.has(uuid))];
}
