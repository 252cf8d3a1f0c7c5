import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router } from '@angular/router';
import { ModalOutletService } from '@modules/shared/services/navigation/modal-outlet.service';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { delay, filter } from 'rxjs';

/**
 * A blocked terminal has its screen above every page. Another dialog can only take its place for a while, and a step back
 * in the browser's history doesn't free the terminal.
 */
export function keepBlockScreen(isBlocked: () => boolean): void {
  const router = inject(Router);
  const dialogs = inject(ModalOutletService);
  const navigation = inject(NavigationService);
  router.events
    .pipe(
      filter((event) => event instanceof NavigationEnd),
      // What closes one dialog to open the next goes on first.
      delay(0),
      filter(() => isBlocked() && !dialogs.isOpen() && !router.currentNavigation()),
      takeUntilDestroyed(),
    )
    .subscribe(() => void navigation.blockTerminal());
}
