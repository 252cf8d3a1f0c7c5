/*
 * Feeds the header of a terminal with a clock, the state of its user and the money paid in. Most
 * of the state arrives as streams and is kept in signals, from which the kind of user, the
 * deposited sum and the currency are derived. The methods pass clicks on to navigation, to modals
 * or to the deposit service, and hold no state of their own.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { EnvironmentHelper } from '@environments/environment-helper';
import { BreadcrumbComponent } from '@modules/breadcrumb/breadcrumb.component';
import { MoneyDepositService } from '@modules/cash-acceptor/money-deposit.service';
import { SearchMatchesComponent } from '@modules/search-matches/search-matches.component';
import { UserType } from '@modules/shared/enums/user-type.enum';
import { opensElsewhere } from '@modules/shared/helpers/opens-elsewhere';
import { StakePipe } from '@modules/shared/pipes/stake.pipe';
import { ModalOutletService } from '@modules/shared/services/navigation/modal-outlet.service';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { TerminalAuthorizationService } from '@modules/user-manager/services/machines/terminal-authorization.service';
import { format } from 'date-fns';
import { map, merge, timer } from 'rxjs';
import { injectOpenSearch } from './open-search';

const CLOCK_INTERVAL = 1000;

/** The header of a shop's machine: the time, the ways to search and to scan, and the money. */
@Component({
  selector: 'mobile-top',
  imports: [BreadcrumbComponent, SearchMatchesComponent, StakePipe, ZvkIconComponent],
  templateUrl: './machine-top.component.html',
  styleUrl: './machine-top.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MachineTopComponent {
  private readonly authorization = inject(TerminalAuthorizationService);
  private readonly deposit = inject(MoneyDepositService);
  private readonly navigation = inject(NavigationService);
  private readonly modalOutlet = inject(ModalOutletService);

  protected readonly brandName = inject(EnvironmentHelper).environment.brandName;
  /**
   * The helper calls inject, so it has to run in a field initializer or the constructor, not later
   * in a click handler.
   */
  protected readonly searchClick = injectOpenSearch();
  /**
   * A cold timer: time and date each subscribe and run one of their own, which toSignal ends with
   * the component. The first tick comes at once but asynchronously, so both are undefined for a
   * moment.
   */
  private readonly clock$ = timer(0, CLOCK_INTERVAL);
  protected readonly time = toSignal(this.clock$.pipe(map(() => format(new Date(), 'HH:mm'))));
  protected readonly date = toSignal(this.clock$.pipe(map(() => format(new Date(), 'dd/MM/yyyy'))));

  protected readonly canLogIn = toSignal(this.authorization.canShowLoginButton);
  protected readonly canLogOut = toSignal(this.authorization.canShowLogoutButton);
  /** It stays while the network is away, and with it the money. */
  private readonly userType = toSignal(
    merge(this.authorization.isLoggedIn, this.authorization.infoResponseSubject$).pipe(
      map(() => this.authorization.userType),
    ),
  );
  /**
   * While the kind of user is unknown, both this and isPlayer are false, so neither can be taken
   * as the opposite of the other.
   */
  protected readonly isKiosk = computed(() => this.userType() === UserType.terminal);
  protected readonly isPlayer = computed(() => this.userType() === UserType.player);
  /**
   * The login takes over when the first name is missing or empty.
   */
  protected readonly name = toSignal(
    this.authorization.infoResponseSubject$.pipe(map((info) => info?.first_name || info?.login)),
  );

  protected readonly balance = toSignal(this.authorization.balanceSource);
  /**
   * Only null or undefined lets deposited fall back on the machine's own count, so an available
   * sum of 0 is shown as 0. Without an available sum, a deposit of 50 with 20 unconfirmed gives
   * 30.
   */
  private readonly availableMoney = toSignal(this.deposit.availableMoney$);
  private readonly depositInfo = toSignal(this.deposit.depositInfo);
  protected readonly unconfirmed = computed(() => this.depositInfo()?.unconfirmedSum ?? 0);
  /** Until the operator has spoken, what the machine knows to be booked. */
  protected readonly deposited = computed(
    () => this.availableMoney() ?? (this.depositInfo()?.sum ?? 0) - this.unconfirmed(),
  );
  /** It takes some seconds, also after the page was loaded anew, and only one runs at a time. */
  protected readonly isWithdrawing = toSignal(this.deposit.isPayingOut$);
  /**
   * The deposit's currency goes before that of the balance. An empty text is passed over as well,
   * which ?? would not do.
   */
  protected readonly currency = computed(() => this.depositInfo()?.currency || this.balance()?.currency || '');

  /**
   * Clicks meant to open elsewhere, such as in a new tab, are left to the browser. For the others
   * the link's own navigation is stopped, so that the router can take over without a page load.
   */
  protected openHome(click: MouseEvent): void {
    if (!opensElsewhere(click)) {
      click.preventDefault();
      void this.navigation.navigateToHome();
    }
  }

  protected scan(): void {
    void this.modalOutlet.open('qrcode-scanner');
  }

  /**
   * The withdrawal is announced before it is started. The empty catch keeps a failed one from
   * surfacing as an unhandled rejection.
   */
  protected withdraw(): void {
    this.deposit.emitWithdraw();
    // What has gone wrong is shown already.
    this.deposit.withdraw().catch(() => undefined);
  }

  protected logIn(): void {
    void this.navigation.navigateToLogin();
  }

  protected logOut(): void {
    void this.modalOutlet.open('logout');
  }
}
