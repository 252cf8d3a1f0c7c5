/*
 * Registers two plugins with Angular's event manager, so that templates can bind to touch gestures
 * and to a special scroll event.
 */
import { EnvironmentProviders, makeEnvironmentProviders } from '@angular/core';
import { EVENT_MANAGER_PLUGINS } from '@angular/platform-browser';
import { AppGestureConfig } from './app-gesture-config';
import { ZoneFreeScrollEventPlugin } from './zone-free-scroll-event.plugin';

/** The events that templates may listen to besides the browser's own. */
export function provideHostEvents(): EnvironmentProviders {
  // With multi, they join Angular's own plugins instead of standing in for them.
  return makeEnvironmentProviders([
    { provide: EVENT_MANAGER_PLUGINS, useClass: ZoneFreeScrollEventPlugin, multi: true },
    { provide: EVENT_MANAGER_PLUGINS, useClass: AppGestureConfig, multi: true },
  ]);
}
