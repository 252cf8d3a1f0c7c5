import { inject } from '@angular/core';
import { RedirectFunction, Router } from '@angular/router';

/** For a route's `redirectTo`: another page of the app, with the query and the fragment of the address. */
export function leadTo(page: string): RedirectFunction {
  return ({ queryParams, fragment }) =>
    inject(Router).createUrlTree([page], { queryParams, fragment: fragment ?? undefined });
}
