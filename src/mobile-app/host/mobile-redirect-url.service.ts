import { inject, Injectable } from '@angular/core';
import { MobileGuardService } from '@modules/shared/device/mobile-guard.service';
import { isWebAddress } from '@modules/shared/helpers/address';
import { RedirectUrlService } from '@modules/shared/services/helpers/redirect-url.service';
import { AndroidRedirectUrlService } from './android-redirect-url.service';
import { IosRedirectUrlService } from './ios-redirect-url.service';
import { PhoneRedirectUrlService } from './phone-redirect-url.service';

interface RedirectorSettings {
  readonly target?: string;
  readonly options?: string;
}

declare global {
  interface Window {
    /** Pages and elements that aren't the app's own open outside pages by it. */
    da3ExternalRedirector?: (url: string, settings?: RedirectorSettings) => void;
  }
}

/** In the phone app an outside page opens above the app; in a browser it takes the app's place. */
@Injectable({ providedIn: 'root' })
export class MobileRedirectUrlService extends RedirectUrlService {
  private readonly inPhoneApp = inject(MobileGuardService).isMobileApp;
  private readonly redirectUrlProvider = inject<PhoneRedirectUrlService>(
    MobileGuardService.isMobileAppIOS() ? IosRedirectUrlService : AndroidRedirectUrlService,
  );
  private redirectorInitialized = false;

  override initRedirector(): void {
    if (!this.redirectorInitialized) {
      this.redirectorInitialized = true;
      window.da3ExternalRedirector = (url, { target, options } = {}) =>
        this.open(url, target || '_blank', options || 'location=yes,beforeload=yes');
    }
  }

  override redirectUrl(address: string): void {
    this.open(address, '_blank', 'location=yes');
  }

  private open(address: string, target: string, options: string): void {
    if (this.inPhoneApp && isWebAddress(address)) {
      this.redirectUrlProvider.redirect(address, target, options);
    } else {
      super.redirectUrl(address);
    }
  }
}
