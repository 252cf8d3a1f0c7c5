import { CountryIsoShortcuts } from '@modules/shared/enums/country-iso-shortcuts.enum';
import { RATE_FORMATS, RateFormat } from '@modules/shared/models/rate-format';

/** In which form odds are written for somebody who has chosen none. */
export function defaultRateFormat(brand: string, country: string, settingsFormat: string | undefined): RateFormat {
  if (country === CountryIsoShortcuts.UK && (brand === 'korvanocom' || brand === 'ombrix')) {
    return 'fractional';
  }
  if (country === CountryIsoShortcuts.CA && brand === 'korvanocom') {
    return 'american';
  }
  return RATE_FORMATS.get(settingsFormat) ?? 'decimal';
}
