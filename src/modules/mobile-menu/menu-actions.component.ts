/*
 * Passes the presses of the row on to the services that do the work: pages, betslip, chat, home
 * screen or app store. My account and the download page go through closeDialogAndOpen, while the
 * inbox and the deposit page are opened without closing a dialog here. The signals only tell the
 * template what to show, and no method waits for a result.
 */
import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { EnvironmentHelper } from '@environments/environment-helper';
import { OpenMyBetsService } from '@modules/betslip-my-bets/panel/open-my-bets.service';
import { LiveAgentService } from '@modules/help-page/live-agent.service';
import { InboxService } from '@modules/inbox/inbox.service';
import { injectOpenSearch } from '@modules/mobile-top/open-search';
import { PwaService } from '@modules/pwa/pwa.service';
import { MobileGuardService } from '@modules/shared/device/mobile-guard.service';
import { navigateToExternalUrl } from '@modules/shared/helpers/navigate-to-external-url';
import { getAppStoreUrl } from '@modules/shared/helpers/store-address';
import { ModalOutletService } from '@modules/shared/services/navigation/modal-outlet.service';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { UserQueries } from '@modules/shared/user/user-queries';

/** What the side menu does at once, in one row. */
@Component({
  selector: 'menu-actions',
  templateUrl: './menu-actions.component.html',
  styleUrl: './menu-actions.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MenuActionsComponent {
  private readonly router = inject(Router);
  private readonly user = inject(UserQueries);
  private readonly navigation = inject(NavigationService);
  private readonly modalOutlet = inject(ModalOutletService);
  private readonly myBets = inject(OpenMyBetsService);
  private readonly liveAgent = inject(LiveAgentService);
  private readonly pwa = inject(PwaService);
  private readonly edition = inject(EnvironmentHelper);

  readonly isIOS = input(false);
  readonly entryUsed = output<void>();

  protected readonly isMobileApp = inject(MobileGuardService).isMobileApp;
  /**
   * Undefined until the first value arrives, as are the two stream signals below.
   */
  protected readonly isLoggedIn = toSignal(this.user.isLoggedIn);
  protected readonly inboxMessageUnread = toSignal(inject(InboxService).getInboxUnreadMessages());
  protected readonly chatLinkVisible = toSignal(this.liveAgent.isVisible$);

  /**
   * Runs while the component is being created, when Angular allows inject; a call made only at the
   * press would be outside that context.
   */
  protected readonly searchClick = injectOpenSearch();

  protected navigateToDeposit(): void {
    void this.navigation.navigateToDeposit();
  }

  protected navigateToMyAccount(): void {
    this.closeDialogAndOpen('/br/configurações');
  }

  protected navigateToInbox(): void {
    void this.router.navigateByUrl('/br/configurações/caixa de entrada');
  }

  protected navigateToDownloadApp(): void {
    this.closeDialogAndOpen('/br/download-app-dispositivos-moveis');
  }

  protected openInAppStore(): void {
    // The store address depends on the edition, which is why EnvironmentHelper is passed along.
    navigateToExternalUrl(getAppStoreUrl(this.edition));
  }

  protected openChat(): void {
    this.liveAgent.openChatWidget();
  }

  protected addToHomeScreen(): void {
    this.pwa.addToHomeScreen();
  }

  protected showBetslipMyBets(): void {
    this.myBets.showBetslipMyBets();
  }

  private closeDialogAndOpen(address: string): void {
    // The navigation is handed over as a function, so closeFirst can run it at its own time; a
    // direct call would start it before the closing.
    void this.modalOutlet.closeFirst(() => this.router.navigateByUrl(address));
  }
}
