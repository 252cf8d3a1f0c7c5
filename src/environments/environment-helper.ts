import { Injectable } from '@angular/core';
import { AppFamily, appFamilyOf } from './app-family';
import { Config } from './config.model';
import { Environment } from './environment.model';
import { config, environment } from './index';

/** The records of this edition, for everything that is injected; a test provides another edition. */
@Injectable({ providedIn: 'root' })
export class EnvironmentHelper {
  readonly environment: Environment = environment;
  readonly config: Config = config;

  getAppType(): AppFamily {
    return appFamilyOf(this.config);
  }

  /** The base of every content file, and the origin that content may come from. */
  resolveCmsApi(): string {
    return this.environment.gatewaysUrl.cmsApiUrls[this.getAppType()] ?? '';
  }

  resolveAssetSrcProdApi(): string {
    return this.environment.gatewaysUrl.assetSrcProdApiUrls[this.getAppType()] ?? '';
  }
}
