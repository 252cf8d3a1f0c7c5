import type { AppConfig } from '@environments';
import { Origin, phoneBrowser } from './phone-browser';

/** The phone app that users install from the operator's own site, without a store. */
export function android(origin: Origin): AppConfig {
  const { environment, config } = phoneBrowser(origin);
  return {
    environment: {
      ...environment,
      production: true,
      biometricAuthEnabled: true,
      biometricAuthClientId: 'korvano',
      pinAuthEnabled: true,
      sftpRepositoryUrl: `${origin}/op/packages/`,
    },
    config: { ...config, app: 'mobile-android-app', version: '1.4.0', createServiceWorker: false },
  };
}
