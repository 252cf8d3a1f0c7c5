import { Router } from '@angular/router';

/** The page stays as it is, and so does all else that its address holds. */
export function takeSearchFromAddress(router: Router): void {
  void router.navigate([], {
    queryParams: { searchMatchesModal: null },
    queryParamsHandling: 'merge',
    preserveFragment: true,
    replaceUrl: true,
  });
}
