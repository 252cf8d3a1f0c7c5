/*
 * Loads the bets named by the shareBetUUID input or else by the route, and keeps them in one
 * signal from which the payout, the open combination and the button for copying are derived. A
 * change of the uuids starts over with an empty list, a retry asks for what is missing, and an
 * outdated single bet is replaced in place. Copying a shared bet runs apart from loading and ends
 * when the dialog closes.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  effect,
  inject,
  input,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed, toObservable, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { BetslipMyBetsService } from '@modules/betslip-my-bets/panel/betslip-my-bets.service';
import { payoutOf } from '@modules/betslip-my-bets/placed-bet/payout-of';
import { SummaryHelper } from '@modules/betslip-my-bets/placed-bet/summary-helper';
import { keepTryingUnlessRefused } from '@modules/core/api-repository/keep-trying';
import { EarlyCashoutInfoUpdaterService } from '@modules/core/api/early-cashout/early-cashout-info-updater.service';
import { LoadStateComponent } from '@modules/core/loading/load-state.component';
import { ModalMyBetsComponent } from '@modules/shared/modal/modal-my-bets.component';
import { combinationsOf } from '@modules/shared/models/bet-picks';
import type { CombinationItem } from '@modules/shared/models/combination-item';
import type { MyBet } from '@modules/shared/models/my-bet';
import { StakePipe } from '@modules/shared/pipes/stake.pipe';
import { SnackContentEnum } from '@modules/shared/snackbar/snack-content.enum';
import { SnackbarService } from '@modules/shared/snackbar/snackbar.service';
import { whenUserGoes } from '@modules/shared/user/when-user-goes';
import {
  catchError,
  EMPTY,
  finalize,
  map,
  merge,
  NEVER,
  Observable,
  startWith,
  Subject,
  switchMap,
  takeUntil,
  tap,
} from 'rxjs';
import { BetCouponComponent } from './bet-coupon.component';
import { CopyBetService, openPicksOf } from './copy-bet.service';
import { CouponHeadingComponent } from './coupon-heading.component';
import { MyBetsDetailsModalControllerService } from './my-bets-details-modal-controller.service';
import { MyBetsDetailsSystemCombinationComponent } from './my-bets-details-system-combination.component';
import { MyBetsDetailsSystemComponent } from './my-bets-details-system.component';

const CASHOUT_SUMMARY = 'Resumo do saque';

/**
 * The dialog "bet-detail": a placed bet, or several that were cashed out together, with what they have paid. The home page
 * shows a bet in it that somebody has shared, and its viewer may play it, too.
 */
@Component({
  selector: 'my-bets-details-modal',
  imports: [
    BetCouponComponent,
    CouponHeadingComponent,
    LoadStateComponent,
    ModalMyBetsComponent,
    MyBetsDetailsSystemCombinationComponent,
    MyBetsDetailsSystemComponent,
    StakePipe,
  ],
  templateUrl: './my-bets-details-modal.component.html',
  styleUrls: ['../../betslip-my-bets/placed-bet/placed-bet.scss', './coupon.scss'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyBetsDetailsModalComponent {
  /** The bet that another user has shared. */
  readonly shareBetUUID = input<string>();

  private readonly route = inject(ActivatedRoute);
  private readonly betslipMyBets = inject(BetslipMyBetsService);
  private readonly controller = inject(MyBetsDetailsModalControllerService);
  private readonly copying = inject(CopyBetService);
  private readonly snackbar = inject(SnackbarService);
  private readonly myBetsModal = viewChild.required(ModalMyBetsComponent);
  private readonly coupon = viewChild(BetCouponComponent);
  private readonly summaryHelper = new SummaryHelper();

  private readonly id = toSignal(this.route.paramMap.pipe(map((params) => params.get('id') ?? '')));
  private readonly wantsSharing = toSignal(
    this.route.queryParamMap.pipe(map((params) => params.get('showSharingOptions') === 'true')),
  );
  /**
   * Several bets are separated by a bar: "A|B" gives A and B. No id at all gives an empty list
   * rather than one empty uuid.
   */
  private readonly uuids = computed(() => (this.shareBetUUID() ?? this.id() ?? '').split('|').filter(Boolean));
  private readonly retried$ = new Subject<void>();
  /**
   * Needed for takeUntilDestroyed in addShareBetToBetslip, which runs outside an injection
   * context.
   */
  private readonly destroyRef = inject(DestroyRef);
  /** Who closes the dialog wants nothing of it in the betslip any more. */
  protected readonly closed$ = new Subject<void>();

  protected readonly isShareBet = computed(() => !!this.shareBetUUID());
  protected readonly isLoading = signal(true);
  protected readonly hasFailed = signal(false);
  /** In the order in which they came. */
  protected readonly bets = signal<readonly MyBet[]>([]);
  /**
   * Undefined as long as nothing is loaded, and also when several bets were asked for, even if
   * just one of them has arrived.
   */
  protected readonly myBetData = computed(() => (this.uuids().length === 1 ? this.bets()[0] : undefined));
  /**
   * A boolean of its own, so that a renewed record of the same bet doesn't trigger the effect for
   * the share sheet again.
   */
  private readonly isThere = computed(() => !!this.myBetData());
  /**
   * What was paid in all: for several bets, once all of them are there, and for a system, whose sizes don't tell it.
   */
  protected readonly payout = computed(() => {
    const bets = this.bets();
    const single = this.myBetData();
    if (single) {
      // Other types than a system count as 0 here and therefore show no extra payout line.
      const amount = single.type === 'system' ? payoutOf(single) : 0;
      const name = single.bonusInfo?.earlyCashout ? CASHOUT_SUMMARY : 'pagamento';
      return amount > 0 ? { name, amount, currency: single.currency } : undefined;
    }
    // With two uuids and one bet loaded the sum would be too low, so nothing is shown until the
    // second is there.
    if (bets.length === 0 || bets.length < this.uuids().length) {
      return undefined;
    }
    const summary = this.summaryHelper.of();
    // Has to come before the currency and the amount are read, since both are taken from the
    // helper once it has been given the bets.
    summary.setMultiMyBetsData(bets);
    const { currency, payoutCalculated: amount } = summary;
    return { name: CASHOUT_SUMMARY, amount, currency };
  });
  private readonly openedCombinations = signal<CombinationItem | undefined>(undefined);
  /**
   * Found again by index in the current bet, so after a renewal the new record's combination is
   * shown and not the one that was clicked. An index that no longer exists gives undefined.
   */
  protected readonly activeSystemCombination = computed(() => {
    const bet = this.myBetData();
    const opened = this.openedCombinations();
    return bet && opened && combinationsOf(bet).find(({ index }) => index === opened.index);
  });
  protected readonly isCopying = signal(false);
  /** Nothing of the bet is in the offer any more. */
  private readonly isOver = signal(false);
  /**
   * Holds for a shared bet that allows placing, has an open pick left and hasn't been found
   * missing from the offer by an earlier attempt.
   */
  protected readonly showAddToBetslip = computed(() => {
    const bet = this.myBetData();
    return this.isShareBet() && !this.isOver() && !!bet?.isPlaceBetEnabled && openPicksOf(bet).length > 0;
  });

  constructor() {
    inject(EarlyCashoutInfoUpdaterService).doUpdateEarlyCashoutInfo$.next();
    // The inputs aren't set yet in the constructor. toObservable emits through an effect, so the
    // first load already sees shareBetUUID. When the uuids change, switchMap drops the requests
    // for the former ones.
    toObservable(this.uuids)
      .pipe(
        switchMap((uuids) => this.load(uuids)),
        takeUntilDestroyed(),
      )
      .subscribe();
    this.betslipMyBets
      .whenOutdated(this.myBetData)
      .pipe(
        switchMap(() => this.renew()),
        takeUntilDestroyed(),
      )
      .subscribe();
    // A shared bet opens the dialog from here, as soon as the input has a value.
    effect(() => {
      if (this.shareBetUUID()) {
        this.myBetsModal().show();
      }
    });
    // A shared bet stays open when the user goes, while a bet reached through the route is closed.
    whenUserGoes(() => {
      if (!this.isShareBet()) {
        void this.myBetsModal().close();
      }
    });
    effect(() => {
      const coupon = this.coupon();
      // The sheet stands above what is open already.
      if (coupon && this.isThere() && this.wantsSharing() && this.myBetsModal().visible) {
        // Opening reads the coupon's bet. Untracked, so that a renewed bet doesn't make this
        // effect open the sheet a second time.
        untracked(() => coupon.openShareBetModal());
      }
    });
  }

  /**
   * Closing goes back one level: from an open combination to the bet, and from the bet out of the
   * dialog.
   */
  protected onPreClose(): void {
    if (this.activeSystemCombination()) {
      this.openSystemCombinations();
    } else {
      void this.myBetsModal().close();
    }
  }

  /**
   * Called without an argument, it leaves the combination and returns to the bet.
   */
  protected openSystemCombinations(combinations?: CombinationItem): void {
    this.openedCombinations.set(combinations);
  }

  protected onRetry(): void {
    this.retried$.next();
  }

  protected addShareBetToBetslip(bet: MyBet): void {
    // A second press during a running copy is ignored, so the picks aren't added twice.
    if (this.isCopying()) {
      return;
    }
    this.isCopying.set(true);
    // Closing, destruction, an answer and an error all pass through finalize, which releases the
    // button again.
    this.copying
      .copy(bet)
      .pipe(
        takeUntil(this.closed$),
        takeUntilDestroyed(this.destroyRef),
        finalize(() => this.isCopying.set(false)),
      )
      .subscribe({
        next: (count) => {
          // A count of 0 means the betslip was left unchanged: the dialog stays open and the
          // button goes away. With 1 or more the dialog hides.
          this.isOver.set(count === 0);
          if (count > 0) {
            this.myBetsModal().hide();
          }
        },
        // isOver keeps its value here, so the user can press the button again.
        error: () => this.snackbar.show({ content: SnackContentEnum.CONNECTION_PROBLEM }),
      });
  }

  /** Each bet may fail by itself. Another try asks for those that are missing. */
  private load(uuids: readonly string[]): Observable<unknown> {
    // Clears what belongs to the former uuids, so that neither an old bet nor its open combination
    // shows under the new address.
    this.bets.set([]);
    this.openedCombinations.set(undefined);
    this.isOver.set(false);
    // startWith makes the first round run without a retry; each later emission starts another one.
    return this.retried$.pipe(
      startWith(undefined),
      switchMap(() => {
        // If A has arrived and B has failed, a retry asks for B alone. With nothing missing, merge
        // completes at once and the loading state ends.
        const missing = uuids.filter((uuid) => !this.bets().some((bet) => bet.uuid === uuid));
        this.hasFailed.set(false);
        this.isLoading.set(true);
        return merge(...missing.map((uuid) => this.loadBet(uuid))).pipe(finalize(() => this.isLoading.set(false)));
      }),
    );
  }

  /** The bet stays until its new record is there. */
  private renew(): Observable<MyBet> {
    // Leaves isLoading and hasFailed alone, so the shown bet isn't covered while its new record is
    // on the way. Without a single shown bet there is nothing to renew.
    const shown = this.myBetData();
    return shown
      ? this.request(shown.uuid).pipe(
          keepTryingUnlessRefused(NEVER),
          tap((bet) => this.bets.update((bets) => bets.map((former) => (former.uuid === bet.uuid ? bet : former)))),
        )
      : EMPTY;
  }

  private request(uuid: string): Observable<MyBet> {
    // The record takes the uuid it was asked by. The search for missing bets and the replacement
    // in renew both compare this field and would miss the bet if it differed.
    return this.betslipMyBets.getBet(uuid).pipe(map((bet) => ({ ...bet, uuid })));
  }

  private loadBet(uuid: string): Observable<MyBet> {
    return this.request(uuid).pipe(
      tap((bet) => {
        // Has to precede the check below, because myBetData is computed from this list. Appending
        // gives the order of arrival, not that of the address.
        this.bets.update((bets) => [...bets, bet]);
        // True for a dialog with one bet; several bets have no single place in the list from which
        // to step to a neighbour.
        if (this.myBetData()) {
          this.controller.setCurrentlyOpenMyBet(bet);
        }
      }),
      catchError(() => {
        // Caught for each bet, so one failure doesn't cancel the others in the merge. The flag
        // stays set until the next round begins.
        this.hasFailed.set(true);
        return EMPTY;
      }),
    );
  }
}
