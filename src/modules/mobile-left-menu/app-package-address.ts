import { EnvironmentHelper } from '@environments/environment-helper';

type Edition = Pick<EnvironmentHelper, 'environment' | 'config'>;

/**
 * The Android package in the edition's language, or else in English. Empty when no language has one, or when the
 * operator names no folder: `remoteVersion` is what it publishes about the newest app, as JSON.
 */
export function getAppPackageAddress(remoteVersion: string | undefined, { environment, config }: Edition): string {
  const repositoryUrl = readRepositoryUrl(remoteVersion);
  if (!repositoryUrl || environment.sftpAndroidApps.length === 0) {
    return '';
  }
  const language = environment.sftpAndroidApps.includes(config.locale) ? config.locale : 'en';
  return `${repositoryUrl}${config.brand}-${language}.apk`;
}

function readRepositoryUrl(remoteVersion: string | undefined): unknown {
  try {
    return JSON.parse(remoteVersion || 'null')?.repositoryUrl;
  } catch {
    return undefined;
  }
}
