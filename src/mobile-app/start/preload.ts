import { config, environment } from '@environments';
import { cmsRoutesAddress } from '@modules/cms-route-container/cms-routes-address';
import { isHomePage } from '@modules/shared/helpers/is-home-page';
import { preload } from '@modules/shared/helpers/preload';
import { startUpSheets } from './start-up-styles';

// A small script of its own, which runs while the app is still on its way: what the app waits for comes beside it.

for (const address of startUpSheets()) {
  preload(address, { as: 'style' });
}

const cmsRoutes = cmsRoutesAddress({ environment, config });
if (cmsRoutes) {
  preload(cmsRoutes, { as: 'fetch', crossOrigin: 'anonymous' });
}

// The build names the files of these parts in the page.
if (!environment.api2Enabled) {
  preloadScripts('first-offer');
}
// No other visit begins with these.
if (isHomePage(location)) {
  if (!environment.cmsHeadlessApiEnabled) {
    preloadScripts('first-slides');
  }
  if (!environment.api2Enabled) {
    preloadScripts('first-list');
  }
}

function preloadScripts(rel: string): void {
  document.querySelectorAll<HTMLLinkElement>(`link[rel=${rel}]`).forEach((link) => (link.rel = 'modulepreload'));
}
