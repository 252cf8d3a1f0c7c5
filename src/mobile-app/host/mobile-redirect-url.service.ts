/*
 * Sends web addresses to the redirect service of the phone's platform and leaves all others to the
 * base class. The global da3ExternalRedirector, which exists once initRedirector has run, and
 * redirectUrl both end in the private open, where that choice is made.
 */
import { inject, Injectable } from '@angular/core';
import { MobileGuardService } from '@modules/shared/device/mobile-guard.service';
import { isWebAddress } from '@modules/shared/helpers/address';
import { RedirectUrlService } from '@modules/shared/services/helpers/redirect-url.service';
import { AndroidRedirectUrlService } from './android-redirect-url.service';
import { IosRedirectUrlService } from './ios-redirect-url.service';
import { PhoneRedirectUrlService } from './phone-redirect-url.service';

/** In the phone app an outside page opens above the app. */
@Injectable({ providedIn: 'root' })
export class MobileRedirectUrlService extends RedirectUrlService {
  /**
   * Chosen once, at creation, so the other platform's service isn't created here.
   */
  private readonly redirectUrlProvider = inject<PhoneRedirectUrlService>(
    MobileGuardService.isMobileAppIOS() ? IosRedirectUrlService : AndroidRedirectUrlService,
  );

  override initRedirector(): void {
    window.da3ExternalRedirector = (url, { target, options } = {}) =>
      this.open(url, target || '_blank', options || 'location=yes,beforeload=yes');
  }

  override redirectUrl(address: string): void {
    this.open(address, '_blank', 'location=yes');
  }

  private open(address: string, target: string, options: string): void {
    if (isWebAddress(address)) {
      this.redirectUrlProvider.redirect(address, target, options);
    } else {
      // It must be super: this.redirectUrl would call open again with the same address, without
      // end.
      super.redirectUrl(address);
    }
  }
}
