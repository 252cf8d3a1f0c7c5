/*
 * Turns a picture's path into the address from which this deployment loads it.
 */
import { Injectable, inject } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { parseAddress } from '../helpers/address';

/** Where the app's own pictures lie: on the production server, or in the app's folder on the development server. */
@Injectable({ providedIn: 'root' })
export class AssetsSrcService {
  private readonly helper = inject(EnvironmentHelper);

  resolve(path: string): string {
    if (path.includes('://')) {
      return path;
    }
    const { config, environment } = this.helper;
    // Both words are needed: "mobile-android-app" is a phone app, "mobile-web" isn't.
    const isPhoneApp = config.app.includes('mobile') && config.app.includes('app');
    if (environment.name === 'production' || isPhoneApp) {
      return this.helper.resolveAssetSrcProdApi() + path.replace(/^\//, '');
    }
    // "img/a.svg" and "/img/a.svg" both end up with one slash after the folder.
    return `${environment.devAssetsUrl}/${this.developmentFolder()}${path.startsWith('/') ? '' : '/'}${path}`;
  }

  private developmentFolder(): string {
    const { config, environment } = this.helper;
    const appName = config.customEnvironment.overrideAssetsSrcAppName || config.app;
    const assetsHost = hostOf(this.helper.resolveAssetSrcProdApi());
    // An empty host has to be ruled out first, because every string includes the empty one and
    // "mobile-web" would then always become "mobile".
    return appName === 'mobile-web' && assetsHost !== '' && environment.devAssetsUrl.includes(assetsHost)
      ? 'mobile'
      : appName;
  }
}

function hostOf(address: string): string {
  return parseAddress(address)?.host ?? '';
}
