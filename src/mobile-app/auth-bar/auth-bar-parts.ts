/*
 * Gathers what the account bar needs to run inside a foreign page.
 */
import { PlatformLocation } from '@angular/common';
import type { DeviceParts } from '../terminal/load-device-parts';
import { AuthBarFrameComponent } from './auth-bar-frame.component';
import { authBarRoutes } from './auth-bar.routes';
import { HiddenLocation } from './hidden-location';

/**
 * With `HiddenLocation` as `PlatformLocation`, the router's own steps leave that page's path
 * unchanged.
 */
export const authBarParts: DeviceParts = {
  providers: [{ provide: PlatformLocation, useClass: HiddenLocation }],
  routes: authBarRoutes,
  frame: AuthBarFrameComponent,
};
