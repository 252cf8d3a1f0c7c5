import { EnvironmentProviders, Provider } from '@angular/core';
import { phoneBrowser } from '@editions/phone-browser';
import { EnvironmentHelper } from '@environments/environment-helper';
import { provideHttp } from '@mobile-app/http/http.providers';
import type { Sandbox } from '@sandbox/start-sandbox';

/** The app's HTTP client, and an edition whose servers are those of the sandbox. */
export function provideSandbox({ address }: Sandbox, edition = phoneBrowser): (Provider | EnvironmentProviders)[] {
  return [
    provideHttp(),
    { provide: EnvironmentHelper, useFactory: () => Object.assign(new EnvironmentHelper(), edition(address)) },
  ];
}
