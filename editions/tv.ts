import type { AppConfig } from '@environments';
import { classic } from './classic';
import { Origin } from './phone-browser';

/** The large screens of a shop, with the first generation of the offer. */
export function tv(origin: Origin): AppConfig {
  const { environment, config } = classic(origin);
  return {
    environment: { ...environment, topLiveEventsLimit: 10 },
    config: {
      ...config,
      app: 'tv',
      createServiceWorker: false,
      customEnvironment: { mobileOnStartupCSS: screenSheets(origin) },
    },
  };
}

/** The style sheets of every screen that is only looked at. */
export function screenSheets(origin: Origin): { readonly production: string[]; readonly development: string[] } {
  const sheets = [`${origin}/base.css`, `${origin}/tv.css`, `${origin}/theme-korvanocom.css`];
  return { production: sheets, development: sheets };
}
