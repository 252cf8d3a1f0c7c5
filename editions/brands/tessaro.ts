/*
 * Describes one brand as plain data; a trait left out is undefined and so counts as off.
 */
import type { Brand } from '@environments';

export const tessaro: Brand = {
  brand: 'tessaro',
  brandName: 'Tessaro',
  brandShortName: 'Tessaro',
  traits: {
    hasCommission: true,
    hasScannedBetPage: true,
    hasPromoCodeMarkup: true,
    hasPaymentFrame: true,
  },
};
