import { EnvironmentProviders, makeEnvironmentProviders, Provider } from '@angular/core';
import { ToggleService } from '@modules/betslip/services/toggle.service';
import { VisibilityService } from '@modules/core/visibility/visibility.service';
import { MobileGuardService } from '@modules/shared/device/mobile-guard.service';
import { QrScannerCameraService } from '@modules/shared/device/qr-scanner-camera.service';
import { UserMediaService } from '@modules/shared/device/user-media.service';
import { RedirectUrlService } from '@modules/shared/services/helpers/redirect-url.service';
import { BackgroundReloadService } from './background-reload.service';
import { MobileBetslipToggleService } from './mobile-betslip-toggle.service';
import { MobileRedirectUrlService } from './mobile-redirect-url.service';

/** A browser has no pause and resume, no window above the app, and asks for the camera by itself. */
const phoneAppProviders: Provider[] = [
  { provide: VisibilityService, useExisting: BackgroundReloadService },
  { provide: RedirectUrlService, useExisting: MobileRedirectUrlService },
  { provide: UserMediaService, useExisting: QrScannerCameraService },
];

/** The services that stand in for those of the features, because the app runs on a phone. */
export function provideHostServices(): EnvironmentProviders {
  return makeEnvironmentProviders([
    { provide: ToggleService, useExisting: MobileBetslipToggleService },
    MobileGuardService.isMobileApp() ? phoneAppProviders : [],
  ]);
}
