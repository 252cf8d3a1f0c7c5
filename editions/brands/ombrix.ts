/*
 * Describes the brand that the edition `ombrix` passes to `phoneBrowser`, where `brand` also picks
 * the theme's style sheet.
 */
import type { Brand } from '@environments';
import { CountryIsoShortcuts } from '@modules/shared/enums/country-iso-shortcuts.enum';

export const ombrix: Brand = {
  brand: 'ombrix',
  brandName: 'Ombrix',
  brandShortName: 'Ombrix',
  traits: {
    startsWithBonus: true,
    oddsFormats: { [CountryIsoShortcuts.UK]: 'fractional' },
    hasPhoneBetslip: true,
    hasPaymentFrame: true,
  },
};
