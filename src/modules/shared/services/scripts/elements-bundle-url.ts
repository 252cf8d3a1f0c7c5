import type { AppConfig } from '@environments';
import { MobileGuardService } from '@modules/shared/device/mobile-guard.service';

/** Where the operator's own elements come from, which the app places but doesn't hold. */
export function elementsBundleUrl({ environment, config }: AppConfig): string | undefined {
  const platform = config.app.includes('mobile') ? 'mobile' : config.app;
  const key = MobileGuardService.isMobileApp() ? 'mobile-app' : platform;
  return config.elementsBundleUrls[config.brand]?.[key]?.[environment.production ? 'prod' : 'dev'];
}
