/** The JSON records of the headless content service. Any key may be absent. */

export interface CmsButtonJson {
  label?: string;
  isActive?: boolean;
  /** "logged-in", "logged-out" or "both". */
  state?: string;
  /** "link" or "optin". */
  type?: string;
  /** An address for a link, a number for an opt-in. */
  payload?: string | number;
}

export interface CmsRestrictionConfigsJson {
  accessMode?: boolean;
  /** "active", "inactive" or "both". */
  loginStatus?: string;
  userRoles?: string[];
  usedBonusesCode?: string[];
  depositCount?: number[];
}

export interface CmsHtmlJson {
  content: string;
}

export interface CmsSeoConfigJson {
  footerHtml?: CmsHtmlJson[];
  footerHtmlExtended?: CmsHtmlJson[];
  title?: string | null;
  description?: string | null;
  robots?: string | null;
  canonical?: string | null;
  jsonLd?: Record<string, unknown> | null;
}

export interface CmsFooterLogoJson {
  iconClassName: string;
  redirectUrl?: string;
}

export interface CmsFooterSocialMediaJson {
  iconName: string;
  link: string;
}

export interface CmsFooterSettingsJson {
  footerLicense?: string;
  footerAdditionalLogos?: CmsFooterLogoJson[];
  footerPartners?: CmsFooterLogoJson[];
  footerSponsors?: CmsFooterLogoJson[];
  footerSocialMedia?: CmsFooterSocialMediaJson[];
  footerPaymentsProviders?: unknown[];
}

export interface CmsSeoSettingsJson {
  /** By page address. */
  urlsConfigs?: Record<string, CmsSeoConfigJson>;
  defaultConfig?: CmsSeoConfigJson;
  /** An older name of `defaultConfig`. */
  default?: CmsSeoConfigJson;
  footerSettings?: CmsFooterSettingsJson;
}

export interface CmsMainSlideJson {
  title?: string;
  subtitle?: string;
  image?: string;
  terms?: string | null;
  buttons?: CmsButtonJson[];
  restrictionConfigs?: CmsRestrictionConfigsJson;
}

export interface CmsMainSlidersJson {
  home?: CmsMainSlideJson[];
}
