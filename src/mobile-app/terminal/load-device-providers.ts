import { Provider } from '@angular/core';
import type { Config } from '@environments';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';

/** What only shops' machines and phone apps need: no browser loads it. */
export async function loadDeviceProviders({ app }: Config): Promise<Provider[]> {
  if (app === 'terminal') {
    const { TerminalAuthorizationService } =
      await import('@modules/user-manager/services/terminal-authorization.service');
    return [{ provide: AuthorizationService, useExisting: TerminalAuthorizationService }];
  }
  if (app.endsWith('-app') || app === 'mobile-android-app-google-play') {
    const { MobileTerminalAuthorizationService } =
      await import('@modules/user-manager/services/mobile-terminal-authorization.service');
    return [{ provide: AuthorizationService, useExisting: MobileTerminalAuthorizationService }];
  }
  return [];
}
