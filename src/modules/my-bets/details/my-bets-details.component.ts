import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { EnvironmentHelper } from '@environments/environment-helper';
import { MyBetsService } from '@modules/core/api/my-bets/my-bets.service';
import { CodeFailedComponent } from '@modules/core/loading/code-failed.component';
import { LateCode } from '@modules/core/loading/late-code';
import { LoadStateComponent } from '@modules/core/loading/load-state.component';
import { Loader } from '@modules/core/loading/loader';
import type { MyBet } from '@modules/shared/models/my-bet';
import { DateFormatPipe } from '@modules/shared/pipes/date-format.pipe';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { whenUserGoes } from '@modules/shared/user/when-user-goes';
import { UserQueries } from '@modules/shared/user/user-queries';
import { distinctUntilChanged, filter, fromEvent, map, merge, skip, startWith, switchMap, tap, timer } from 'rxjs';
import { MyBetsDetailsCashierComponent } from '../payout/my-bets-details-cashier.component';
import { MyBetsFiltersService } from '../services/my-bets-filters.service';
import { EarlyCashoutSuccessComponent } from './early-cashout-success.component';
import { MyBetsDetailsEarlyCashoutComponent } from './my-bets-details-early-cashout.component';
import { MyBetsDetailsInfoComponent } from './my-bets-details-info.component';
import { MyBetsDetailsListComponent } from './my-bets-details-list.component';
import { MyBetsNavMobileComponent } from './my-bets-nav-mobile.component';
import { MyBetsSystemDetailsListComponent } from './my-bets-system-details-list.component';

/** In milliseconds, without a touch: the customer of a kiosk has left. */
const KIOSK_PATIENCE = 60_000;

/** In milliseconds. The operator tells only the owner of a bet how it has ended. */
const CASHIER_INTERVAL = 10_000;

const cashierCode = new LateCode(() => import('../payout/my-bets-details-cashier.component'));

/** The page of one placed bet, for everybody who has its address. */
@Component({
  selector: 'my-bets-details',
  imports: [
    CodeFailedComponent,
    DateFormatPipe,
    EarlyCashoutSuccessComponent,
    LoadStateComponent,
    MyBetsDetailsCashierComponent,
    MyBetsDetailsEarlyCashoutComponent,
    MyBetsDetailsInfoComponent,
    MyBetsDetailsListComponent,
    MyBetsNavMobileComponent,
    MyBetsSystemDetailsListComponent,
  ],
  providers: [Loader],
  templateUrl: './my-bets-details.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyBetsDetailsComponent {
  protected readonly cashierCode = cashierCode;
  private readonly myBets = inject(MyBetsService);
  private readonly filters = inject(MyBetsFiltersService);
  private readonly navigation = inject(NavigationService);
  private readonly loader = inject(Loader);
  private readonly user = inject(UserQueries);

  /** Never the service's own record: that one changes in place, before the screen does. */
  protected readonly myBet = signal<MyBet | undefined>(undefined);
  /** The bet as it was when its user cashed it out here. */
  protected readonly cashedOutBet = signal<MyBet | undefined>(undefined);

  /** The bet as it was paid out in a shop while the page was open. */
  protected readonly payedOutMyBet = signal<MyBet | undefined>(undefined);
  protected readonly redirectedFromScanner = signal(false);
  /** Also during a short loss of the network, while a payout is under way. */
  protected readonly isCashier = toSignal(this.user.isMerchant$);

  constructor() {
    this.myBets.additionalFiltersHidden = true;
    const uuid$ = inject(ActivatedRoute).paramMap.pipe(
      tap((params) => this.redirectedFromScanner.set(params.get('redirectedFromScanner') === 'true')),
      map((params) => params.get('id') ?? ''),
    );
    this.loader
      .followContent((uuid: string) => this.myBets.getBet(uuid), uuid$)
      .pipe(takeUntilDestroyed())
      .subscribe((bet) => (bet ? this.show(bet) : this.clear()));
    this.followOffer();
    this.followUser();
    if (inject(EnvironmentHelper).config.app === 'terminal') {
      this.leaveWithCustomer();
    }
  }

  protected updateBet(bet: MyBet): void {
    this.myBet.set({ ...bet });
    this.myBets.setMyBet(bet);
  }

  protected onCashout(bet: MyBet): void {
    this.updateBet(bet);
    this.cashedOutBet.set(bet);
  }

  protected reload(): void {
    this.loader.retry();
  }

  private show(bet: MyBet): void {
    if (!bet.id) {
      void this.navigation.navigateToHome();
      return;
    }
    this.filters.hide();
    this.updateBet(bet);
  }

  private clear(): void {
    this.myBet.set(undefined);
    this.cashedOutBet.set(undefined);
    this.payedOutMyBet.set(undefined);
  }

  private followOffer(): void {
    this.myBets.cashouts$.pipe(takeUntilDestroyed()).subscribe(({ active, betslipId, value }) => {
      const bet = this.myBet();
      if (bet?.id === betslipId) {
        this.updateBet({ ...bet, active, earlyAmount: value });
      }
    });
    const isAwaited$ = timer(CASHIER_INTERVAL, CASHIER_INTERVAL).pipe(
      filter(() => this.user.isLoggedInAsMerchant() && this.myBet()?.status.label === 'open'),
    );
    merge(this.myBets.whenOutdated(this.myBet), isAwaited$)
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.reload());
  }

  /** Only its owner is offered a cash-out. */
  private followUser(): void {
    this.user.isLoggedIn
      .pipe(
        filter((isKnown) => isKnown !== undefined),
        distinctUntilChanged(),
        skip(1),
        filter(Boolean),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.reload());
    whenUserGoes(() => {
      this.clear();
      void this.navigation.navigateToHome();
    });
  }

  /** All bets of a kiosk are its own: the next customer could cash out what the last one has scanned. */
  private leaveWithCustomer(): void {
    merge(fromEvent(window, 'pointerdown'), fromEvent(window, 'scroll'))
      .pipe(
        startWith(undefined),
        switchMap(() => timer(KIOSK_PATIENCE)),
        filter(() => this.user.isLoggedInAsTerminal()),
        takeUntilDestroyed(),
      )
      .subscribe(() => void this.navigation.navigateToHome());
  }
}
