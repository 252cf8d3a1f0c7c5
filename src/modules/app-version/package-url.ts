import { EnvironmentHelper } from '@environments/environment-helper';

type Edition = Pick<EnvironmentHelper, 'environment' | 'config'>;

/**
 * The package of the newest app in this edition's language, in the published folder or else in the usual one. On
 * purpose, "korvanocom" stands for every brand here, unlike in `getAppPackageAddress`.
 */
export function getPackageUrl(repositoryUrl: string | null | undefined, { environment, config }: Edition): string {
  return `${repositoryUrl || environment.sftpRepositoryUrl}korvanocom-${config.locale}.apk`;
}
