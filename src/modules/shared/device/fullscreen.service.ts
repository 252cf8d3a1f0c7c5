import { DOCUMENT, inject, Injectable } from '@angular/core';
import { Observable, switchMap } from 'rxjs';
import { phoneBridge } from '../phone-bridge/phone-bridge';
import { MobileGuardService } from './mobile-guard.service';
import { OrientationService } from './orientation.service';

/** Full screen for videos and panoramic views. An answer fails when the browser or the phone refuses a step. */
@Injectable({ providedIn: 'root' })
export class FullscreenService {
  private readonly document = inject(DOCUMENT);
  private readonly mobileGuard = inject(MobileGuardService);
  private readonly orientation = inject(OrientationService);

  /** Whether the device has both full screen and a lock for the orientation. */
  readonly isFullscreenLockAvailable$: Observable<boolean> = this.orientation.isLockAvailable$.pipe(
    switchMap(async (hasLock) => hasLock && (this.document.fullscreenEnabled || this.hasImmersiveScreen())),
  );

  toggleFullscreen(on: boolean): Promise<void> {
    return on ? this.goFullscreen() : this.exitFullscreen();
  }

  async goFullscreen(): Promise<void> {
    if (!this.mobileGuard.isMobileApp) {
      await this.document.body.requestFullscreen();
    } else if (await this.isAndroidFullscreenSupported()) {
      await phoneBridge()?.immersiveScreen?.immersiveMode();
    }
    await this.orientation.lockLandscape();
  }

  async exitFullscreen(): Promise<void> {
    if (!this.mobileGuard.isMobileApp && this.document.fullscreenElement) {
      await this.document.exitFullscreen();
    } else if (await this.isAndroidFullscreenSupported()) {
      await phoneBridge()?.immersiveScreen?.showSystemUI();
    }
    await this.orientation.lockPortrait();
  }

  /** A phone that can't tell has none. */
  private hasImmersiveScreen(): Promise<boolean> {
    return this.isAndroidFullscreenSupported().catch(() => false);
  }

  async isAndroidFullscreenSupported(): Promise<boolean> {
    const screen = phoneBridge()?.immersiveScreen;
    return !!screen && (await screen.isSupported()) && (await screen.isImmersiveModeSupported());
  }
}
