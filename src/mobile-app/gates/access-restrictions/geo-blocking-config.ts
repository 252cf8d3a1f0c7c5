import { InjectionToken } from '@angular/core';
import { AreaCollection } from './is-inside-area';

/** Where the app may be used. */
export interface GeoBlockingConfig {
  /** An empty list allows every place. */
  readonly allow: readonly AreaCollection[];
  /** Whether the app opens when the position cannot be had. */
  readonly allowIfDeny: boolean;
  /** Milliseconds between two looks at the position. */
  readonly checkLocationInterval: number;
}

export const GEO_BLOCKING_CONFIG = new InjectionToken<GeoBlockingConfig>('GeoBlockingConfig', {
  factory: () => ({ allow: [], allowIfDeny: true, checkLocationInterval: 0 }),
});
