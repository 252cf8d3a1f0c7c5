import { Injectable } from '@angular/core';
import { config, environment } from './index';
import { Config } from './config.model';
import { Environment } from './environment.model';

export type AppFamily = 'web' | 'mobile' | 'terminal';

/** The records of this edition, for everything that is injected; a test provides another edition. */
@Injectable({ providedIn: 'root' })
export class EnvironmentHelper {
  readonly environment: Environment = environment;
  readonly config: Config = config;

  getAppType(): AppFamily {
    switch (this.config.app) {
      case 'terminal':
      case 'terminal-top-display':
      case 'tv':
        return 'terminal';
      case 'mobile-web':
      case 'mobile-android-app':
      case 'mobile-android-app-google-play':
      case 'mobile-ios-app':
        return 'mobile';
      default:
        return 'web';
    }
  }

  /** The base of every content file, and the origin that content may come from. */
  resolveCmsApi(): string {
    return this.environment.gatewaysUrl.cmsApiUrls[this.getAppType()] ?? '';
  }

  resolveAssetSrcProdApi(): string {
    return this.environment.gatewaysUrl.assetSrcProdApiUrls[this.getAppType()] ?? '';
  }
}
