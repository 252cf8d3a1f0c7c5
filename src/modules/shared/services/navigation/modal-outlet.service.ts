import { ErrorHandler, inject, Injectable } from '@angular/core';
import { NavigationExtras, Router } from '@angular/router';
import { navigationAnswer } from './navigation-answer';

/** A dialog's route: its path, or its segments and matrix parameters as the router takes them. */
export type ModalRoute = string | readonly unknown[];
export type ModalExtras = Omit<NavigationExtras, 'relativeTo'>;

/**
 * Opens and closes dialogs: every dialog is a route of the outlet "modal", which nothing else navigates.
 * The page below stays. An answer is false when the navigation came to nothing; none rejects.
 */
@Injectable({ providedIn: 'root' })
export class ModalOutletService {
  private readonly router = inject(Router);
  private readonly errorHandler = inject(ErrorHandler);

  open(route: ModalRoute, extras?: ModalExtras): Promise<boolean> {
    return this.navigate(typeof route === 'string' ? route.split('/') : route, extras);
  }

  close(extras?: ModalExtras): Promise<boolean> {
    return this.navigate(null, extras);
  }

  /** Leaves whatever dialog is open, waits until it is gone, and opens the new one. */
  async replace(route: ModalRoute, extras?: ModalExtras, closingExtras?: ModalExtras): Promise<boolean> {
    await this.close(closingExtras);
    return this.open(route, extras);
  }

  private navigate(modal: readonly unknown[] | null, extras?: ModalExtras): Promise<boolean> {
    return navigationAnswer(this.router.navigate([{ outlets: { modal } }], extras), this.errorHandler);
  }
}
