import { slug } from '@modules/shared/helpers/helper';
import { CALLING_CODES } from './calling-codes';

export interface Country {
  readonly name: string;
  /** Two letters in lower case. */
  readonly prefix: string;
  readonly phoneCode: string;
}

const names = new Intl.DisplayNames('pt-BR', { type: 'region' });
const table: readonly Country[] = CALLING_CODES.trim()
  .split(/,\s*/)
  .map((entry) => {
    const [prefix = '', phoneCode = ''] = entry.split(' ');
    return { name: names.of(prefix.toUpperCase()) ?? prefix, prefix, phoneCode };
  });

/** By their calling codes. */
const COUNTRIES = table.toSorted((one, other) => Number(one.phoneCode) - Number(other.phoneCode));

export function findCountry(prefix: string): Country | undefined {
  return table.find((country) => country.prefix === prefix.toLowerCase());
}

/** By name, calling code or two letters. */
export function searchCountries(text: string): readonly Country[] {
  const wanted = slug(text.trim());
  return COUNTRIES.filter(({ name, phoneCode, prefix }) =>
    [slug(name), phoneCode, prefix].some((value) => value.includes(wanted)),
  );
}

/** The country with the longest calling code that begins the number, and what follows the code. */
export function splitTelephone(telephone: string): readonly [country: Country, phoneNumber: string] | undefined {
  const number = telephone.replace(/[+\s]/g, '');
  const country = table
    .filter(({ phoneCode }) => number.startsWith(phoneCode))
    .reduce<Country | undefined>(
      (best, each) => (each.phoneCode.length >= (best?.phoneCode.length ?? 0) ? each : best),
      undefined,
    );
  return country && [country, number.slice(country.phoneCode.length)];
}

/** However they are written. */
export function isSameTelephone(one: string, other: string): boolean {
  return readDigits(one) === readDigits(other);
}

export function readDigits(telephone: string): string {
  return telephone.replace(/\D/g, '');
}
