/*
 * Describes one brand as plain data; its `brand` is also a key in the phone browser's
 * `elementsBundleUrls`.
 */
import type { Brand } from '@environments';

export const zozozozer: Brand = {
  brand: 'zozozozer',
  brandName: 'Zozozozer',
  brandShortName: 'Zozozozer',
  traits: {
    hasCommission: true,
    startsWithDecimalOdds: true,
    hasAccountMenu: true,
    keepsBottomBar: true,
    hasPromoCodeMarkup: true,
    hasSingleVipAddress: true,
  },
};
