/*
 * Shows a header whose menu is open in one of several kinds or closed, with a single signal
 * holding that state. Opening, switching and closing go through two methods that set the signal
 * and then bring the classes on the document's body in line with it. The entries are computed from
 * the login state, the user's type, the device and the bets that can be cashed out, with the
 * editors' own entries added once they have loaded. `listSideMenuEntries` decides which of them
 * appear and in what order.
 */
import { ChangeDetectionStrategy, Component, computed, DestroyRef, DOCUMENT, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Router, RouterLink, RouterLinkActive } from '@angular/router';
import { EnvironmentHelper } from '@environments/environment-helper';
import { injectIsAppBlocked } from '@modules/app-version/app-blocked';
import { ChangeLanguageAppComponent } from '@modules/change-language-app/change-language-app.component';
import { MyBetsService } from '@modules/core/api/my-bets/my-bets.service';
import { InboxWidgetComponent } from '@modules/inbox/inbox-widget.component';
import { AssetsSrcDirective } from '@modules/shared/assets-src/assets-src.directive';
import { MobileGuardService } from '@modules/shared/device/mobile-guard.service';
import { UserType } from '@modules/shared/enums/user-type.enum';
import { CmsService } from '@modules/shared/services/cms/cms.service';
import { ModalOutletService } from '@modules/shared/services/navigation/modal-outlet.service';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { WITHOUT_SIGN_IN_REASON } from '@modules/shared/services/navigation/sign-in-address';
import { UserQueries } from '@modules/shared/user/user-queries';
import { catchError, map, of } from 'rxjs';
import { ContentMenuItem, readContentMenuItems } from './content-menu-items';
import { MenuAccountComponent } from './menu-account.component';
import { MenuActionsComponent } from './menu-actions.component';
import { MenuBalanceComponent } from './menu-balance.component';
import { listSideMenuEntries, SideMenuEntry } from './side-menu-entries';

/** A header of its own with a menu that slides in, for pages that place it. */
@Component({
  selector: 'mobile-menu',
  imports: [
    AssetsSrcDirective,
    ChangeLanguageAppComponent,
    InboxWidgetComponent,
    MenuAccountComponent,
    MenuActionsComponent,
    MenuBalanceComponent,
    RouterLink,
    RouterLinkActive,
  ],
  templateUrl: './mobile-menu.component.html',
  styleUrl: './mobile-menu.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MobileMenuComponent {
  private readonly router = inject(Router);
  private readonly navigation = inject(NavigationService);
  private readonly modalOutlet = inject(ModalOutletService);
  private readonly user = inject(UserQueries);
  /**
   * The body belongs to the whole document and outlives this component, so whatever is added here
   * has to be taken off again.
   */
  private readonly bodyClasses = inject(DOCUMENT).body.classList;
  protected readonly environment = inject(EnvironmentHelper).environment;
  private readonly config = inject(EnvironmentHelper).config;

  protected readonly isAppBlocked = injectIsAppBlocked();
  protected readonly isMobileApp = inject(MobileGuardService).isMobileApp;
  /** An Apple device for whose users the app is in the store. */
  protected readonly isIOS = MobileGuardService.isIOS() && !!this.environment.appStore[this.config.locale];
  protected readonly statisticsUrl = this.environment.mobileApp.statisticsUrl;
  protected readonly isLoggedIn = toSignal(this.user.isLoggedIn);

  /** The kind of the open menu; null while it is closed. */
  protected readonly menuVisible = signal<string | null>(null);

  private readonly earlyCashoutCount = toSignal(inject(MyBetsService).earlyCashoutCount$);
  private readonly userInfo = toSignal(this.user.infoResponseSubject$);
  /**
   * Starts as an empty list, so the built-in entries don't wait for the editors' file. The
   * `catchError` stands after the `map`, so a failure while reading the items ends in an empty
   * list just like a failed request.
   */
  private readonly contentEntries = toSignal(
    inject(CmsService)
      .getMenu()
      .pipe(
        map((file) => readContentMenuItems(file).map((item) => this.toEntry(item))),
        catchError(() => of([])),
      ),
    { initialValue: [] },
  );
  /**
   * Recomputed when one of the signals it reads changes, such as on login or when the editors'
   * entries arrive.
   */
  protected readonly entries = computed(() => {
    const isLoggedIn = !!this.isLoggedIn();
    // The streams' signals are undefined until their first value, which counts here as "no". A
    // merchant must also be logged in, so user data that is present without a login doesn't change
    // the menu.
    const reader = {
      isLoggedIn,
      isMerchant: isLoggedIn && this.userInfo()?.user_type === UserType.merchant,
      isMobileApp: this.isMobileApp,
      isIOS: this.isIOS,
      hasEarlyCashout: !!this.earlyCashoutCount(),
    };
    return listSideMenuEntries(reader, this.contentEntries());
  });

  constructor() {
    // Without this, a page left with the menu open would leave the next one with `disable-scroll`
    // on its body.
    inject(DestroyRef).onDestroy(() => this.closeMenu());
  }

  /**
   * From closed, "normal" opens the menu, "account" then switches it, and "account" once more
   * closes it. The signal has to be set before the classes are checked, since the check reads it.
   */
  toggleMenu(kind = 'normal'): void {
    this.menuVisible.update((open) => (open === kind ? null : kind));
    this.checkBodyClasses();
  }

  closeMenu(): void {
    this.menuVisible.set(null);
    this.checkBodyClasses();
  }

  protected logoClick(): void {
    this.closeMenu();
    void this.navigation.navigateToHome();
  }

  protected logIn(): void {
    // Closed first, so that the body's classes are gone before the dialog is opened.
    this.closeMenu();
    void this.modalOutlet.open('login-mobile', { queryParams: WITHOUT_SIGN_IN_REASON });
  }

  /** The page under the open menu stays where it is. */
  private checkBodyClasses(): void {
    for (const name of ['disable-scroll', 'mobile-menu']) {
      // The second argument states the wanted result, so repeated calls and a switch between kinds
      // don't flip the classes.
      this.bodyClasses.toggle(name, this.menuVisible() !== null);
    }
  }

  private toEntry({ icon, name, url }: ContentMenuItem): SideMenuEntry {
    // Parsed into a URL tree because a router link takes a plain string as path only: the question
    // mark in "/br/pre-jogos?leagues=5" would be encoded instead of starting the query.
    return { label: name, image: icon, link: this.router.parseUrl(url), isNeverActive: true };
  }
}
