import { CmsRestrictionConfigsJson } from '@modules/shared/models/cms-json';
import { CmsRestrictionConfigs } from '@modules/shared/models/cms-restriction-configs';

/** A promotion in the list of the running ones. */
export interface CmsStaticsPromotion {
  /** Names the promotion in the address of its page. */
  readonly slugName: string;
  readonly categories?: string;
  readonly title?: string;
  readonly subtitle?: string;
  readonly backgroundImage?: string;
  readonly termsHtml?: string;
  readonly startAt?: Date;
  readonly endAt?: Date;
  readonly restrictionConfigs?: CmsRestrictionConfigs;
  readonly themeClass?: string;
}

export interface CmsStaticsPromotionJson {
  readonly slugName: string;
  readonly badge?: string;
  readonly title?: string;
  readonly subtitle?: string;
  readonly image?: string;
  readonly shortTerms?: string | null;
  readonly startAt?: string | null;
  readonly endAt?: string | null;
  readonly restrictionConfigs?: CmsRestrictionConfigsJson | null;
  readonly themeClass?: string;
}

export function readStaticsPromotion(json: CmsStaticsPromotionJson): CmsStaticsPromotion {
  const { slugName, title, subtitle, startAt, endAt, restrictionConfigs, themeClass } = json;
  return {
    slugName,
    categories: json.badge,
    title,
    subtitle,
    backgroundImage: json.image,
    termsHtml: json.shortTerms ?? undefined,
    startAt: startAt ? new Date(startAt) : undefined,
    endAt: endAt ? new Date(endAt) : undefined,
    restrictionConfigs: restrictionConfigs ? CmsRestrictionConfigs.fromJson(restrictionConfigs) : undefined,
    themeClass,
  };
}
