import { phoneBridge } from '@modules/shared/phone-bridge/phone-bridge';
import type { PushMessagesPlugin } from '@modules/shared/phone-bridge/push-messages';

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

  /** At the first visit the worker takes the page over some time after the start. */
  async waitForServiceWorkerController(): Promise<void> {
    const { serviceWorker } = navigator;
    if (!serviceWorker.controller) {
      await new Promise((resolve) => serviceWorker.addEventListener('controllerchange', resolve, { once: true }));
    }
  },
};
