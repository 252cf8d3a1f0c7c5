import { Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { BehaviorSubject, fromEvent } from 'rxjs';
import { phoneBridge } from '../phone-bridge/phone-bridge';

const MOBILE_USER_AGENTS = /Android|webOS|iPhone|iPad|iPod|BlackBerry|Windows Phone/i;
const INSTALLED_DISPLAY_MODES = ['fullscreen', 'standalone', 'minimal-ui'];

/** Where the page runs. The class-level checks look anew at every call and work before the app exists. */
@Injectable({ providedIn: 'root' })
export class MobileGuardService {
  isMobile = MobileGuardService.isMobile();
  readonly isMobileApp = MobileGuardService.isMobileApp();

  /** The header shows the account balance only while this is true. */
  readonly accountBalanceVisibility$ = new BehaviorSubject(true);

  constructor() {
    fromEvent(window, 'resize')
      .pipe(takeUntilDestroyed())
      .subscribe(() => (this.isMobile = MobileGuardService.isMobile()));
  }

  setAccountBalanceVisibility(visible: boolean): void {
    this.accountBalanceVisibility$.next(visible);
  }

  static isMobile(): boolean {
    return MOBILE_USER_AGENTS.test(navigator.userAgent) || MobileGuardService.isMobileApp();
  }

  static isMobileApp(): boolean {
    return phoneBridge() !== undefined;
  }

  static isMobileAppIOS(): boolean {
    return phoneBridge()?.device?.platform === 'iOS';
  }

  static isIOS(): boolean {
    const namesDevice = /iPad|iPhone|iPod/.test(navigator.userAgent);
    // Old Windows phones name an iPhone too.
    return (namesDevice && !('MSStream' in window)) || MobileGuardService.isSafari();
  }

  static isAndroid(): boolean {
    return navigator.userAgent.includes('Android');
  }

  /** Chrome and Android browsers name Safari too, but after their own name. */
  static isSafari(): boolean {
    return /^((?!chrome|android).)*safari/i.test(navigator.userAgent);
  }

  /** Whether the page runs as an installed web app. */
  static isPWA(): boolean {
    return INSTALLED_DISPLAY_MODES.some((mode) => window.matchMedia(`(display-mode: ${mode})`).matches);
  }
}
