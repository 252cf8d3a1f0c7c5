/*
 * Describes the brand that `phoneBrowser` takes when it is given none; its odds formats are listed
 * by country, and a country left out has no entry.
 */
import type { Brand } from '@environments';
import { CountryIsoShortcuts } from '@modules/shared/enums/country-iso-shortcuts.enum';

export const korvanocom: Brand = {
  brand: 'korvanocom',
  brandName: 'Korvano',
  brandShortName: 'Korvano',
  traits: {
    startsWithBonus: true,
    oddsFormats: { [CountryIsoShortcuts.UK]: 'fractional', [CountryIsoShortcuts.CA]: 'american' },
    hasAccountMenu: true,
    hasLogoClock: true,
    logsChats: true,
    verifiesUkViewers: true,
    withholdsUkBetOnAction: true,
  },
};
