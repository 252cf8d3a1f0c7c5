import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import {
  CanActivate,
  CanActivateChild,
  CanDeactivate,
  NavigationCancel,
  NavigationEnd,
  NavigationError,
  Router,
} from '@angular/router';
import { filter } from 'rxjs';

/** Keeps a question away while the user is on certain pages. It refuses nobody. */
@Injectable()
export abstract class VisitGuard implements CanActivate, CanActivateChild, CanDeactivate<unknown> {
  private isSuspended = false;
  /** As the last page that has opened wants it: a navigation that comes to nothing changes nothing. */
  private isSuspendedHere = false;

  constructor() {
    const router = inject(Router);
    let address = router.url;
    router.events
      .pipe(
        filter(
          (event) =>
            event instanceof NavigationEnd || event instanceof NavigationCancel || event instanceof NavigationError,
        ),
        takeUntilDestroyed(),
      )
      .subscribe((event) => {
        // A page that leads on while it opens has its navigation cancelled, but by then the address is its own.
        if (event instanceof NavigationEnd || router.url !== address) {
          this.isSuspendedHere = this.isSuspended;
          address = router.url;
        } else {
          this.change(this.isSuspendedHere);
        }
      });
  }

  canActivate(): boolean {
    this.change(true);
    return true;
  }

  canActivateChild(): boolean {
    return this.canActivate();
  }

  canDeactivate(): boolean {
    this.change(false);
    return true;
  }

  protected abstract suspend(): void;
  protected abstract unsuspend(): void;

  private change(isSuspended: boolean): void {
    if (isSuspended !== this.isSuspended) {
      this.isSuspended = isSuspended;
      if (isSuspended) {
        this.suspend();
      } else {
        this.unsuspend();
      }
    }
  }
}
