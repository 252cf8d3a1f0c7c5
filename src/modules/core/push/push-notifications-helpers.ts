import { phoneBridge } from '@modules/shared/phone-bridge/phone-bridge';
import type { PushMessagesPlugin } from '@modules/shared/phone-bridge/push-messages';
import { first, fromEvent, Observable, of } from 'rxjs';

/** What the device offers to receive push messages. */
export const pushNotificationsHelpers = {
  isWebPushSupported(): boolean {
    return 'Notification' in window && 'serviceWorker' in navigator;
  },

  hasPhoneMessagingPlugin(): boolean {
    return !!phoneBridge()?.pushMessages;
  },

  getPhoneMessagingPlugin(): PushMessagesPlugin | undefined {
    return phoneBridge()?.pushMessages;
  },

  /** Emits once the user can be asked for permission: most browsers do it only right after a press. */
  whenPermissionCanBeAsked(): Observable<unknown> {
    const isPressNeeded =
      this.isWebPushSupported() && Notification.permission === 'default' && !navigator.userActivation?.isActive;
    return isPressNeeded ? fromEvent(document, 'click', { capture: true }).pipe(first()) : of(true);
  },

  /** At the first visit the worker takes the page over some time after the start. */
  async waitForServiceWorkerController(): Promise<void> {
    const { serviceWorker } = navigator;
    if (!serviceWorker.controller) {
      await new Promise((resolve) => serviceWorker.addEventListener('controllerchange', resolve, { once: true }));
    }
  },
};
