import type { FirebaseOptions } from '@environments';
import { EnvironmentHelper } from '@environments/environment-helper';
import type { FirebaseApp } from '@firebase/app';

/** The keys of the outside service that holds remote values and delivers push messages; empty in editions without. */
export function getFirebaseConfig({ config, environment }: EnvironmentHelper): FirebaseOptions {
  return environment.firebaseConfig[config.app === 'web' ? 'web' : 'mobile'];
}

export function hasFirebaseKeys(helper: EnvironmentHelper): boolean {
  return Object.keys(getFirebaseConfig(helper)).length > 0;
}

/** The one connection to that service. Its code loads with the first call. */
export async function initFirebaseApp(helper: EnvironmentHelper): Promise<FirebaseApp> {
  const { getApps, initializeApp } = await import('@firebase/app');
  return getApps()[0] ?? initializeApp(getFirebaseConfig(helper));
}
