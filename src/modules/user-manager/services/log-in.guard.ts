import { inject, Injectable } from '@angular/core';
import {
  ActivatedRouteSnapshot,
  CanActivate,
  CanActivateChild,
  GuardResult,
  Router,
  RouterStateSnapshot,
} from '@angular/router';
import { map, Observable } from 'rxjs';
import { UserQueries } from '@modules/shared/user/user-queries';

/** Keeps the sign-in dialog closed for a user who is signed in; it opens while that isn't known yet. */
@Injectable({ providedIn: 'root' })
export class LogInGuard implements CanActivate, CanActivateChild {
  private readonly user = inject(UserQueries);
  private readonly router = inject(Router);

  canActivate(_route: ActivatedRouteSnapshot, { url }: RouterStateSnapshot): Observable<GuardResult> {
    return this.user.isLoggedIn.pipe(map((signedIn) => !signedIn || this.findPage(url)));
  }

  canActivateChild(route: ActivatedRouteSnapshot, state: RouterStateSnapshot): Observable<GuardResult> {
    return this.canActivate(route, state);
  }

  /** The user stays on the page that is open. At the start there is none, so that below the dialog opens alone. */
  private findPage(address: string): GuardResult {
    if (this.router.navigated) {
      return false;
    }
    const page = this.router.parseUrl(address);
    delete page.root.children['modal'];
    return page;
  }
}
