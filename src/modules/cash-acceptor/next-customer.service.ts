import { Location } from '@angular/common';
import { DOCUMENT, inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { BetsService } from '@modules/betslip/services/picks/bets.service';
import { BetslipService } from '@modules/betslip/services/betslip.service';
import { BetslipOddsChangeBehaviorService } from '@modules/betslip/services/placement/betslip-odds-change-behavior.service';
import { readAction } from '@modules/core/api/terminal/top-display/read-action';
import { TopDisplayAction } from '@modules/core/api/terminal/top-display/top-display-action';
import { TopDisplayService } from '@modules/core/api/terminal/top-display/top-display.service';
import { isSearchOpen, leaveSearch } from '@modules/search-matches/search-address';
import { isDefined } from '@modules/shared/helpers/value-tests';
import { ModalService } from '@modules/shared/modal/modal.service';
import { GetInfoStatus } from '@modules/shared/models/user-info';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { keptInSession, keptOnDevice } from '@modules/shared/services/storage/browser-storage';
import { UserQueries } from '@modules/shared/user/user-queries';
import { TerminalAuthorizationService } from '@modules/user-manager/services/machines/terminal-authorization.service';
import { VirtualKeyboardService } from '@modules/virtual-keyboard/virtual-keyboard.service';
import {
  combineLatest,
  delayWhen,
  distinctUntilChanged,
  EMPTY,
  filter,
  first,
  fromEvent,
  map,
  merge,
  Observable,
  of,
  pairwise,
  shareReplay,
  skip,
  startWith,
  switchMap,
  take,
  tap,
  timer,
  withLatestFrom,
} from 'rxjs';
import { MoneyDepositService } from './money-deposit.service';

/** In milliseconds: a kiosk without money that nobody touches for so long has been left. */
const ABSENCE_TIME = 120_000;
/** When somebody was last there. A page that is loaded anew goes on from it. */
const LAST_SIGN = 'lastSignOfCustomer';
/** The login of the cashier whose customer's picks lie in a till; empty once that one has signed out. */
const CASHIER = 'cashierOfPicks';

const PRESSES_ON_SECOND_SCREEN: ReadonlySet<string | undefined> = new Set([
  TopDisplayAction.ADD_TO_BETSLIP,
  TopDisplayAction.NAVIGATE_TO_MATCH,
]);

/**
 * Clears a shop's machine for its next customer: who has gone takes everything along. They have gone when the machine has
 * paid their money out, when a player or a cashier has signed out, and when for a while there was neither money in a kiosk
 * nor a touch on it. So whoever chooses first and pays then keeps their picks, and whoever has staked all their money is
 * still the same customer with the next note.
 */
@Injectable({ providedIn: 'root' })
export class NextCustomerService {
  private readonly document = inject(DOCUMENT);
  private readonly router = inject(Router);
  private readonly location = inject(Location);
  private readonly navigation = inject(NavigationService);
  private readonly user = inject(UserQueries);
  private readonly machine = inject(TerminalAuthorizationService);
  private readonly deposit = inject(MoneyDepositService);
  private readonly display = inject(TopDisplayService);
  private readonly modals = inject(ModalService);
  private readonly keyboard = inject(VirtualKeyboardService);
  private readonly bets = inject(BetsService);
  private readonly betslip = inject(BetslipService);
  private readonly oddsChange = inject(BetslipOddsChangeBehaviorService);

  /** False while a player or a cashier is there. */
  private readonly isKiosk$ = this.user.isLoggedIn.pipe(map(() => this.user.isLoggedInAsTerminal()));
  /** Also money that the operator hasn't booked yet. */
  private readonly hasMoney$ = combineLatest([
    this.deposit.terminalHasDeposit$,
    this.deposit.hasMoneyUnconfirmedInDeposit().pipe(startWith(false)),
  ]).pipe(
    map((amounts) => amounts.some(Boolean)),
    distinctUntilChanged(),
    shareReplay(1),
  );

  /** Once in the life of the app, when its first page stands. */
  start(): void {
    merge(this.deposit.paidOut$, this.followUsers(), this.followTill()).subscribe(() => this.makeRoom());
    this.followAbsence().subscribe(() => {
      this.closeAll();
      this.makeRoom();
    });
  }

  /** Cash stays in the machine for whoever has put it in, which is known once the machine has signed itself in again. */
  private followUsers(): Observable<unknown> {
    return combineLatest([this.user.isPlayer$, this.user.isMerchant$]).pipe(
      map((users) => users.some(Boolean)),
      pairwise(),
      filter(([was, is]) => was && !is),
      switchMap(() => combineLatest([this.isKiosk$, this.hasMoney$]).pipe(first(([isKiosk]) => isKiosk))),
      filter(([, hasMoney]) => !hasMoney),
    );
  }

  /**
   * A till holds no cash, and waits for its next cashier. One whose session has ended by itself finds the picks of their
   * customer again, also after a reload, but not after the till was off: that customer has gone.
   */
  private followTill(): Observable<unknown> {
    this.machine.signOut$
      .pipe(filter(() => this.machine.isSellpointTerminal))
      .subscribe(() => keptInSession.set(CASHIER, ''));
    const cashier$ = merge(
      this.user
        .getUserInfoData()
        .pipe(map((info) => (info?.status === GetInfoStatus.notLogged ? '' : info?.login || undefined))),
      // Who signs in could sell before that tells of them.
      this.user.isLoggedIn.pipe(map((isLoggedIn) => (isLoggedIn && this.user.username) || undefined)),
    ).pipe(
      filter(isDefined),
      distinctUntilChanged(),
      filter(() => this.machine.isSellpointTerminal),
      shareReplay(1),
    );
    // Who chooses before they sign in keeps that, unless the last cashier's picks still lie there.
    combineLatest([cashier$, this.bets.betsChanged])
      .pipe(filter(([cashier, { bets }]) => !cashier && bets.length + this.bets.numberOfAwaitedBets === 0))
      .subscribe(() => keptInSession.delete(CASHIER));
    // Just before that the session may have ended by itself, which alone leaves the picks there.
    const lateSignOut$ = this.machine.signOut$.pipe(
      withLatestFrom(cashier$),
      filter(([, cashier]) => !cashier),
    );
    return merge(lateSignOut$, cashier$.pipe(filter((cashier) => this.isForNextCashier(cashier))));
  }

  /** Empty: nobody is signed in. */
  private isForNextCashier(cashier: string): boolean {
    const former = keptInSession.get(CASHIER);
    if (!cashier) {
      return !former;
    }
    keptInSession.set(CASHIER, cashier);
    return !!former && former !== cashier;
  }

  /** Begins when the machine knows what is in it: a touch before that doesn't tell whose picks are there. */
  private followAbsence(): Observable<unknown> {
    return this.hasMoney$.pipe(
      take(1),
      switchMap(() => combineLatest([this.isKiosk$, this.hasMoney$, this.followSigns()])),
      switchMap(([isKiosk, hasMoney, lastSign]) =>
        isKiosk && !hasMoney
          ? timer(lastSign + ABSENCE_TIME - Date.now()).pipe(delayWhen(() => this.listenToFrame()))
          : EMPTY,
      ),
    );
  }

  /**
   * A touch within a frame, such as the statistics, is heard only when it takes the focus there. So whoever was there last
   * may still be: the frame gives the focus back, and their next touch tells.
   */
  private listenToFrame(): Observable<unknown> {
    const { activeElement } = this.document;
    if (activeElement instanceof HTMLIFrameElement) {
      activeElement.blur();
      return timer(ABSENCE_TIME);
    }
    return of(0);
  }

  /** The times at which somebody was there: they have touched a screen, put money in, or staked the last of it. */
  private followSigns(): Observable<number> {
    const lastTime = Number(keptOnDevice.get(LAST_SIGN) ?? Date.now());
    return merge(
      fromEvent(this.document, 'pointerdown', { capture: true }),
      // Into a frame.
      fromEvent(this.document.defaultView!, 'blur'),
      this.display.message.pipe(filter(({ data }) => PRESSES_ON_SECOND_SCREEN.has(readAction(data)?.action))),
      this.hasMoney$.pipe(skip(1)),
    ).pipe(
      map(() => Date.now()),
      tap((time) => keptOnDevice.set(LAST_SIGN, String(time))),
      startWith(lastTime),
    );
  }

  /** Such as the search, or the last ticket. After a payout somebody may have opened it while the paper came. */
  private closeAll(): void {
    this.modals.modals.filter(({ data }) => data.visible).forEach(({ data }) => void data.close());
    if (isSearchOpen(this.router)) {
      leaveSearch(this.router, this.location);
    }
  }

  private makeRoom(): void {
    this.leavePlacedBet();
    this.keyboard.close();
    this.betslip.queryParamStake = undefined;
    this.bets.makeRoom();
    this.betslip.resetTotalStake();
    this.oddsChange.forgetCustomer();
  }

  /** All bets of a kiosk are its own: anybody there could cash out the one whose coupon was scanned. */
  private leavePlacedBet(): void {
    const address = String(this.router.currentNavigation()?.extractedUrl ?? this.router.url);
    if (address.includes('/minhas-apostas/')) {
      void this.navigation.navigateToHome();
    }
  }
}
