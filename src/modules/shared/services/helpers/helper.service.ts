import { inject, Injectable } from '@angular/core';
import { Helper, slug } from '@modules/shared/helpers/helper';
import { isNumeric } from '@modules/shared/helpers/value-tests';
import { UserQueries } from '@modules/shared/user/user-queries';
import { admitsCountry, admitsUser, CmsItemReader, RestrictedCmsItem } from './cms-item-restrictions';

/** Small helpers of the first-generation pages, and who may see which content. */
@Injectable({ providedIn: 'root' })
export class HelperService {
  private readonly user = inject(UserQueries);

  /** The form in which a label stands in a first-generation address. `Helper` writes the others. */
  stringToUrl(label: string): string {
    return slug(label);
  }

  /** Shuffles the list itself. */
  shuffle<T>(list: T[]): T[] {
    return Helper.shuffleArray(list);
  }

  /** "2024-03-05" */
  getFormattedDate(day: number, month: number, year: number): string {
    return `${year}-${this.getTwoDigitsFormat(month)}-${this.getTwoDigitsFormat(day)}`;
  }

  getTwoDigitsFormat(value: number): string {
    return value < 10 ? `0${value}` : `${value}`;
  }

  /** Only the ids of an address of the offer; the names in it are for the reader. */
  removeNamesFromUrlParts(parts: readonly string[], section: string): readonly string[] {
    const ids = parts.filter((part) => this.isNumeric(part));
    return ids.length > 0 && ['pre-matches', 'live'].includes(section) ? ids : parts;
  }

  /** As they stand in the text, without decoding. A key without "=" has no value. */
  getQueryParamsFromString(text: string): Record<string, string | undefined> {
    return Object.fromEntries(text.split('&').map((piece) => piece.split('=', 2)));
  }

  isNumeric(value: unknown): boolean {
    return isNumeric(value);
  }

  /** With exactly so many decimal places; a half is rounded away from zero. */
  addDecimalPlaces(value: number, places: number): string {
    const format = new Intl.NumberFormat('en', {
      minimumFractionDigits: places,
      maximumFractionDigits: places,
      useGrouping: false,
      signDisplay: 'negative',
    });
    // As a text, because 1.005 as a number is a little less than that.
    return format.format(`${value}` as Intl.StringNumericLiteral);
  }

  /** The picture of a payment method. */
  addStyles(name: string): Record<string, string> {
    return { 'background-image': `url(/images/uploads/payments/${name.toLowerCase().replace(' ', '_')}.png)` };
  }

  filterCmsItemsByCountryAndUserRestrictions<Item extends RestrictedCmsItem>(
    items: readonly Item[],
    user: CmsItemReader | null | undefined,
  ): Item[] {
    return items.filter((item) => this.checkCmsItemRestriction(item, user));
  }

  checkCmsItemRestriction(item: RestrictedCmsItem, user: CmsItemReader | null | undefined): boolean {
    return this.checkCountryRestrictionConfig(item, user) && this.checkUserRestrictionConfig(item, user);
  }

  checkCountryRestrictionConfig(item: RestrictedCmsItem, user: CmsItemReader | null | undefined): boolean {
    return admitsCountry(item, user);
  }

  checkUserRestrictionConfig(item: RestrictedCmsItem, user: CmsItemReader | null | undefined): boolean {
    return admitsUser(item, user, !!this.user.isLoggedIn.value);
  }
}
