import type { AppConfig } from '@environments';
import { appFamilyOf } from '@environments/app-family';
import { getCmsAppType } from '@modules/core/device/app-type';

/** Of the file that lists the editors' pages; some editions have no such pages, or take them from elsewhere. */
export function cmsRoutesAddress({ environment, config }: AppConfig): string | undefined {
  if (environment.cmsHeadlessApiEnabled || ['web', 'authorization-bar', 'terminal'].includes(config.app)) {
    return undefined;
  }
  const contentApi = environment.gatewaysUrl.cmsApiUrls[appFamilyOf(config)] ?? '';
  return `${contentApi}${config.locale}/${environment.cms.jsonPath}/${getCmsAppType(config)}-cms-routes.json`;
}
