import { EnvironmentProviders, makeEnvironmentProviders } from '@angular/core';

/** The router with the app's route table and its way of writing addresses. */
export function provideRouting(): EnvironmentProviders {
  return makeEnvironmentProviders([]);
}
