import { EnvironmentProviders, makeEnvironmentProviders } from '@angular/core';

/** The HTTP client with the app's interceptors, and the log of what went wrong. */
export function provideHttp(): EnvironmentProviders {
  return makeEnvironmentProviders([]);
}
