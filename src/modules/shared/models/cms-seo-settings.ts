import { CmsFooterSettings } from './cms-footer-settings';
import { CmsSeoSettingsJson } from './cms-json';
import { CmsSeoConfig } from './cms-seo-config';
import { recordsFromJson } from './records-from-json';

/** What search engines read of the site, and the settings of its footer. */
export class CmsSeoSettings {
  constructor(
    /** By page address. */
    readonly configByUrl: ReadonlyMap<string, CmsSeoConfig>,
    readonly configDefault: CmsSeoConfig,
    readonly footerSettings: CmsFooterSettings,
  ) {}

  static fromJson(json: CmsSeoSettingsJson): CmsSeoSettings {
    const pages = Object.entries(json.urlsConfigs ?? {});
    return new CmsSeoSettings(
      new Map(recordsFromJson(pages, ([url, config]) => [url, CmsSeoConfig.fromJson(config)])),
      CmsSeoConfig.fromJson(json.defaultConfig ?? json.default ?? {}),
      CmsFooterSettings.fromJson(json.footerSettings ?? {}),
    );
  }
}

/** The settings of a page, or those of all pages that have none of their own. */
export function getCmsSeoConfig(pageAddress: string, settings: CmsSeoSettings): CmsSeoConfig {
  return settings.configByUrl.get(pageAddress) ?? settings.configDefault;
}
