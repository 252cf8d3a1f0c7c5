import { Provider, ProviderToken, Signal, Type } from '@angular/core';
import type { Config } from '@environments';
import type { AppRoutes } from '@modules/shared/routing/app-route';

/** What the app has in place of its usual parts. */
export interface DeviceParts {
  readonly providers: readonly Provider[];
  /** They work by themselves for as long as the app lives. */
  readonly services?: readonly ProviderToken<unknown>[];
  /** In place of all pages and dialogs. */
  readonly routes?: AppRoutes;
  /** Around every page. */
  readonly frame?: Type<{ readonly isDrawn: Signal<boolean> }>;
}

const PHONE_APPS: readonly Config['app'][] = ['mobile-android-app', 'mobile-android-app-google-play', 'mobile-ios-app'];

/** What only shops' machines and phone apps need: no browser loads it. */
export async function loadDeviceParts({ app }: Config): Promise<DeviceParts> {
  if (app === 'terminal') {
    return (await import('./machine-parts')).machineParts;
  }
  if (app === 'terminal-top-display') {
    return (await import('./display-parts')).displayParts;
  }
  if (app === 'tv') {
    return (await import('./tv-parts')).tvParts;
  }
  if (app === 'authorization-bar') {
    return (await import('../auth-bar/auth-bar-parts')).authBarParts;
  }
  if (PHONE_APPS.includes(app)) {
    return (await import('./phone-parts')).phoneParts;
  }
  return { providers: [] };
}
