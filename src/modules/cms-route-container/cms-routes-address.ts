import type { AppConfig } from '@environments';
import { appFamilyOf } from '@environments/app-family';
import { getCmsAppType } from '@modules/shared/device/app-type';

/** Of the file that lists the editors' pages. Only phones have such pages, unless they take them from elsewhere. */
export function cmsRoutesAddress({ environment, config }: AppConfig): string | undefined {
  if (environment.cmsHeadlessApiEnabled || appFamilyOf(config) !== 'mobile') {
    return undefined;
  }
  const contentApi = environment.gatewaysUrl.cmsApiUrls.mobile ?? '';
  return `${contentApi}${config.locale}/${environment.cms.jsonPath}/${getCmsAppType(config)}-cms-routes.json`;
}
