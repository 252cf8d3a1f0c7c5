import { Injectable, inject } from '@angular/core';
import {
  ActivatedRouteSnapshot,
  CanActivate,
  Router,
  RouterStateSnapshot,
  UrlSegment,
  UrlSegmentGroup,
  UrlTree,
} from '@angular/router';
import { NavigateFromTypes } from '../enums/navigate-from-types.enum';
import { namesFirst } from './names-first';

/** The marker of a page's fragment, where the "#" before it has come escaped. */
const ESCAPED_FRAGMENT = new RegExp(`%23(${NavigateFromTypes.NAVIGATE_FROM_SINGLE_SPORTS_GROUP})/?`);

/** Stands on the old addresses of the sports sections: sends each to its present one, and never lets it open. */
@Injectable({ providedIn: 'root' })
export class RedirectGuard implements CanActivate {
  private readonly router = inject(Router);

  canActivate(route: ActivatedRouteSnapshot, state: RouterStateSnapshot): UrlTree {
    const address = this.router.parseUrl(state.url.replace(ESCAPED_FRAGMENT, '#$1'));
    const hasQuery = address.queryParamMap.keys.length > 0;
    if (!hasQuery && this.isConferenceView(route)) {
      return this.router.createUrlTree(['/br', 'ao vivo']);
    }
    const segments = address.root.children['primary']?.segments.map(({ path }) => path) ?? [];
    const own = segments.splice(-route.url.length);
    // With the ids left in it, the address of a multiple selection would be an old one again, without end.
    return this.withPath(address, [...segments, ...(hasQuery ? ['multiple--'] : namesFirst(own))]);
  }

  private isConferenceView({ url }: ActivatedRouteSnapshot): boolean {
    return url.length === 1 && url[0]?.path === 'conferência';
  }

  /** The same address with another page: dialog, query and fragment stay. */
  private withPath({ root, queryParams, fragment }: UrlTree, path: readonly string[]): UrlTree {
    const page = new UrlSegmentGroup(
      path.map((segment) => new UrlSegment(segment, {})),
      {},
    );
    return new UrlTree(new UrlSegmentGroup([], { ...root.children, primary: page }), queryParams, fragment);
  }
}
