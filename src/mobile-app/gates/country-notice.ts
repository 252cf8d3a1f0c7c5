/** The countries whose visitors get a notice of their own. */
export type NoticeCountry = 'DK' | 'DE' | 'PL';

export interface CountryNotice {
  readonly country: NoticeCountry;
  /** The user may not stay: the account belongs to a country where the operator takes no bets. */
  readonly endsSession: boolean;
}

/** The notice for someone who connects from one country and may have an account in another; nothing for most. */
export function chooseCountryNotice(
  connectionCountry: string,
  accountCountry: string,
  isLoggedIn: boolean,
): CountryNotice | undefined {
  for (const country of ['DK', 'DE'] as const) {
    if (connectionCountry === country) {
      return { country, endsSession: false };
    }
    if (isLoggedIn && accountCountry === country) {
      return { country, endsSession: true };
    }
  }
  return !isLoggedIn && connectionCountry === 'PL' ? { country: 'PL', endsSession: false } : undefined;
}
