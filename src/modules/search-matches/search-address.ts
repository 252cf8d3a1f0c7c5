import { Location } from '@angular/common';
import { Router } from '@angular/router';

const PARAMETER = 'searchMatchesModal';

export function isSearchOpen(router: Router): boolean {
  return PARAMETER in router.parseUrl(router.url).queryParams;
}

/** The page stays as it is, and so does all else that its address holds. */
export function takeSearchFromAddress(router: Router): void {
  void router.navigate([], {
    queryParams: { [PARAMETER]: null },
    queryParamsHandling: 'merge',
    preserveFragment: true,
    replaceUrl: true,
  });
}

/** The same for the search that is open. It leaves no step behind that the back button would have to take. */
export function leaveSearch(router: Router, location: Location): void {
  if (isPageOneStepBack(router)) {
    location.back();
  } else {
    takeSearchFromAddress(router);
  }
}

/** Whether nothing has happened in the address since the search was opened. */
function isPageOneStepBack(router: Router): boolean {
  const opening = router.lastSuccessfulNavigation();
  const before = opening?.previousNavigation;
  const page = router.parseUrl(router.url);
  delete page.queryParams[PARAMETER];
  return (
    isSearchOpen(router) &&
    !router.currentNavigation() &&
    opening?.trigger === 'imperative' &&
    !opening.extras.replaceUrl &&
    !before?.extras.skipLocationChange &&
    before?.finalUrl?.toString() === page.toString()
  );
}
