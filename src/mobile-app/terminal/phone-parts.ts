import { AppVersionModalService } from '@modules/app-version/app-version-modal.service';
import { VisibilityService } from '@modules/core/visibility/visibility.service';
import { QrScannerCameraService } from '@modules/shared/device/qr-scanner-camera.service';
import { UserMediaService } from '@modules/shared/device/user-media.service';
import { RedirectUrlService } from '@modules/shared/services/helpers/redirect-url.service';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { MobileTerminalAuthorizationService } from '@modules/user-manager/services/machines/mobile-terminal-authorization.service';
import { BackgroundReloadService } from '../host/background-reload.service';
import { MobileRedirectUrlService } from '../host/mobile-redirect-url.service';
import type { DeviceParts } from './load-device-parts';

/** A browser has no pause and resume, no window above the app, asks for the camera by itself, and installs no updates. */
export const phoneParts: DeviceParts = {
  providers: [
    { provide: AuthorizationService, useExisting: MobileTerminalAuthorizationService },
    { provide: VisibilityService, useExisting: BackgroundReloadService },
    { provide: RedirectUrlService, useExisting: MobileRedirectUrlService },
    { provide: UserMediaService, useExisting: QrScannerCameraService },
  ],
  services: [AppVersionModalService],
};
