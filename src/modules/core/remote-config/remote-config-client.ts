/*
 * Decides when the token is created where the remote values come from, and hides the choice behind
 * one function. Both ways deliver the same record for each key, and a failed fetch rejects the
 * promise.
 */
import { HttpClient } from '@angular/common/http';
import { inject, InjectionToken } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { firstValueFrom, map, timeout } from 'rxjs';
import { hasFirebaseKeys } from '../push/firebase-app';
import { RemoteConfigValues } from './remote-config-value';

const FETCH_TIMEOUT = 60_000;

/** Fetches all values that the operator has set. */
export type RemoteConfigClient = () => Promise<RemoteConfigValues>;

/** The outside service in editions that have its keys, else the operator's own file. */
export const REMOTE_CONFIG_CLIENT = new InjectionToken<RemoteConfigClient>('remote configuration', {
  factory: () => {
    const helper = inject(EnvironmentHelper);
    const http = inject(HttpClient);
    // The import runs only on a call, so editions without keys never load that module.
    return hasFirebaseKeys(helper)
      ? async () => (await import('./fetch-firebase-values')).fetchFirebaseValues(helper, FETCH_TIMEOUT)
      : () => fetchOwnValues(http, helper.environment.remoteConfigUrl);
  },
});

async function fetchOwnValues(http: HttpClient, url: string | undefined): Promise<RemoteConfigValues> {
  // In an async function this becomes a rejection, which callers handle like a failed request.
  if (!url) {
    throw new Error('This edition has no remote values.');
  }
  // Gives the file's plain texts the shape of the other source: {a: "x"} becomes {a: {_source:
  // "remote", _value: "x"}}.
  return firstValueFrom(
    http.get<Record<string, string>>(url).pipe(
      timeout(FETCH_TIMEOUT),
      map((texts) => Object.entries(texts).map(([key, text]) => [key, { _source: 'remote', _value: text }])),
      map(Object.fromEntries),
    ),
  );
}
