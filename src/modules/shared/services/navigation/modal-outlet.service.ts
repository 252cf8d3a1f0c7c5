import { ErrorHandler, inject, Injectable } from '@angular/core';
import { NavigationExtras, Params, Router } from '@angular/router';
import { hasDialog, isPageCovered } from './has-dialog';
import { navigationAnswer } from './navigation-answer';
import { WITHOUT_SIGN_IN_REASON } from './sign-in-address';

/** A dialog's route: its path, or its segments and matrix parameters as the router takes them. */
export type ModalRoute = string | readonly unknown[];
export type ModalExtras = Omit<NavigationExtras, 'relativeTo'>;

/**
 * Opens and closes dialogs: every dialog is a route of the outlet "modal", which nothing else navigates.
 * The page below stays, and so does its query, to which that of the dialog is added, until the dialog closes.
 * An answer is false when the navigation came to nothing; none rejects.
 */
@Injectable({ providedIn: 'root' })
export class ModalOutletService {
  private readonly router = inject(Router);
  private readonly errorHandler = inject(ErrorHandler);
  /** Counts the calls in two steps: of two at once, the second has the last word. */
  private lastCall = 0;
  /**
   * Takes away what the open dialogs have added to the page's query. Nobody has counted for a page that was loaded with
   * its dialog, but only a dialog asks for a sign-in.
   */
  private withoutDialogQuery: Params = WITHOUT_SIGN_IN_REASON;

  /** Whether the user sees a dialog, be it the app's own or one of the web-components bundle. */
  isOpen(): boolean {
    return hasDialog(this.router.parseUrl(this.router.url));
  }

  /** The same without the bar that offers an update: whether the user has something to close before the page. */
  isPageCovered(): boolean {
    return isPageCovered(this.router.parseUrl(this.router.url));
  }

  open(route: ModalRoute, extras?: ModalExtras): Promise<boolean> {
    const { queryParams } = this.router.parseUrl(this.router.url);
    const added = Object.keys(extras?.queryParams ?? {}).filter((name) => !(name in queryParams));
    this.withoutDialogQuery = {
      ...(this.isOpen() ? this.withoutDialogQuery : WITHOUT_SIGN_IN_REASON),
      ...Object.fromEntries(added.map((name) => [name, null])),
    };
    return this.navigate(typeof route === 'string' ? route.split('/') : route, extras);
  }

  /** The dialog's entry of the browser's history becomes the page's, so the back button doesn't open it again. */
  close(extras?: ModalExtras): Promise<boolean> {
    const queryParams = { ...(this.isOpen() && this.withoutDialogQuery), ...extras?.queryParams };
    return this.navigate(null, { replaceUrl: true, ...extras, queryParams });
  }

  /** Leaves whatever dialog is open, waits until it is gone, and opens the new one in its place. */
  replace(route: ModalRoute, extras?: ModalExtras, closingExtras?: ModalExtras): Promise<boolean> {
    const replaceUrl = this.isOpen();
    return this.closeFirst(() => this.open(route, { replaceUrl, ...extras }), closingExtras);
  }

  /** Leaves whatever dialog is open, waits until it is gone, and goes on, unless the user is on another way by then. */
  async closeFirst(goOn: () => Promise<boolean>, closingExtras?: ModalExtras): Promise<boolean> {
    const call = ++this.lastCall;
    await this.close(closingExtras);
    const isOvertaken = call !== this.lastCall || this.router.currentNavigation() !== null;
    return isOvertaken ? false : goOn();
  }

  private navigate(modal: readonly unknown[] | null, extras?: ModalExtras): Promise<boolean> {
    const navigation = this.router.navigate([{ outlets: { modal } }], { queryParamsHandling: 'merge', ...extras });
    return navigationAnswer(navigation, this.errorHandler);
  }
}
