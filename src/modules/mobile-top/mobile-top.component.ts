/*
 * Runs the page header: its two menus, the account buttons and the ways to home, payment and
 * login. A single signal holds which menu is open, and what the template shows of them is computed
 * from it. Each change goes through show, which then tells MobileTopService and sets classes on
 * the body, so that code outside the header can follow. Menus also close on Escape, on history
 * navigation, on a click on the veil, at the service's request and when the user is signed out.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DOCUMENT,
  ElementRef,
  inject,
  signal,
  viewChildren,
} from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { EnvironmentHelper } from '@environments/environment-helper';
import { MobileProfileMenuComponent } from '@modules/account-menu/mobile-profile-menu.component';
import { injectIsAppBlocked } from '@modules/app-version/app-blocked';
import { BreadcrumbComponent } from '@modules/breadcrumb/breadcrumb.component';
import { CodeFailedComponent } from '@modules/core/loading/code-failed.component';
import { LateCode } from '@modules/core/loading/late-code';
import { InboxWidgetComponent } from '@modules/inbox/inbox-widget.component';
import { MobileTopService } from '@modules/main-site-container/mobile-top.service';
import { MobileLeftMenuComponent } from '@modules/mobile-left-menu/mobile-left-menu.component';
import { MobileTopNavbarSportsApi2Component } from '@modules/mobile-top-navbar-sports/mobile-top-navbar-sports-api2.component';
import { ScenicViewHeaderButtonsComponent } from '@modules/scenic-view/scenic-view-header-buttons.component';
import { SearchMatchesComponent } from '@modules/search-matches/search-matches.component';
import { MobileGuardService } from '@modules/shared/device/mobile-guard.service';
import { focusNext, tabStops } from '@modules/shared/directives/keep-focus.directive';
import { ModalFragmentLinkDirective } from '@modules/shared/directives/modal-fragment-link.directive';
import { opensElsewhere } from '@modules/shared/helpers/opens-elsewhere';
import { NavigationZvkService } from '@modules/shared/services/navigation/navigation-zvk.service';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { FirstPageService } from '@modules/splash-loader/first-page.service';
import { UserQueries } from '@modules/shared/user/user-queries';
import { RegistrationBlockageService } from '@modules/user-manager/services/registration-blockage.service';
import { Store } from '@ngrx/store';
import { selectSubPage } from '@store/router.selector';
import { combineLatest, filter } from 'rxjs';
import { HeaderBalanceComponent } from './header-balance.component';
import { injectOpenSearch } from './open-search';

/**
 * These loaders belong to the module, so every instance of the header shares them, and a header
 * created anew uses the same objects.
 */
const menuCode = new LateCode(() => import('@modules/mobile-left-menu/mobile-left-menu.component'));
const profileMenuCode = new LateCode(() => import('@modules/account-menu/mobile-profile-menu.component'));
const inboxCode = new LateCode(() => import('@modules/inbox/inbox-widget.component'));
const scenicViewCode = new LateCode(() => import('@modules/scenic-view/scenic-view-header-buttons.component'));

/** The header of every page. It alone opens and closes its two menus, of which never more than one is open. */
@Component({
  selector: 'mobile-top',
  imports: [
    BreadcrumbComponent,
    CodeFailedComponent,
    HeaderBalanceComponent,
    InboxWidgetComponent,
    MobileLeftMenuComponent,
    MobileProfileMenuComponent,
    MobileTopNavbarSportsApi2Component,
    ModalFragmentLinkDirective,
    ScenicViewHeaderButtonsComponent,
    SearchMatchesComponent,
    ZvkIconComponent,
  ],
  templateUrl: './mobile-top.component.html',
  styleUrl: './mobile-top.component.scss',
  host: {
    '(click)': 'closeFromVeil($event)',
    '(document:keydown.escape)': 'closeByKey()',
    '(document:keydown.tab)': 'keepFocus($event, 1)',
    '(document:keydown.shift.tab)': 'keepFocus($event, -1)',
    '(window:popstate)': 'closeMenu()',
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MobileTopComponent {
  /**
   * Templates reach only members of the class, so the loaders are repeated here as fields.
   */
  protected readonly menuCode = menuCode;
  protected readonly profileMenuCode = profileMenuCode;
  protected readonly inboxCode = inboxCode;
  protected readonly scenicViewCode = scenicViewCode;

  private readonly navigation = inject(NavigationService);
  private readonly zvkNavigation = inject(NavigationZvkService);
  private readonly user = inject(UserQueries);
  private readonly mobileTopService = inject(MobileTopService);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef);
  private readonly document = inject(DOCUMENT);
  private readonly bodyClasses = this.document.body.classList;
  protected readonly environment = inject(EnvironmentHelper).environment;
  /**
   * Worked out once when the header is created. It needs a casino address in the environment and
   * is off in the iOS app.
   */
  private readonly withCasino = !!this.environment.urls.casino && !MobileGuardService.isMobileAppIOS();
  /** The bar at the top of other pages has the account alone, which is the right half. */
  protected readonly isWhole = inject(EnvironmentHelper).config.app !== 'authorization-bar';

  /** The buttons of the two menus. */
  private readonly openers = viewChildren<ElementRef<HTMLElement>>('opener');
  /**
   * One value instead of two flags rules out both menus being open at once. Write it through show
   * only, or the service and the body classes fall behind.
   */
  private readonly openMenu = signal<'menu' | 'profile' | undefined>(undefined);
  /**
   * The button of the open menu is found by its position: the first opener belongs to the main
   * menu, the last to the profile. Where a single opener is drawn, both positions give that one.
   * Reordering the openers in the template would send the focus to the wrong button.
   */
  protected readonly isMenuOpen = computed(() => this.openMenu() !== undefined);
  protected readonly menuVisible = computed(() => this.openMenu() === 'menu');
  protected readonly profileMenuVisible = computed(() => this.openMenu() === 'profile');

  /** The button of the open menu. */
  private readonly opener = computed(() =>
    this.isMenuOpen() ? this.openers().at(this.menuVisible() ? 0 : -1)?.nativeElement : undefined,
  );

  /**
   * This is the signal of the service, read without any subscription here.
   */
  protected readonly isFirstPageShown = inject(FirstPageService).isShown;
  protected readonly searchClick = injectOpenSearch();
  protected readonly isAppBlocked = injectIsAppBlocked();
  protected readonly subPage = inject(Store).selectSignal(selectSubPage);
  protected readonly isBalanceVisible = toSignal(inject(MobileGuardService).accountBalanceVisibility$);
  protected readonly registrationEnabled = toSignal(inject(RegistrationBlockageService).registrationEnabled$);
  protected readonly isPayAndPlayRegisterEnabled = toSignal(this.user.getIsPayAndPlayRegisterEnabled());
  /** Unknown until the first check has answered, which counts as signed out. */
  protected readonly isLoggedIn = toSignal(this.user.isLoggedIn);
  protected readonly userInfo = toSignal(this.user.infoResponseSubject$);

  constructor() {
    // Publishes the closed state at the start, and sets the casino class, which otherwise would
    // wait for the first use of a menu.
    this.checkBodyClasses();
    // Without an argument takeUntilDestroyed needs an injection context, so these subscriptions
    // have to be made in the constructor.
    this.mobileTopService.closeMenu$.pipe(takeUntilDestroyed()).subscribe(() => this.closeMenu());
    // Nothing runs until both streams have emitted once; after that, each new value of either
    // repeats the check.
    combineLatest([this.user.isLoggedIn, this.user.infoResponseSubject$])
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.user.checkIfBR());
    // The profile menu goes with its user, who may not have closed it.
    this.user.isLoggedIn
      .pipe(
        filter((isLoggedIn) => !isLoggedIn && this.profileMenuVisible()),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.closeMenu());
  }

  /**
   * With the profile menu open, menuVisible is false, so this call replaces 'profile' by 'menu' in
   * one step. A second call finds it true and closes the menu.
   */
  toggleMenu(): void {
    this.show(this.menuVisible() ? undefined : 'menu');
  }

  toggleProfileMenu(): void {
    this.show(this.profileMenuVisible() ? undefined : 'profile');
  }

  /**
   * May be called with no menu open: the signal stays as it is, and the closed state is merely
   * published again.
   */
  closeMenu(): void {
    this.show(undefined);
  }

  /**
   * An unknown login state leads to the login page, like being signed out. That branch closes
   * whichever menu was open, whereas the other one may leave the profile menu open.
   */
  profileClick(): void {
    if (this.isLoggedIn()) {
      this.toggleProfileMenu();
    } else {
      void this.navigation.navigateToLogin();
      this.closeMenu();
    }
  }

  /**
   * The menu is closed first, so it doesn't stay over the page that comes.
   */
  balanceClick(): void {
    this.closeMenu();
    void this.navigation.navigateToPayment();
  }

  navigateToHome(): void {
    this.closeMenu();
    void this.navigation.navigateToHome();
  }

  navigateToPayAndPlayRegister(): void {
    void this.zvkNavigation.navigateToZVKPayAndPlayRegister();
  }

  /** Links: who wants a new tab gets it from the browser. */
  protected openHere(click: MouseEvent, open: 'navigateToHome' | 'balanceClick'): void {
    if (!opensElsewhere(click)) {
      click.preventDefault();
      // The method is called by its name, which the parameter's type limits to two; the template
      // passes these names as texts, so a rename has to reach it too.
      this[open]();
    }
  }

  /** The keyboard goes on from where the menu was opened. */
  protected closeByKey(): void {
    // Read before closing, as the computed opener is undefined once no menu is open. Without an
    // open menu Escape does nothing here.
    const opener = this.opener();
    if (opener) {
      opener.focus();
      this.closeMenu();
    }
  }

  /** The keyboard goes round between an open menu and its button. */
  protected keepFocus(event: Event, step: 1 | -1): void {
    // Undefined while both menus are closed, and Tab then keeps its usual course.
    const opener = this.opener();
    if (opener) {
      // The button is put last, behind the stops of the active menu: three stops make a ring of
      // four. It has to be added by hand, since the query covers only what lies inside the menu.
      focusNext(event, [...tabStops(this.element.nativeElement.querySelector('.side-menu.is-active')), opener], step);
    }
  }

  /** What dims the page below an open menu is drawn by the `header` element itself. */
  protected closeFromVeil({ target }: Event): void {
    // Clicks bubble up to the host from everywhere in the header. Those on a button or a text have
    // that inner element as their target, so only a click on the header element itself closes the
    // menu.
    if (target instanceof Element && target.localName === 'header') {
      this.closeMenu();
    }
  }

  /**
   * The signal has to be set first, because checkBodyClasses reads the values computed from it and
   * would otherwise publish the previous state.
   */
  private show(menu: 'menu' | 'profile' | undefined): void {
    this.openMenu.set(menu);
    this.checkBodyClasses();
  }

  /**
   * Each call sends the whole state, changed or not, so subscribers may get the same value twice
   * in a row. The second argument of toggle sets or removes a class outright, which makes repeated
   * calls harmless.
   */
  private checkBodyClasses(): void {
    this.mobileTopService.menuVisible$.next(this.menuVisible());
    this.mobileTopService.profileMenuVisible$.next(this.profileMenuVisible());
    this.bodyClasses.toggle('mobile-menu', this.menuVisible());
    this.bodyClasses.toggle('mobile-menu-profile', this.profileMenuVisible());
    this.bodyClasses.toggle('header-casino-buttons', this.withCasino);
  }
}
