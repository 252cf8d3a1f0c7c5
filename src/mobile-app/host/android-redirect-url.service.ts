/*
 * Supplies the shared redirect handling with the browser events to follow on Android and with a
 * way to open an identity app.
 */
import { Injectable } from '@angular/core';
import type { InAppBrowserEventName } from '@modules/shared/phone-bridge/in-app-browser';
import { PhoneRedirectUrlService } from './phone-redirect-url.service';

@Injectable({ providedIn: 'root' })
export class AndroidRedirectUrlService extends PhoneRedirectUrlService {
  protected override readonly eventNames: readonly InAppBrowserEventName[] = [
    'beforeload',
    'loadstart',
    'loaderror',
    'customscheme',
    'exit',
  ];

  /**
   * Without an in-app browser this does nothing.
   */
  protected override openIdentityApp(url: string): void {
    this.inAppBrowser?.open(url, '_system', 'hidden=yes,location=no');
  }
}
