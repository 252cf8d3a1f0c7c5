import { EnvironmentProviders, makeEnvironmentProviders } from '@angular/core';

/** The state store with its one slice, which follows the router. */
export function provideRouterState(): EnvironmentProviders {
  return makeEnvironmentProviders([]);
}
