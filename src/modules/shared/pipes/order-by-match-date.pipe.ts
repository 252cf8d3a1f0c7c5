/*
 * Sorts by match date in place and hands back the same array. The shape of the entries decides
 * what is sorted: the first branch that fits wins, and a list that fits none keeps its order.
 */
import { Pipe, PipeTransform } from '@angular/core';

interface WithMatch {
  readonly match?: { readonly date?: string };
}

/** A bet, or one pick of a bet. */
interface BetOrItem extends WithMatch {
  readonly betItems?: WithMatch[];
}

interface BetWithParts {
  readonly bets: readonly BetOrItem[];
}

/** Bets or their picks by the date of the match, the next one first. The list itself is put in order. */
@Pipe({ name: 'orderByMatchDate' })
export class OrderByMatchDatePipe implements PipeTransform {
  transform<T extends BetOrItem, L extends T[] | null | undefined>(list: L, bet?: BetWithParts | null): L {
    if (!list || list.length === 0) {
      return list;
    }
    // Must come before the check for several picks, which such a list can pass as well: entries
    // with days 3, 1 and 2, 1 become 2, 1 and 3, 1 here, but 1, 3 and 2, 1 there.
    if (bet && bet.bets.length > 1 && bet.bets.every(hasOneItem)) {
      sortByDate(list, dateOfFirstItem);
    } else if (list.every(({ betItems }) => betItems && betItems.length > 1)) {
      // Only the picks inside the first entry move; the entries keep their places.
      sortByDate(list[0]?.betItems ?? [], dateOfMatch);
    } else if (list.every(({ match }) => match)) {
      sortByDate(list, dateOfMatch);
    } else if (list.every(hasOneItem)) {
      sortByDate(list, dateOfFirstItem);
    }
    return list;
  }
}

function hasOneItem({ betItems }: BetOrItem): boolean {
  return betItems?.length === 1;
}

function dateOfMatch({ match }: WithMatch): number {
  const time = Date.parse(match?.date ?? '');
  // Infinity puts a missing or unreadable date last.
  return isNaN(time) ? Infinity : time;
}

function dateOfFirstItem({ betItems }: BetOrItem): number {
  return dateOfMatch(betItems?.[0] ?? {});
}

function sortByDate<T>(list: T[], dateOf: (entry: T) => number): void {
  // Two unreadable dates need the check for equality: Infinity minus Infinity is NaN, not a usable
  // order.
  list.sort((a, b) => (dateOf(a) === dateOf(b) ? 0 : dateOf(a) - dateOf(b)));
}
