import { CountryIsoShortcuts } from '@modules/shared/enums/country-iso-shortcuts.enum';

export type RateFormat = 'decimal' | 'fractional' | 'american';

/** The operator's words for the formats; any other one stands for decimal odds. */
const FORMATS: ReadonlyMap<string | undefined, RateFormat> = new Map([
  ['fraction', 'fractional'],
  ['fractional', 'fractional'],
  ['american', 'american'],
]);

/** In which form odds are written for somebody who has chosen none. */
export function defaultRateFormat(brand: string, country: string, settingsFormat: string | undefined): RateFormat {
  if (country === CountryIsoShortcuts.UK && (brand === 'korvanocom' || brand === 'ombrix')) {
    return 'fractional';
  }
  if (country === CountryIsoShortcuts.CA && brand === 'korvanocom') {
    return 'american';
  }
  return FORMATS.get(settingsFormat) ?? 'decimal';
}
