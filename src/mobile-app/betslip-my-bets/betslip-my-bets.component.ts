import { ChangeDetectionStrategy, Component, DestroyRef, inject, linkedSignal, output, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { BetslipCounts } from '@modules/betslip-my-bets/panel/betslip-my-bets-requests';
import { BetslipMyBetsTab } from '@modules/betslip-my-bets/panel/betslip-my-bets-tab.enum';
import { BetslipMyBetsService } from '@modules/betslip-my-bets/panel/betslip-my-bets.service';
import { CashoutRefusal, EarlyCashoutService } from '@modules/betslip-my-bets/cash-out/early-cashout.service';
import { PlacementNoticesService } from '@modules/betslip/services/placement/placement-notices.service';
import { ToggleService } from '@modules/betslip/services/toggle.service';
import { OfferRefreshService } from '@modules/core/api-repository/offer-refresh.service';
import { WebsocketService } from '@modules/core/api/classic/websocket.service';
import { EarlyCashoutInfoUpdaterService } from '@modules/core/api/early-cashout/early-cashout-info-updater.service';
import { MyBetsService, OUTCOME_DELAY } from '@modules/core/api/my-bets/my-bets.service';
import { EarlyCashoutErrorComponent } from '@modules/my-bets/modals/early-cashout-error.component';
import { InfiniteScrollerDirective } from '@modules/shared/directives/infinite-scroller.directive';
import { ScrollEnds } from '@modules/shared/directives/scroll-ends';
import { ScrollMaximumWithObserveDirective } from '@modules/shared/directives/scroll-maximum-with-observe.directive';
import type { MyBet } from '@modules/shared/models/my-bet';
import { ProcessingModalComponent } from '@modules/shared/preloader/processing-modal.component';
import { ModalOutletService } from '@modules/shared/services/navigation/modal-outlet.service';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { whenUserGoes } from '@modules/shared/user/when-user-goes';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { UserQueries } from '@modules/shared/user/user-queries';
import {
  catchError,
  concatMap,
  debounceTime,
  distinctUntilChanged,
  EMPTY,
  filter,
  finalize,
  first,
  from,
  map,
  merge,
  Observable,
  of,
  race,
  skip,
  Subscription,
  switchMap,
  timer,
  toArray,
} from 'rxjs';
import { BetslipMyBetsTabComponent } from './betslip-my-bets-tab.component';
import { MobileFilterBetsModalComponent } from './mobile-filter-bets-modal.component';

const { Cashout, Closed, Open } = BetslipMyBetsTab;
/** In milliseconds: so long the details of a sold bet may take to open before its user can go on. They may still come. */
const TELLING_LIMIT = 6000;

/** The user's bets in the betslip's panel, by tabs, and the way to cash them out. */
@Component({
  selector: 'betslip-my-bets',
  imports: [
    BetslipMyBetsTabComponent,
    EarlyCashoutErrorComponent,
    InfiniteScrollerDirective,
    MobileFilterBetsModalComponent,
    ProcessingModalComponent,
    ScrollMaximumWithObserveDirective,
    ZvkIconComponent,
  ],
  templateUrl: './betslip-my-bets.component.html',
  styleUrl: './betslip-my-bets.component.scss',
  // The service's list loads in place.
  changeDetection: ChangeDetectionStrategy.Default,
})
export class BetslipMyBetsComponent {
  readonly onScrollOutput = output<ScrollEnds>();
  readonly leave = output();

  protected readonly betslipMyBets = inject(BetslipMyBetsService);
  protected readonly toggle = inject(ToggleService);
  private readonly cashouts = inject(EarlyCashoutService);
  private readonly earlyCashoutInfo = inject(EarlyCashoutInfoUpdaterService);
  private readonly modalOutlet = inject(ModalOutletService);
  private readonly navigation = inject(NavigationService);
  private readonly router = inject(Router);
  private readonly destroyRef = inject(DestroyRef);

  protected readonly tabs = [
    { id: Cashout, name: 'saque' },
    { id: Open, name: 'abrir' },
    { id: Closed, name: 'fechado' },
  ];
  protected readonly Cashout = Cashout;
  protected readonly isLoggedIn = toSignal(inject(UserQueries).isLoggedIn);
  protected readonly counts = toSignal(this.betslipMyBets.betslipCountsCounter$);
  private readonly haveCountsFailed = toSignal(this.betslipMyBets.haveCountsFailed$);
  private readonly latestBets = toSignal(
    this.betslipMyBets.activeTab$.pipe(
      filter((tab) => !!tab),
      switchMap((tab) => this.listOf(tab)),
    ),
  );
  protected readonly activeTab = signal(Cashout);
  protected readonly isProcessing = signal(false);
  /** A bet that is being cashed out keeps its place until its user has been told. */
  protected readonly selectedMyBets = linkedSignal<boolean, readonly MyBet[] | undefined>({
    source: this.isProcessing,
    computation: (isProcessing, previous) => (isProcessing ? previous?.value : this.latestBets()),
  });
  protected readonly error = signal<CashoutRefusal | undefined>(undefined);
  protected readonly scrollCallback = () => this.loadMore();
  private isLoadingMore = false;
  private firstTab = Subscription.EMPTY;
  /** Without it the requests run on, but nobody waits for their answers. */
  private cashout = Subscription.EMPTY;

  constructor() {
    inject(UserQueries)
      .isLoggedIn.pipe(map(Boolean), distinctUntilChanged(), filter(Boolean), takeUntilDestroyed())
      .subscribe(() => this.start());
    const { earlyCashout$, earlyCashoutAll$ } = inject(MyBetsService);
    earlyCashout$.pipe(takeUntilDestroyed()).subscribe((bet) => this.earlyCashout(bet));
    earlyCashoutAll$.pipe(takeUntilDestroyed()).subscribe((bets) => this.earlyCashoutAll(bets));
    merge(
      inject(OfferRefreshService).refresh$,
      inject(WebsocketService).onOpen$,
      // Of a panel that was closed meanwhile, or of a page.
      this.cashouts.taken$.pipe(filter(() => !this.isProcessing())),
      this.betslipMyBets.offerEnded$.pipe(
        filter(() => !this.isProcessing()),
        debounceTime(OUTCOME_DELAY),
      ),
      // A quick bet can still be on its way when the user comes to look for it.
      inject(PlacementNoticesService).placed$,
    )
      .pipe(takeUntilDestroyed())
      .subscribe(() => {
        this.betslipMyBets.refreshMyBets();
        this.betslipMyBets.getBetslipCounts();
      });
    whenUserGoes(() => {
      this.cashout.unsubscribe();
      this.error.set(undefined);
    });
    this.destroyRef.onDestroy(() => this.cashout.unsubscribe());
  }

  changeTabAndReset(tab: BetslipMyBetsTab, force = false): void {
    if (force || tab !== this.activeTab()) {
      this.firstTab.unsubscribe();
      this.betslipMyBets.displaySystemMyBets$.next(false);
      this.activeTab.set(tab);
      this.betslipMyBets.activeTab$.next(tab);
      this.betslipMyBets.reset();
    }
  }

  /** The operator pays a bet once. Until its answer is there, every further press does nothing. */
  earlyCashout({ uuid, earlyAmount }: MyBet): void {
    if (this.isProcessing() || !earlyAmount) {
      return;
    }
    this.begin();
    this.cashout = this.cashouts
      .take(uuid, earlyAmount)
      .pipe(
        concatMap((bet) => this.tell([bet])),
        finalize(() => this.isProcessing.set(false)),
      )
      .subscribe({
        next: (sold) => this.betslipMyBets.removeSold(sold),
        error: (refusal: CashoutRefusal) => {
          this.error.set(refusal);
          this.betslipMyBets.getBetslipCounts();
          this.betslipMyBets.refreshMyBets();
        },
      });
  }

  /** The last bet first. One that fails stops no other. */
  earlyCashoutAll(bets: readonly MyBet[]): void {
    if (this.isProcessing()) {
      return;
    }
    this.begin();
    const requests = bets.toReversed().map(({ uuid, earlyAmount }) =>
      this.cashouts.take(uuid, earlyAmount ?? 0).pipe(
        catchError((refusal: CashoutRefusal) => {
          this.error.set(refusal);
          return EMPTY;
        }),
      ),
    );
    this.cashout = merge(...requests)
      .pipe(
        toArray(),
        concatMap((taken) => (taken.length > 0 ? this.tell(taken) : of(taken))),
        finalize(() => this.isProcessing.set(false)),
      )
      .subscribe((sold) => {
        this.earlyCashoutInfo.doUpdateEarlyCashoutInfo$.next();
        this.betslipMyBets.removeSold(sold);
      });
  }

  protected countOf(tab: BetslipMyBetsTab): number {
    const { ecAllowed = 0, open = 0 } = this.counts() ?? {};
    return { [Cashout]: ecAllowed, [Open]: open, [Closed]: 0 }[tab];
  }

  /** Without the counts nobody knows which tab to open. */
  protected lacksFirstTab(): boolean {
    return !!this.haveCountsFailed() && !this.betslipMyBets.activeTab$.value;
  }

  protected onRetry(): void {
    if (this.lacksFirstTab()) {
      this.betslipMyBets.getBetslipCounts();
    } else {
      this.loadMore().subscribe();
    }
  }

  /** Offers load by themselves. */
  protected get isIncomplete(): boolean {
    return this.activeTab() !== Cashout && this.betslipMyBets.hasMore;
  }

  /** Nobody can scroll a list that leaves room, as on high screens, or when few of the loaded bets pass its filter. */
  protected onEndReached(): void {
    if (this.isIncomplete && !this.betslipMyBets.hasFailed) {
      this.loadMore().subscribe();
    }
  }

  protected onLogin(): void {
    void this.navigation.navigateToLogin();
  }

  protected onRegister(): void {
    void this.navigation.navigateToRegister();
  }

  /** One page at a time. */
  private loadMore(): Observable<unknown> {
    if (this.isLoadingMore) {
      return EMPTY;
    }
    this.isLoadingMore = true;
    return this.betslipMyBets.getScrolledMyBets().pipe(finalize(() => (this.isLoadingMore = false)));
  }

  /** The first tab that has something now is open. Later counts change no tab. */
  private start(): void {
    this.betslipMyBets.activeTab$.next(undefined);
    this.betslipMyBets.reset(false);
    this.earlyCashoutInfo.doUpdateEarlyCashoutInfo$.next();
    this.firstTab.unsubscribe();
    this.firstTab = this.betslipMyBets.betslipCountsCounter$
      .pipe(
        // Those of before may lack the bet that was just placed.
        skip(1),
        first((counts) => !!counts),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe((counts) => this.changeTabAndReset(firstTabOf(counts as BetslipCounts), true));
    this.betslipMyBets.getNewBetslipCounts();
  }

  /** No other offer counts until the user has been told: by then another one may stand where they have pressed. */
  private begin(): void {
    this.isProcessing.set(true);
    this.error.set(undefined);
    // The pages that tell them of it load meanwhile. If that fails, the router asks again.
    void Promise.allSettled([
      import('@modules/my-bets/my-bets.routes'),
      import('@modules/my-bets/details-modal/my-bets-details-modal.component'),
    ]);
  }

  private listOf(tab: BetslipMyBetsTab) {
    const { activeECMyBets$, filteredClosedMyBets$, selectedMyBets$ } = this.betslipMyBets;
    return { [Cashout]: activeECMyBets$, [Open]: selectedMyBets$, [Closed]: filteredClosedMyBets$ }[tab];
  }

  /** Ends also when the code of the details doesn't come: the bets are sold, and nobody could do anything else. */
  private tell(bets: readonly MyBet[]): Observable<readonly MyBet[]> {
    return race(from(this.showDetails(bets)), timer(TELLING_LIMIT)).pipe(map(() => bets));
  }

  /**
   * Above the list of all bets; closing the dialog leads back to the page that was open, and so does the back button. Whoever
   * has gone on to another page, because the list was slow to open, stays on that way.
   */
  private async showDetails(bets: readonly MyBet[]): Promise<void> {
    this.betslipMyBets.getBetslipCounts();
    const backTo = this.router.url;
    const id = bets.map(({ uuid }) => uuid).join('|');
    await this.navigation.navigateToMyBets();
    if (!this.router.currentNavigation()) {
      await this.modalOutlet.open(['bet-detail', id], { queryParams: { backTo }, replaceUrl: true });
    }
  }
}

function firstTabOf({ ecAllowed, open }: BetslipCounts): BetslipMyBetsTab {
  return ecAllowed ? Cashout : open ? Open : Closed;
}
