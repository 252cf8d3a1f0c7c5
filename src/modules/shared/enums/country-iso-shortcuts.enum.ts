/** The country codes that the user's country is compared with. */
export enum CountryIsoShortcuts {
  UK = 'GB',
  CA = 'CA',
}
