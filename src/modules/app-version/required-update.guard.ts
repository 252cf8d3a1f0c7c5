import { inject, Injectable } from '@angular/core';
import { ActivatedRouteSnapshot, CanDeactivate, RouterStateSnapshot } from '@angular/router';
import { AppVersionService } from './app-version.service';

/** Closes the ways out of an app that has to be updated first: the links of its page, and those that open the app. */
@Injectable({ providedIn: 'root' })
export class RequiredUpdateGuard implements CanDeactivate<unknown> {
  private readonly appVersion = inject(AppVersionService);

  canDeactivate(
    _page: unknown,
    _route: ActivatedRouteSnapshot,
    _from: RouterStateSnapshot,
    to: RouterStateSnapshot,
  ): boolean {
    return !this.appVersion.blockApp.value || this.appVersion.isUpdatePage(to.url);
  }
}
