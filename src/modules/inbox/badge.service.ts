import { Injectable } from '@angular/core';
import { phoneBridge } from '@modules/shared/phone-bridge/phone-bridge';

/** The number on the app's icon. */
@Injectable({ providedIn: 'root' })
export class BadgeService {
  setBadge(count: number): void {
    const pushMessages = phoneBridge()?.pushMessages;
    if (pushMessages) {
      pushMessages.setBadge(count).catch(ignore);
    } else if (count === 0) {
      this.clearBadge();
    } else if (hasAppBadge()) {
      navigator.setAppBadge(count).catch(ignore);
    }
  }

  clearBadge(): void {
    if (hasAppBadge()) {
      navigator.clearAppBadge().catch(ignore);
    }
  }
}

function hasAppBadge(): boolean {
  return 'setAppBadge' in navigator && !navigator.webdriver;
}

/** The number is an extra: a device may refuse it. */
function ignore(): void {
  // Nothing to do.
}
