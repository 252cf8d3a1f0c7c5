/*
 * Gathers what the menu's template needs to choose and mark its entries: the active section, the
 * user's state and country, the platform, and the features switched on remotely. Streams of the
 * injected services become signals, so the template updates under OnPush without subscriptions of
 * its own. Whether the menu is open is held by the header's service: this component reads it from
 * there and sends its wish to close back. The scroll position is the one state it writes itself.
 */
import { ChangeDetectionStrategy, Component, inject, Signal, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { RouterLink, RouterLinkActive } from '@angular/router';
import { EnvironmentHelper } from '@environments/environment-helper';
import { MenuEntryComponent } from '@modules/account-menu/menu-entry.component';
import { BetOnActionService } from '@modules/bet-on-action/bet-on-action.service';
import { RemoteConfigService } from '@modules/core/remote-config/remote-config.service';
import { CustomPageEventsService } from '@modules/custom-page/custom-page-events.service';
import { MobileTopService } from '@modules/main-site-container/mobile-top.service';
import { UserActivityControlComponent } from '@modules/session-timer/user-activity-control.component';
import { MobileGuardService } from '@modules/shared/device/mobile-guard.service';
import { ScrollEnds } from '@modules/shared/directives/scroll-ends';
import { ScrollMaximumDirective } from '@modules/shared/directives/scroll-maximum.directive';
import { RemoteConfigKey } from '@modules/shared/enums/remote-config-key.enum';
import { ModalOutletService } from '@modules/shared/services/navigation/modal-outlet.service';
import { LinkActiveService } from '@modules/shared/services/page/link-active.service';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { UserQueries } from '@modules/shared/user/user-queries';
import { map } from 'rxjs';
import { AppInstallEntryComponent } from './app-install-entry.component';
import { RateFormatSelectComponent } from './rate-format-select.component';

/** The app's sections and pages, under the menu button of the header. */
@Component({
  selector: 'mobile-left-menu',
  imports: [
    AppInstallEntryComponent,
    MenuEntryComponent,
    RateFormatSelectComponent,
    RouterLink,
    RouterLinkActive,
    ScrollMaximumDirective,
    UserActivityControlComponent,
    ZvkIconComponent,
  ],
  templateUrl: './mobile-left-menu.component.html',
  styleUrl: './mobile-left-menu.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MobileLeftMenuComponent {
  /**
   * The services come first because the fields below use them while the object is being built.
   */
  private readonly header = inject(MobileTopService);
  private readonly user = inject(UserQueries);
  private readonly modalOutlet = inject(ModalOutletService);
  private readonly remoteConfig = inject(RemoteConfigService);
  private readonly links = inject(LinkActiveService);
  private readonly environment = inject(EnvironmentHelper).environment;
  private readonly language = inject(EnvironmentHelper).config.locale;

  protected readonly menuVisible = toSignal(this.header.menuVisible$);
  /**
   * Before the first report of scrolling the list counts as standing at its top, with more below.
   */
  protected readonly maxScrollTop = signal(true);
  protected readonly maxScrollBottom = signal(false);

  protected readonly isIOS = MobileGuardService.isIOS();
  /**
   * Read once, like the platform above: a menu that already exists doesn't notice a later change.
   */
  protected readonly isMobileApp = inject(MobileGuardService).isMobileApp;
  protected readonly statisticsUrl = this.environment.mobileApp.statisticsUrl;
  /**
   * The language follows the base address directly, so that address has to end with a slash. With
   * the language "br" the result ends in "br/casino/".
   */
  protected readonly casinoUrl = `${this.environment.baseUrl.web}${this.language}/casino/`;
  protected readonly liveCasinoUrl = `${this.environment.baseUrl.web}${this.language}/live-casino/`;

  /**
   * Made without an initial value, these signals are undefined if their stream has not emitted
   * yet, so readers have to allow for that as well as for false.
   */
  protected readonly isSportsBettingLinkActive = toSignal(this.links.isSportsBettingLinkActive$);
  protected readonly isBetbuilderLinkActive = toSignal(this.links.isBetbuilderLinkActive$);
  protected readonly isLiveBettingLinkActive = toSignal(this.links.isLiveBettingLinkActive$);
  protected readonly isBOALinkActive = toSignal(this.links.isBOALinkActive$);
  protected readonly isPlayerBetsLinkActive = toSignal(this.links.isPlayerBetsLinkActive$);
  protected readonly isEsportLinkActive = toSignal(this.links.isEsportLinkActive$);

  protected readonly isLoggedIn = toSignal(this.user.isLoggedIn);
  /**
   * Undefined while there is no information about the user, as after a null response.
   */
  protected readonly firstName = toSignal(this.user.infoResponseSubject$.pipe(map((info) => info?.first_name)));
  protected readonly userFromUk = toSignal(this.user.userFromUk$);
  protected readonly userFromCA = toSignal(this.user.userFromCA$);

  protected readonly isBOAAvailable = toSignal(inject(BetOnActionService).isAvailable$);
  protected readonly customPageData = toSignal(inject(CustomPageEventsService).customPageData$);
  /**
   * `toSignal` needs an injection context, so the method is called from a field and not later from
   * a handler.
   */
  protected readonly isKRPointsEnabled = this.isFeatureEnabled(RemoteConfigKey.krPointsLPEnabled);
  /** No entry leads to the calendar yet. */
  protected readonly isChristmasCalendarEnabled = this.isFeatureEnabled(RemoteConfigKey.christmasCalendarLPEnabled);

  /**
   * Just sends the request; `menuVisible` changes when the header's service says so.
   */
  protected closeMenu(): void {
    this.header.closeMenu$.next();
  }

  protected logOut(): void {
    // The menu is asked to close before the dialog opens, so that it doesn't stay open behind it.
    this.closeMenu();
    void this.modalOutlet.open('logout');
  }

  /**
   * Both ends can be reached at once when the list is short enough to fit, so they are kept as two
   * flags.
   */
  protected onScroll({ maxTop, maxBottom }: ScrollEnds): void {
    this.maxScrollTop.set(maxTop);
    this.maxScrollBottom.set(maxBottom);
  }

  /** The operator switches a feature off with the text "false" and nothing else. */
  private isFeatureEnabled(key: RemoteConfigKey): Signal<boolean> {
    // A missing value, an empty one and "FALSE" all leave the feature on. The value is read anew
    // at each emission, so a configuration fetched later can still switch the feature off.
    const isEnabled$ = this.remoteConfig.fetchedAndActivated$.pipe(
      map(() => this.remoteConfig.getValue(key) !== 'false'),
    );
    // The source must emit during subscription, or creating the menu throws. In return the signal
    // has a boolean from the start, never undefined.
    return toSignal(isEnabled$, { requireSync: true });
  }
}
