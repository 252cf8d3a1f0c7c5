import { inject } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { userApiAddresses } from './user-api-addresses';

/** Every address of the user API, for the edition of the calling injection context. */
export function userApiUrls(): typeof userApiAddresses {
  return below(inject(EnvironmentHelper).environment.gatewaysUrl.userApi, userApiAddresses);
}

interface Addresses {
  [key: string]: string | Addresses;
}

function below<T extends object>(base: string, addresses: T): T {
  const entries = Object.entries(addresses as Addresses);
  return Object.fromEntries(
    entries.map(([key, value]) => [key, typeof value === 'string' ? base + value : below(base, value)]),
  ) as T;
}
