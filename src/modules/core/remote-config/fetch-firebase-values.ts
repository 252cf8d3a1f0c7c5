/*
 * Fetches the values through Firebase and reduces each to a plain record of source and text, which
 * can be written as JSON.
 */
import { EnvironmentHelper } from '@environments/environment-helper';
import { fetchAndActivate, getAll, getRemoteConfig } from '@firebase/remote-config';
import { initFirebaseApp } from '../push/firebase-app';
import { RemoteConfigValues } from './remote-config-value';

const MINIMUM_FETCH_INTERVAL = 60_000;

export async function fetchFirebaseValues(
  helper: EnvironmentHelper,
  fetchTimeoutMillis: number,
): Promise<RemoteConfigValues> {
  const remoteConfig = getRemoteConfig(await initFirebaseApp(helper));
  // Set before the fetch, which reads its limits from here: within the minimum interval Firebase
  // answers from its stored values.
  remoteConfig.settings = {
    fetchTimeoutMillis,
    minimumFetchIntervalMillis: MINIMUM_FETCH_INTERVAL,
  };
  await fetchAndActivate(remoteConfig);
  const values = Object.entries(getAll(remoteConfig));
  return Object.fromEntries(
    values.map(([key, value]) => [key, { _source: value.getSource(), _value: value.asString() }]),
  );
}
