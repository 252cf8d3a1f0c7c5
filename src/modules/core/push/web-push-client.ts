import { inject, InjectionToken } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { hasFirebaseKeys } from './firebase-app';

/** Lets the outside service reach this browser with push messages. */
export interface WebPushClient {
  getToken(serviceWorkerRegistration: ServiceWorkerRegistration): Promise<string>;
  deleteToken(): Promise<unknown>;
}

/** That service in editions that have its keys. In the others nobody sends anything, and the token only names the browser. */
export const WEB_PUSH_CLIENT = new InjectionToken<WebPushClient>('web push messages', {
  factory: () => {
    const helper = inject(EnvironmentHelper);
    return hasFirebaseKeys(helper) ? firebaseClient(helper) : ownClient;
  },
});

function firebaseClient(helper: EnvironmentHelper): WebPushClient {
  const load = () => import('./firebase-messages');
  return {
    getToken: async (registration) => (await load()).getFirebaseToken(helper, registration),
    deleteToken: async () => (await load()).deleteFirebaseToken(helper),
  };
}

const OWN_TOKEN = 'push_token';

const ownClient: WebPushClient = {
  async getToken() {
    const token = localStorage.getItem(OWN_TOKEN) ?? crypto.randomUUID();
    localStorage.setItem(OWN_TOKEN, token);
    return token;
  },
  async deleteToken() {
    localStorage.removeItem(OWN_TOKEN);
  },
};
