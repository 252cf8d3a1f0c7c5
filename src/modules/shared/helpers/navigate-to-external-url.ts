import { phoneBridge } from '../phone-bridge/phone-bridge';

/** Opens an address outside the app: in the phone's own browser, or in a new window of this one. */
export function navigateToExternalUrl(address: string): void {
  const inAppBrowser = phoneBridge()?.inAppBrowser;
  if (inAppBrowser) {
    inAppBrowser.open(address, '_system');
  } else {
    window.open(address, '_blank', 'noopener');
  }
}
