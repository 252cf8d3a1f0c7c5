import type { AppConfig } from '@environments';
import { Origin, phoneBrowser } from './phone-browser';

/** The phone browser with the headless content service. */
export function headless(origin: Origin): AppConfig {
  const { environment, config } = phoneBrowser(origin);
  const sftpRepositoryUrl = `${origin}/op/packages/`;
  return { config, environment: { ...environment, cmsHeadlessApiEnabled: true, sftpRepositoryUrl } };
}
