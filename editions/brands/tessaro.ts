import type { Brand } from '@environments';

export const tessaro: Brand = {
  brand: 'tessaro',
  traits: {
    hasCommission: true,
    hasScannedBetPage: true,
    hasPromoCodeMarkup: true,
    hasPaymentFrame: true,
  },
};
