/*
 * Turns the footer's JSON into one record, handing each list of logos or social links to the class
 * of its entries. A missing list becomes an empty one, so readers can loop without a check; a
 * missing license stays undefined.
 */
import { CmsFooterLogo } from './cms-footer-logo';
import { CmsFooterSocialMedia } from './cms-footer-social-media';
import { CmsFooterSettingsJson } from './cms-json';

export class CmsFooterSettings {
  constructor(
    /** An HTML text. */
    readonly footerLicense: string | undefined,
    readonly footerAdditionalLogos: readonly CmsFooterLogo[],
    readonly footerPartnersLogos: readonly CmsFooterLogo[],
    readonly footerSponsorsLogos: readonly CmsFooterLogo[],
    readonly footerSocialMedia: readonly CmsFooterSocialMedia[],
    readonly footerPaymentsProviders: readonly unknown[],
  ) {}

  /**
   * The three logo lists share one type, so the compiler would not notice if two of them were
   * swapped: their order must follow the constructor.
   */
  static fromJson(json: CmsFooterSettingsJson): CmsFooterSettings {
    return new CmsFooterSettings(
      json.footerLicense,
      CmsFooterLogo.fromJsonArray(json.footerAdditionalLogos ?? []),
      CmsFooterLogo.fromJsonArray(json.footerPartners ?? []),
      CmsFooterLogo.fromJsonArray(json.footerSponsors ?? []),
      CmsFooterSocialMedia.fromJsonArray(json.footerSocialMedia ?? []),
      json.footerPaymentsProviders ?? [],
    );
  }
}
