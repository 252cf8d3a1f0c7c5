import type { BrandTraits } from '@environments';
import { RATE_FORMATS, RateFormat } from '@modules/shared/models/rate-format';

/** In which form odds are written for somebody who has chosen none. */
export function defaultRateFormat(
  { oddsFormats }: BrandTraits,
  country: string,
  settingsFormat: string | undefined,
): RateFormat {
  return oddsFormats?.[country] ?? RATE_FORMATS.get(settingsFormat) ?? 'decimal';
}
