import { TestBed } from '@angular/core/testing';
import { AppKind } from '@environments';
import { EnvironmentHelper } from '@environments/environment-helper';
import { getCmsAppType } from './app-type';
import { DeviceTypeService } from './device-type.service';
import { MobileGuardService } from './mobile-guard.service';

const desktopChrome = 'Mozilla/5.0 (X11; Linux x86_64) AppleWebKit/537.36 Chrome/140.0 Safari/537.36';
const androidChrome = 'Mozilla/5.0 (Linux; Android 15) AppleWebKit/537.36 Chrome/140.0 Mobile Safari/537.36';
const desktopSafari = 'Mozilla/5.0 (Macintosh; Intel Mac OS X) AppleWebKit/605.1 Version/18.0 Safari/605.1';

const editionOf = (app: AppKind, overrideCmsAppType?: string) => {
  const edition = new EnvironmentHelper();
  return Object.assign(edition, { config: { ...edition.config, app, customEnvironment: { overrideCmsAppType } } });
};

describe('the device', () => {
  afterEach(() => {
    vi.restoreAllMocks();
    vi.unstubAllGlobals();
    delete window.phoneBridge;
  });

  it.each<[string, AppKind, string, boolean, boolean]>([
    ['terminal', 'terminal', androidChrome, true, true],
    ['PWA', 'mobile-web', androidChrome, true, false],
    ['mobile-app', 'mobile-android-app', androidChrome, false, true],
    ['mobile', 'mobile-web', androidChrome, false, false],
    ['web', 'mobile-web', desktopChrome, false, false],
  ])('is "%s" for the edition %s, by the browser %s', (device, app, userAgent, installed, inPhoneApp) => {
    vi.spyOn(navigator, 'userAgent', 'get').mockReturnValue(userAgent);
    vi.stubGlobal('matchMedia', (query: string) => ({ matches: installed && query.includes('standalone') }));
    if (inPhoneApp) {
      window.phoneBridge = {};
    }
    TestBed.overrideProvider(EnvironmentHelper, { useValue: editionOf(app) });
    expect(TestBed.inject(DeviceTypeService).device).toBe(device);
  });

  it('is a Safari only when the browser names no other', () => {
    const userAgent = vi.spyOn(navigator, 'userAgent', 'get');
    const isSafari = (text: string) => {
      userAgent.mockReturnValue(text);
      return MobileGuardService.isSafari();
    };
    expect([desktopSafari, desktopChrome, androidChrome].map(isSafari)).toEqual([true, false, false]);
  });
});

it.each<[AppKind, string | undefined, string]>([
  ['mobile-ios-app', undefined, 'mobile'],
  ['tv', undefined, 'web'],
  ['terminal-top-display', undefined, 'terminal-top-display'],
  ['mobile-web', 'web', 'web'],
])('content for "%s" with the override %s is that of "%s"', (app, override, type) => {
  expect(getCmsAppType(editionOf(app, override).config)).toBe(type);
});
