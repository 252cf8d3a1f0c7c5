/*
 * Gathers what the profile menu shows: the wallet, the unread messages and the state of the
 * registration, each turned from a stream into a signal for the template. Whether the menu is open
 * is not held here: the header service tells it, and closing is a request through that service's
 * `closeMenu$`. The scroll flags are fed by `onScroll`.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { RouterLink, RouterLinkActive } from '@angular/router';
import { OpenMyBetsService } from '@modules/betslip-my-bets/panel/open-my-bets.service';
import { InboxService } from '@modules/inbox/inbox.service';
import { MobileTopService } from '@modules/main-site-container/mobile-top.service';
import { ScrollEnds } from '@modules/shared/directives/scroll-ends';
import { ScrollMaximumDirective } from '@modules/shared/directives/scroll-maximum.directive';
import { RgLicenseType } from '@modules/shared/models/user-info';
import { ModalOutletService } from '@modules/shared/services/navigation/modal-outlet.service';
import { NavigationZvkService } from '@modules/shared/services/navigation/navigation-zvk.service';
import { UserQueries } from '@modules/shared/user/user-queries';
import { MenuEntryComponent } from './menu-entry.component';
import { describeWallet } from './wallet-lines';

/** The signed-in user's own menu, under the user button of the header: the money, and the way to all account pages. */
@Component({
  selector: 'mobile-profile-menu',
  imports: [MenuEntryComponent, RouterLink, RouterLinkActive, ScrollMaximumDirective],
  templateUrl: './mobile-profile-menu.component.html',
  styleUrl: './mobile-profile-menu.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MobileProfileMenuComponent {
  private readonly user = inject(UserQueries);
  private readonly header = inject(MobileTopService);
  private readonly modalOutlet = inject(ModalOutletService);
  private readonly zvkNavigation = inject(NavigationZvkService);
  protected readonly myBets = inject(OpenMyBetsService);

  protected readonly isVisible = toSignal(this.header.profileMenuVisible$);
  /**
   * Both ends count as reached until `onScroll` reports otherwise.
   */
  protected readonly maxScrollTop = signal(true);
  protected readonly maxScrollBottom = signal(true);

  protected readonly isUserAccountFullRegistered = toSignal(this.user.isUserAccountFullRegistered());
  private readonly isUserRegisteredViaAuthologic = toSignal(this.user.isUserRegisteredViaAuthologic());
  protected readonly messagesUnreadCount = toSignal(inject(InboxService).getInboxUnreadMessages());

  private readonly balance = toSignal(this.user.balanceSource);
  /**
   * False until the licence is known, so the wallet first appears in its general form and is
   * computed again if UKGC applies.
   */
  private readonly isUkgc = toSignal(this.user.checkUserLicenseType(RgLicenseType.UKGC), {
    initialValue: false,
  });
  protected readonly wallet = computed(() => {
    // Before the first balance there is nothing to describe, and the empty value is passed on in
    // place of lines.
    const balance = this.balance();
    return balance && describeWallet(balance, this.isUkgc());
  });

  protected closeMenu(): void {
    this.header.closeMenu$.next();
  }

  protected onScroll({ maxTop, maxBottom }: ScrollEnds): void {
    this.maxScrollTop.set(maxTop);
    this.maxScrollBottom.set(maxBottom);
  }

  protected navigateToCompleteRegister(): void {
    this.closeMenu();
    // The way of the first registration decides where it is completed. While that is still
    // undefined, the ordinary registration opens.
    void (this.isUserRegisteredViaAuthologic()
      ? this.zvkNavigation.navigateToZVKAuthologicRegister()
      : this.zvkNavigation.navigateToZVKRegister());
  }

  /**
   * Opens the `logout` modal and no more: this method neither ends the session nor closes the
   * menu.
   */
  protected logOut(): void {
    void this.modalOutlet.open('logout');
  }
}
