import { Injectable } from '@angular/core';
import { phoneBridge } from '../phone-bridge/phone-bridge';
import { MobileGuardService } from './mobile-guard.service';
import { UserMediaService } from './user-media.service';

/** The cameras as the phone app reaches them: Android asks its user before the page can. */
@Injectable({ providedIn: 'root' })
export class QrScannerCameraService extends UserMediaService {
  /** Without this no page in the phone app reaches a camera of Android. */
  async askForCamera(): Promise<void> {
    if (MobileGuardService.isMobileApp() && !MobileGuardService.isMobileAppIOS()) {
      await this.getNativePermissions({ video: true });
    }
  }

  /** Fails when the user refuses one of the permissions, or outside the phone app. */
  async getNativePermissions({ video, audio }: { video?: boolean; audio?: boolean }): Promise<void> {
    const permissions = phoneBridge()?.permissions;
    for (const device of [video && 'camera', audio && 'microphone'] as const) {
      if (device && !(await permissions?.request(device))) {
        throw new Error('request android permission reject');
      }
    }
  }
}
