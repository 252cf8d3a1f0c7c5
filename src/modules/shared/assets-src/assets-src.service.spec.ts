/*
 * Resolves paths against a made-up edition and compares the full addresses, one case a row:
 * deployment, app, folder override, path and expected address.
 */
import { TestBed } from '@angular/core/testing';
import { AppKind, config, environment } from '@environments';
import { EnvironmentHelper } from '@environments/environment-helper';
import { AssetsSrcService } from './assets-src.service';

describe('AssetsSrcService', () => {
  // The phone app gets the production server even in the test deployment, since its name has both
  // "mobile" and "app". The leading slash makes no difference in either branch, and a complete
  // address comes back unchanged.
  it.each<[string, AppKind, string, string, string]>([
    ['production', 'web', '', '/img/logo.png', 'https://static.example/web/img/logo.png'],
    ['production', 'web', '', 'img/logo.png', 'https://static.example/web/img/logo.png'],
    ['test', 'mobile-android-app', '', 'img/a.svg', 'https://static.example/phone/img/a.svg'],
    ['test', 'web', '', 'img/a.svg', 'https://dev.example/web/img/a.svg'],
    ['test', 'web', '', '/img/a.svg', 'https://dev.example/web/img/a.svg'],
    ['test', 'web', 'other', 'img/a.svg', 'https://dev.example/other/img/a.svg'],
    ['test', 'web', '', 'https://elsewhere.example/a.svg', 'https://elsewhere.example/a.svg'],
  ])('deployment %s, app %s%s: %s → %s', (name, app, overrideAssetsSrcAppName, path, address) => {
    const edition = {
      config: { ...config, app, customEnvironment: { overrideAssetsSrcAppName } },
      environment: { ...environment, name, devAssetsUrl: 'https://dev.example' },
      // Ends with a slash, so the service must drop the one that a path begins with.
      resolveAssetSrcProdApi: () => `https://static.example/${app.includes('mobile') ? 'phone' : 'web'}/`,
    };
    TestBed.configureTestingModule({ providers: [{ provide: EnvironmentHelper, useValue: edition }] });
    expect(TestBed.inject(AssetsSrcService).resolve(path)).toBe(address);
  });
});
