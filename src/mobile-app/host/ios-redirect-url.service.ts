/*
 * Opens outside pages on iOS by way of the base class, after escaping the pipes in the fragment.
 * When a page calls the identity app, the window opened for that is followed in the page's place.
 */
import { Injectable } from '@angular/core';
import type { InAppBrowserEventName } from '@modules/shared/phone-bridge/in-app-browser';
import { PhoneRedirectUrlService } from './phone-redirect-url.service';

@Injectable({ providedIn: 'root' })
export class IosRedirectUrlService extends PhoneRedirectUrlService {
  protected override readonly eventNames: readonly InAppBrowserEventName[] = [
    'beforeload',
    'loadstart',
    'loaderror',
    'message',
    'exit',
  ];

  override redirect(url: string, target: string, options: string): void {
    // From ?a=b|c#d|e comes ?a=b|c#d%7Ce: the match starts at the first #, so the query keeps its
    // pipe.
    const encodedUrl = url.replace(/#.*/, (fragment) => fragment.replaceAll('|', '%7C'));
    super.redirect(encodedUrl, target, options);
  }

  /** The window that the phone opens for the app is the one that ends the user's way. */
  protected override openIdentityApp(url: string): void {
    const browser = this.inAppBrowser?.open(url, '_system');
    // Following this window drops the listeners of the outside page's window; when none is
    // returned, that one stays followed.
    if (browser) {
      this.follow(browser);
    }
  }
}
