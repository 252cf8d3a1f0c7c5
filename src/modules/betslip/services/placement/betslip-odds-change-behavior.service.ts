import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { EnvironmentHelper } from '@environments/environment-helper';
import { RateService } from '@modules/core/api/rate/rate.service';
import { TERMINAL_MONEY } from '@modules/core/api/terminal/terminal-money';
import { ModalOutletService } from '@modules/shared/services/navigation/modal-outlet.service';
import { LocalStorageNamespace } from '@modules/shared/services/storage/local-storage-namespace.enum';
import { LocalStorageService } from '@modules/shared/services/storage/local-storage.service';
import { UserQueries } from '@modules/shared/user/user-queries';
import { distinctUntilChanged, EMPTY, filter, map, of, pairwise, switchMap, tap } from 'rxjs';
import { OddsChangeState } from '../../enums/odds-change-state.enum';
import { BetsService } from '../picks/bets.service';
import { BetslipService } from '../betslip.service';
import { UserService } from '../user.service';

const { BETSLIP_SETTINGS } = LocalStorageNamespace;
const USERS_KEY = 'usersWithSelectedOddsChangeBehavior';
const TERMINAL_KEY = 'isTerminalOddsChangeBehaviorSelected';

/** Has every user say once on each device what is to happen to their bets when odds change: at the first change. */
@Injectable({ providedIn: 'root' })
export class BetslipOddsChangeBehaviorService {
  private readonly userQueries = inject(UserQueries);
  private readonly storage = inject(LocalStorageService);
  private readonly bets = inject(BetsService);
  private readonly betslip = inject(BetslipService);
  private readonly user = inject(UserService);
  private readonly modalOutlet = inject(ModalOutletService);
  private readonly config = inject(EnvironmentHelper).config;
  private readonly money = inject(TERMINAL_MONEY);
  private readonly rate = inject(RateService);

  /** The panel places nothing before the user has answered. */
  isPlaceBetDisabledByOddsChangeBehavior = false;
  /** Its user has folded the question: whatever the odds do, it stays so until they open it or the betslip anew. */
  isFoldedByUser = false;

  /** The question waits while another one is open, which it would cover. */
  private isHeldBack = false;
  private isDue = false;

  /** A kiosk has customers while there is money in it. */
  readonly canShowBetslipSettings$ = this.userQueries.isLoggedIn.pipe(
    switchMap((isLoggedIn) =>
      this.money && this.userQueries.isLoggedInAsTerminal() ? this.money.terminalHasDeposit$ : of(!!isLoggedIn),
    ),
    distinctUntilChanged(),
  );

  constructor() {
    this.canShowBetslipSettings$
      .pipe(
        tap(() => {
          this.isPlaceBetDisabledByOddsChangeBehavior = false;
          this.isHeldBack = false;
        }),
        switchMap((isSignedIn) => (isSignedIn ? this.followOdds() : EMPTY)),
        takeUntilDestroyed(),
      )
      .subscribe(() => {
        if (this.isHeldBack) {
          this.isDue = true;
        } else if (!this.isPlaceBetDisabledByOddsChangeBehavior || !this.isFoldedByUser) {
          this.showBetslipSettings();
        }
      });
  }

  /** Whether the signed-in user has answered on this device; at a terminal, the customer in front of it. */
  get isOddsChangeBehaviorInitialized(): boolean {
    return this.userQueries.isLoggedInAsTerminal()
      ? !!this.storage.getValue<boolean>(BETSLIP_SETTINGS, TERMINAL_KEY)
      : this.getUsers().split(';').includes(this.userQueries.username);
  }

  /** The user has answered. */
  addUserWithSelectedOddsChangeBehavior(): void {
    if (this.userQueries.isLoggedInAsTerminal()) {
      this.storage.setValue(BETSLIP_SETTINGS, TERMINAL_KEY, true);
    } else if (!this.isOddsChangeBehaviorInitialized) {
      this.storage.takeOver(BETSLIP_SETTINGS, USERS_KEY);
      this.storage.setValue(BETSLIP_SETTINGS, USERS_KEY, `${this.getUsers()}${this.userQueries.username};`);
    }
    this.isPlaceBetDisabledByOddsChangeBehavior = false;
  }

  /** Has the question wait for the end of another one. */
  holdBack(): void {
    this.isHeldBack = true;
    this.isDue = false;
  }

  /** Asks the question that has waited for the end of another one. False when none has. */
  askWhatWaited(): boolean {
    const { isDue } = this;
    this.isHeldBack = false;
    this.isDue = false;
    if (isDue) {
      this.showBetslipSettings();
    }
    return isDue;
  }

  /** On a phone the question stands in the betslip itself. */
  showBetslipSettings(): void {
    if (this.config.traits.hasPhoneBetslip || this.config.app.includes('mobile')) {
      this.isPlaceBetDisabledByOddsChangeBehavior = true;
      this.isFoldedByUser = false;
      this.betslip.toggleMobileOptionsSubject.next(true);
    } else {
      void this.modalOutlet.open('betslip-settings', { queryParamsHandling: 'preserve' });
    }
  }

  /**
   * For the next customer of a machine, whose account keeps what the last one has accepted. What the operator has set
   * there stays.
   */
  forgetCustomer(): void {
    if (this.storage.getValue<boolean>(BETSLIP_SETTINGS, TERMINAL_KEY)) {
      this.user.saveOddsBetslipBehavior(OddsChangeState.None);
    }
    this.storage.setValue(BETSLIP_SETTINGS, TERMINAL_KEY, false);
    this.rate.forgetRateFormat();
  }

  /** Emits when odds have changed while the picks have stayed. What is on its way, or was placed, asks nothing. */
  private followOdds() {
    return this.bets.betsChanged.pipe(
      tap(({ bets }) => {
        if (bets.length === 0) {
          this.isPlaceBetDisabledByOddsChangeBehavior = false;
        }
      }),
      filter(({ bets }) => !this.isOddsChangeBehaviorInitialized && !bets.some((bet) => this.bets.isSentHere(bet))),
      map(({ bets }) => bets.filter(({ isPlaced }) => !isPlaced).map(({ selection }) => selection)),
      map((picks) => ({ ids: picks.map(({ id }) => id).join(), odds: picks.map(({ rate }) => rate.decimal).join() })),
      distinctUntilChanged((former, now) => former.ids === now.ids && former.odds === now.odds),
      pairwise(),
      filter(([former, now]) => former.ids === now.ids),
    );
  }

  private getUsers(): string {
    return this.storage.getValue<string>(BETSLIP_SETTINGS, USERS_KEY) ?? '';
  }
}
