import { loadImage } from '../draw-image';
import type { CouponImages } from './coupon-paper';

const ASSETS_PATH = '/src/assets/img/coupon/';

/** The pictures of a brand; it does without those that it hasn't got. */
export async function loadCouponImages(brand: string, withPromo: boolean): Promise<CouponImages> {
  const folder = `${ASSETS_PATH}${brand}/`;
  const [brandLogo, officialSponsor, promo] = await Promise.all([
    loadImage(`${folder}logo.png`),
    loadImage(`${folder}sponsor.png`),
    withPromo ? loadImage(`${folder}promo/promo.png`) : undefined,
  ]);
  return { brandLogo, officialSponsor, promo };
}
