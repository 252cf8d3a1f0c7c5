import { recordsFromJson } from '@modules/shared/models/records-from-json';
import {
  CmsStaticsPromotionContent,
  CmsStaticsPromotionContentJson,
  readStaticsPromotionContent,
} from './cms-statics-promotion-content';

/** The page of one promotion. */
export interface CmsStaticsPromotionDetails {
  readonly slugName: string;
  readonly inCardMode?: boolean;
  readonly promoBanner: CmsStaticsPromotionBanner;
  readonly contents: readonly CmsStaticsPromotionContent[];
  readonly termsHtml?: string;
  readonly themeClass?: string;
}

export interface CmsStaticsPromotionBanner {
  readonly categories?: string;
  readonly title?: string;
  readonly subtitle?: string;
  readonly backgroundImageUrl?: string;
  /** An HTML text. */
  readonly bannerTerms?: string;
}

export interface CmsStaticsPromotionDetailsJson {
  readonly slugName: string;
  readonly inCardMode?: boolean;
  readonly header?: { readonly badge?: string; readonly title?: string; readonly subtitle?: string };
  readonly image?: string;
  readonly shortTerms?: string | null;
  readonly content?: readonly CmsStaticsPromotionContentJson[];
  readonly longTerms?: string;
  readonly themeClass?: string;
}

export function readStaticsPromotionDetails(json: CmsStaticsPromotionDetailsJson): CmsStaticsPromotionDetails {
  const { slugName, inCardMode, header, themeClass } = json;
  return {
    slugName,
    inCardMode,
    promoBanner: {
      categories: header?.badge,
      title: header?.title,
      subtitle: header?.subtitle,
      backgroundImageUrl: json.image,
      bannerTerms: json.shortTerms ?? undefined,
    },
    contents: recordsFromJson(json.content, readStaticsPromotionContent),
    termsHtml: json.longTerms,
    themeClass,
  };
}
