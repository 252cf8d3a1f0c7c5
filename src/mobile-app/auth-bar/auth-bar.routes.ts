import { DOCUMENT, inject } from '@angular/core';
import { CanActivateFn, Router } from '@angular/router';
import { AppRoutes } from '@modules/shared/routing/app-route';
import { rootRoutes } from '../routing/root.routes';

/** Where the router stands while the bar is open. Dialogs open by themselves above any page, but not above "/". */
const BAR = 'barra';

/** The browser leaves for the app's pages, without the dialog from which they were opened. */
const loadPage: CanActivateFn = (_route, { url }) => {
  const router = inject(Router);
  const page = router.parseUrl(url);
  delete page.root.children['modal'];
  inject(DOCUMENT).location.assign(router.serializeUrl(page));
  return false;
};

/** The app's dialogs above a page that isn't the app's. Whoever is led home stays there. */
export const authBarRoutes: AppRoutes = [
  ...rootRoutes.filter(({ outlet }) => outlet === 'modal'),
  { path: '', pathMatch: 'full', redirectTo: BAR },
  { path: BAR, children: [] },
  { path: '**', canActivate: [loadPage], children: [] },
];
