import { inject } from '@angular/core';
import { ActivatedRoute, ParamMap, Router } from '@angular/router';
import { filter, Observable } from 'rxjs';
import { isPageCovered } from './has-dialog';

/**
 * For a field of a page: its query, now and after each change. A dialog that opens over the page may take the query out
 * of the address; the page keeps its own.
 */
export function queryOfPage(): Observable<ParamMap> {
  const router = inject(Router);
  return inject(ActivatedRoute).queryParamMap.pipe(
    filter((_query, index) => {
      const target = router.currentNavigation()?.finalUrl;
      return index === 0 || !target || !isPageCovered(target);
    }),
  );
}
