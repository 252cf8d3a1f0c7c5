import { entriesOf, isObject } from '@modules/shared/helpers/pure-utils';
import { cityProvinces } from './city-provinces';

/** A city with its shops. */
export interface CityEntry {
  readonly city?: string;
  readonly province?: string;
  readonly lat: number;
  readonly lng: number;
  readonly streets: readonly StreetEntry[];
}

/** A shop. */
export interface StreetEntry {
  /** It may carry simple markup. */
  readonly street?: string;
  readonly lat: number;
  readonly lng: number;
}

/** A file that is blank, missing or no list has no cities. The province comes from the app's own table, if that knows the city. */
export function readLocations(file: unknown): CityEntry[] {
  return entriesOf(file, isObject).map((entry) => {
    const { city, province, streets, lat, lng } = entry as Partial<CityEntry>;
    return {
      city,
      province: cityProvinces[city?.trim().toLowerCase() ?? ''] ?? province,
      lat: Number(lat),
      lng: Number(lng),
      streets: entriesOf(streets, isObject) as unknown as StreetEntry[],
    };
  });
}

/** By a part of the city's name, or of the province's, whichever is given. */
export function filterLocations(
  locations: readonly CityEntry[],
  searchedCity: string,
  searchedProvince: string,
): readonly CityEntry[] {
  const contains = (text: string | undefined, part: string) => (text ?? '').toLowerCase().includes(part.toLowerCase());
  return locations.filter(({ city, province }) => contains(city, searchedCity) && contains(province, searchedProvince));
}
