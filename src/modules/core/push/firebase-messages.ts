/*
 * Gets and deletes the token for push messages through Firebase, on the one app that
 * `initFirebaseApp` creates or finds again; a failure at either step rejects the returned promise.
 */
import { EnvironmentHelper } from '@environments/environment-helper';
import { deleteToken, getMessaging, getToken } from '@firebase/messaging';
import { initFirebaseApp } from './firebase-app';

export async function getFirebaseToken(
  helper: EnvironmentHelper,
  serviceWorkerRegistration: ServiceWorkerRegistration,
): Promise<string> {
  return getToken(getMessaging(await initFirebaseApp(helper)), { serviceWorkerRegistration });
}

export async function deleteFirebaseToken(helper: EnvironmentHelper): Promise<boolean> {
  return deleteToken(getMessaging(await initFirebaseApp(helper)));
}
