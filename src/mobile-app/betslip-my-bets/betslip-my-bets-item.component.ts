/*
 * Shows one placed bet that the parent hands in and keeps a fuller, live copy of it beside that
 * input. The copy is loaded by uuid, loaded again when the service reports it outdated, and
 * patched by socket events in between. Picks, combinations and sums are computed from the copy,
 * whereas the payout comes from the bet that was handed in. User actions go out to services, with
 * a cash-out sent as an event on a shared subject.
 */
import { DecimalPipe, NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, ElementRef, inject, input, signal } from '@angular/core';
import { takeUntilDestroyed, toObservable, toSignal } from '@angular/core/rxjs-interop';
import { BetFactsComponent } from '@modules/betslip-my-bets/placed-bet/bet-facts.component';
import { BetStatusComponent } from '@modules/betslip-my-bets/placed-bet/bet-status.component';
import { BetSumComponent } from '@modules/betslip-my-bets/placed-bet/bet-sum.component';
import { BetslipMyBetsDropdownCountComponent } from '@modules/betslip-my-bets/panel/betslip-my-bets-dropdown-count.component';
import { BetslipMyBetsTab } from '@modules/betslip-my-bets/panel/betslip-my-bets-tab.enum';
import { BetslipMyBetsService } from '@modules/betslip-my-bets/panel/betslip-my-bets.service';
import { CashoutButtonDirective } from '@modules/betslip-my-bets/cash-out/cashout-button.directive';
import { CombinationsHeadComponent } from '@modules/betslip-my-bets/placed-bet/combinations-head.component';
import { OpenPlacedMatchService } from '@modules/betslip-my-bets/placed-bet/open-placed-match.service';
import { payoutOf } from '@modules/betslip-my-bets/placed-bet/payout-of';
import { PlacedPickComponent } from '@modules/betslip-my-bets/placed-bet/placed-pick.component';
import { PlacedPicksComponent } from '@modules/betslip-my-bets/placed-bet/placed-picks.component';
import { SummaryHelper } from '@modules/betslip-my-bets/placed-bet/summary-helper';
import { WebsocketService } from '@modules/core/api/classic/websocket.service';
import { MyBetsService } from '@modules/core/api/my-bets/my-bets.service';
import { RateService } from '@modules/core/api/rate/rate.service';
import { LoadStateComponent } from '@modules/core/loading/load-state.component';
import { Loader } from '@modules/core/loading/loader';
import { combinationsOf, distinctPicks, possiblePayoutOf } from '@modules/shared/models/bet-picks';
import type { CombinationItem } from '@modules/shared/models/combination-item';
import type { MyBet } from '@modules/shared/models/my-bet';
import { OrderByMatchDatePipe } from '@modules/shared/pipes/order-by-match-date.pipe';
import { RateFormatTransformPipe } from '@modules/shared/pipes/rate-format-transform.pipe';
import { EsportService } from '@modules/shared/services/page/esport.service';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { combineLatest, distinctUntilChanged, map, merge, scan, switchMap } from 'rxjs';

/** One placed bet in the betslip's panel: what was picked, what it cost, and what it is worth now. */
@Component({
  selector: 'div[betslip-my-bets-item]',
  imports: [
    BetFactsComponent,
    BetStatusComponent,
    BetSumComponent,
    BetslipMyBetsDropdownCountComponent,
    CashoutButtonDirective,
    CombinationsHeadComponent,
    DecimalPipe,
    LoadStateComponent,
    NgTemplateOutlet,
    PlacedPickComponent,
    PlacedPicksComponent,
    RateFormatTransformPipe,
    ZvkIconComponent,
  ],
  providers: [Loader],
  templateUrl: './betslip-my-bets-item.component.html',
  styleUrls: ['../../modules/betslip-my-bets/placed-bet/placed-bet.scss', './betslip-my-bets-item.component.scss'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BetslipMyBetsItemComponent {
  readonly selectedMyBet = input.required<MyBet>();
  readonly activeTab = input.required<BetslipMyBetsTab>();
  /** A cash-out is under way. */
  readonly isProcessing = input(false);

  private readonly betslipMyBets = inject(BetslipMyBetsService);
  private readonly myBets = inject(MyBetsService);
  private readonly matches = inject(OpenPlacedMatchService);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  /**
   * Undefined until both esport streams have emitted, which is why navigateToMatch turns it into a
   * boolean.
   */
  private readonly isEsport = toSignal(isInEsport());

  protected readonly BetslipMyBetsTab = BetslipMyBetsTab;
  protected readonly possiblePayoutOf = possiblePayoutOf;
  /**
   * The rate type must be there on subscription: with requireSync, toSignal throws if nothing is
   * emitted at once. In return the signal is never undefined.
   */
  protected readonly rateType = toSignal(inject(RateService).type, { requireSync: true });
  protected readonly isDetailsActive = signal(false);
  private readonly summary = new SummaryHelper();

  /** The whole bet, with what an early cash-out pays now. */
  protected readonly myBetDetails = toSignal(this.followDetails());
  /**
   * Empty until the details have loaded. The pipe is used here as a plain class, so the sorting
   * happens once per change of the details.
   */
  protected readonly uniqueBetItems = computed(() => {
    const details = this.myBetDetails();
    return details ? new OrderByMatchDatePipe().transform(distinctPicks(details)) : [];
  });
  /**
   * Only a bet of type 'system' has combinations to show; other types, and a bet still loading,
   * give an empty list.
   */
  protected readonly combinationItems = computed(() => {
    const details = this.myBetDetails();
    return details?.type === 'system' ? combinationsOf(details) : [];
  });
  /**
   * The helper is also asked before the details are there, and then gets undefined. A missing
   * commission becomes 0.
   */
  protected readonly sums = computed(() => {
    const { boost, commission, showBonus } = this.summary.of(this.myBetDetails());
    return { boost, commission: commission ?? 0, showBonus };
  });
  /**
   * Read from the input, so it is there before the details have loaded, and socket events patched
   * into the details don't change it.
   */
  protected readonly payoutValue = computed(() => payoutOf(this.selectedMyBet()));

  /** Takes the offer that stands on the screen, whatever has come since. */
  protected earlyCashout(offer: MyBet): void {
    // The subject gets a copy of the listed bet in which only the amount is replaced: if the list
    // says 10 and the offer on the screen 12, 12 is sent. The receiver in the panel asks for
    // exactly this amount and ignores a bet whose amount is 0 or missing.
    if (!this.isProcessing() && offer.active) {
      this.myBets.earlyCashout$.next({ ...this.selectedMyBet(), earlyAmount: offer.earlyAmount });
    }
  }

  protected openShareBetModal(): void {
    this.betslipMyBets.openShareBetModal(this.selectedMyBet().uuid, this.host);
  }

  /**
   * Without an argument it concerns the bet as a whole, with one a single group of combinations.
   * The details may still be undefined at this point.
   */
  protected openPossibleWinningsInfoModal(combinations?: CombinationItem): void {
    this.betslipMyBets.openPossibleWinningsInfoModal(
      this.selectedMyBet(),
      this.myBetDetails(),
      undefined,
      combinations,
    );
  }

  protected openSystemDetails(bet: MyBet, combinations: CombinationItem): void {
    this.betslipMyBets.openSystemDetails(bet, combinations);
  }

  protected toggleDetails(): void {
    this.isDetailsActive.update((isActive) => !isActive);
  }

  protected navigateToMatch(matchId: number | string): void {
    this.matches.open(matchId, !!this.isEsport()).subscribe();
  }

  /** Loads the bet, again whenever it may be outdated, and keeps its offer current meanwhile. */
  private followDetails() {
    // inject, toObservable and takeUntilDestroyed need an injection context, so this method can
    // only run while the component is being constructed. The loader comes from the component's own
    // providers, so a retry concerns this one bet.
    const loader = inject(Loader);
    const socket = inject(WebsocketService);
    this.betslipMyBets.outdated$.pipe(takeUntilDestroyed()).subscribe(() => loader.retry());
    // A refreshed list may hand in a new object for the same bet. Only a different uuid passes, so
    // such a refresh alone loads nothing again. The input is read through toObservable because a
    // required input has no value yet during construction.
    const uuid$ = toObservable(this.selectedMyBet).pipe(
      map(({ uuid }) => uuid),
      distinctUntilChanged(),
    );
    // Each loaded bet starts a new scan, and switchMap drops the one before. The bet itself is
    // merged in first because scan doesn't emit its seed: this way the details show without
    // waiting for a socket event. Events for other bets return the same object, so the signal
    // reports no change. With an offer of 10, a matching event of value 12 gives 12; once the
    // amount is 0 or missing, events change only the active flag until the bet is loaded again.
    return loader
      .follow((uuid: string) => this.betslipMyBets.getBet(uuid), uuid$)
      .pipe(
        switchMap((bet) =>
          merge([bet], socket.myBet$).pipe(
            scan(
              (details, event) =>
                'betslipId' in event && event.betslipId === details.id
                  ? // A bet without an offer keeps its status in that place.
                    { ...details, active: event.active, earlyAmount: details.earlyAmount && event.value }
                  : details,
              { ...bet },
            ),
          ),
        ),
      );
  }
}

/**
 * Must be called in an injection context. It emits once both streams have a value, and one truthy
 * sign is enough: false and true give true.
 */
function isInEsport() {
  const esport = inject(EsportService);
  return combineLatest([esport.isFromEsport$, esport.isSubPageEsport$]).pipe(map((signs) => signs.some(Boolean)));
}
