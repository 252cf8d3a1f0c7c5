import type { AppConfig } from '@environments';
import { otherOrigin } from './other-origin';
import { Origin, phoneBrowser } from './phone-browser';

/** The site for desk computers. */
export function web(origin: Origin): AppConfig {
  const { environment, config } = phoneBrowser(origin);
  return {
    environment: {
      ...environment,
      appendAlternateLinkPointsToMobilePageOnNavigationEnd: true,
      web: { blockVirtualSportsForGuests: true },
      baseUrl: { web: `${origin}/`, mobile: `${otherOrigin(origin)}/` },
    },
    config: { ...config, app: 'web' },
  };
}

/** The account bar at the top of pages that aren't the app's. They scroll as they like. */
export function authBar(origin: Origin): AppConfig {
  const { environment, config } = web(origin);
  return {
    environment: { ...environment, autoScroll: false },
    config: { ...config, app: 'authorization-bar', createServiceWorker: false },
  };
}
