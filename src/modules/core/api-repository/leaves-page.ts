import { NavigationStart, PRIMARY_OUTLET, Router } from '@angular/router';
import { filter, Observable } from 'rxjs';

/** Each time the user sets off for another page. A dialog that opens or closes isn't one, nor is a new query. */
export function leavesPage(router: Router): Observable<unknown> {
  const pageOf = (url: string) => router.parseUrl(url).root.children[PRIMARY_OUTLET]?.toString();
  return router.events.pipe(
    filter((event) => event instanceof NavigationStart && pageOf(event.url) !== pageOf(router.url)),
  );
}
