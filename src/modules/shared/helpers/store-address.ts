import { EnvironmentHelper } from '@environments/environment-helper';

type Edition = Pick<EnvironmentHelper, 'environment' | 'config'>;

/** The app's page in Apple's store, in the edition's language or else in English; empty without one. */
export function getAppStoreUrl({ environment, config }: Edition): string {
  return environment.appStore[config.locale] ?? environment.appStore['en'] ?? '';
}

/** The same in Google's store. */
export function getGooglePlayStoreUrl({ environment, config }: Edition): string {
  return environment.playStore[config.locale] ?? environment.playStore['en'] ?? '';
}

/** The Android package itself; empty in editions that offer none. */
export function getSftpAndroidAppUrl({ environment }: Edition): string {
  return environment.sftpRepositoryUrl;
}
