import { loadImage } from '../draw-image';
import type { CouponImages } from './coupon-paper';

const ASSETS_PATH = '/src/assets/img/coupon/';

/** By their addresses: a coupon that is printed without a network has them, too. */
const loaded = new Map<string, HTMLImageElement>();

/** The pictures of a brand; it does without those that it hasn't got. */
export async function loadCouponImages(brand: string, withPromo: boolean): Promise<CouponImages> {
  const folder = `${ASSETS_PATH}${brand}/`;
  const [brandLogo, officialSponsor, promo] = await Promise.all([
    loadOnce(`${folder}logo.png`),
    loadOnce(`${folder}sponsor.png`),
    withPromo ? loadOnce(`${folder}promo/promo.png`) : undefined,
  ]);
  return { brandLogo, officialSponsor, promo };
}

async function loadOnce(address: string): Promise<HTMLImageElement | undefined> {
  const image = loaded.get(address) ?? (await loadImage(address));
  if (image) {
    loaded.set(address, image);
  }
  return image;
}
