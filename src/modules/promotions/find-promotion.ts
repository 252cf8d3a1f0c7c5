import { Helper } from '@modules/shared/helpers/helper';
import { CmsPromotion } from './cms-promotion';

/** The promotion that an address names: by its position in the list, by its whole slug, or by a part of it. */
export function findPromotion(promotions: readonly CmsPromotion[], slug: string): CmsPromotion | undefined {
  const atPosition = /^(0|[1-9]\d*)$/.test(slug) ? promotions[Number(slug)] : undefined;
  return (
    atPosition ??
    promotions.find((promotion) => slugOf(promotion) === slug) ??
    promotions.find(promotionSlugMatcher(slug))
  );
}

/** Only the slugs that editors have written may be shortened in an address. */
export function promotionSlugMatcher(slug: string): (promotion: CmsPromotion) => boolean {
  return (promotion) => (promotion.urlTitle ? promotion.urlTitle.includes(slug) : slugOf(promotion) === slug);
}

function slugOf({ urlTitle, title }: CmsPromotion): string {
  return urlTitle || Helper.stringToUrl(title ?? '');
}
