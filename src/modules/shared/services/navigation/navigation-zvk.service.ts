/*
 * Opens a dialog by navigating to the current page with a fragment such as "modal-register". The
 * methods for particular dialogs first have ModalOutletService close the dialog in the "modal"
 * outlet, then set the fragment. A navigation that fails answers false instead of rejecting.
 */
import { ErrorHandler, inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { BUNDLE_DIALOG_PREFIX } from './has-dialog';
import { ModalOutletService } from './modal-outlet.service';
import { navigationAnswer } from './navigation-answer';

/** Opens the dialogs of the web-components bundle, which watches the address for a fragment that names one. */
@Injectable({ providedIn: 'root' })
export class NavigationZvkService {
  private readonly router = inject(Router);
  private readonly modalOutlet = inject(ModalOutletService);
  private readonly errorHandler = inject(ErrorHandler);

  /** Whether a new user first chooses how to register. */
  private isAuthologicEnabled = false;

  setIsAuthologicEnabled(enabled: boolean): void {
    this.isAuthologicEnabled = enabled;
  }

  /**
   * "register" with "fromAuthologic" becomes "modal-register$fromAuthologic"; an empty argument
   * adds no "$". The query is kept, and by default the current history entry is replaced. Called
   * directly, this leaves a dialog of the outlet open.
   */
  navigateToZVKModal(name: string, argument?: string, replaceUrl = true): Promise<boolean> {
    const navigation = this.router.navigate([], {
      fragment: BUNDLE_DIALOG_PREFIX + (argument ? `${name}$${argument}` : name),
      queryParamsHandling: 'merge',
      replaceUrl,
    });
    return navigationAnswer(navigation, this.errorHandler);
  }

  navigateToZVKRegister(): Promise<boolean> {
    return this.isAuthologicEnabled ? this.navigateToZVKRegisterSelection() : this.closeAndOpen('register');
  }

  navigateToZVKAuthologicRegister(): Promise<boolean> {
    return this.closeAndOpen('register', 'fromAuthologic');
  }

  navigateToZVKRegisterSelection(): Promise<boolean> {
    return this.closeAndOpen('register-selection');
  }

  navigateToZVKPayAndPlayRegister(): Promise<boolean> {
    return this.closeAndOpen('pay-and-play-deposit');
  }

  navigateToZVKMissingUserData(): Promise<boolean> {
    return this.closeAndOpen('missing-user-data');
  }

  navigateToZVKRemindPassword(): Promise<boolean> {
    return this.closeAndOpen('remind-password');
  }

  /**
   * The fragment is set in a callback because closing is a navigation too, and two at once would
   * cancel each other. The answer is false if another navigation has taken over meanwhile.
   */
  private closeAndOpen(name: string, argument?: string): Promise<boolean> {
    return this.modalOutlet.closeFirst(() => this.navigateToZVKModal(name, argument));
  }
}
