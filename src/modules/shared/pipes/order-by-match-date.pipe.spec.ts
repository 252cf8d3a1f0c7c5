/*
 * Checks which lists the pipe sorts, and by which date. The helpers build picks and bets from day
 * numbers and read the days back, so each case is written in figures alone.
 */
import { OrderByMatchDatePipe } from './order-by-match-date.pipe';

/** Picks, by the day of their match; 0 stands for a date that can't be read. */
const items = (...days: number[]) => days.map((day) => ({ match: { date: day ? `2026-05-0${day}` : 'soon' } }));
const bets = (...picks: number[][]) => picks.map((days) => ({ betItems: items(...days) }));
/**
 * The last character of the date is the day; "soon" ends in "n", which gives NaN.
 */
const days = (list: readonly { match?: { date?: string } }[]) =>
  list.map(({ match }) => Number(match?.date?.slice(-1)));

describe('OrderByMatchDatePipe', () => {
  const pipe = new OrderByMatchDatePipe();

  it("puts the caller's own list of picks in order, unreadable dates last", () => {
    const list = items(3, 0, 1, 2);
    // The same array must come back, not a sorted copy.
    expect(pipe.transform(list)).toBe(list);
    expect(days(list)).toEqual([1, 2, 3, NaN]);
  });

  // The second case passes a bet whose parts have one pick each, so whole entries move by their
  // first pick: 3 and 2 become 2 and 3. Without that bet, the same list only has its first entry's
  // picks sorted.
  it.each([
    ['single bets', bets([3], [1], [2]), undefined, [[1], [2], [3]]],
    [
      'the parts of one bet',
      bets([3, 1], [2, 1]),
      { bets: bets([1], [2]) },
      [
        [2, 1],
        [3, 1],
      ],
    ],
    [
      'only the picks of the first of several combinations',
      bets([3, 1], [2, 1]),
      undefined,
      [
        [1, 3],
        [2, 1],
      ],
    ],
    ['nothing of a mixture', bets([3], [2, 1]), { bets: bets([1], [2, 3]) }, [[3], [2, 1]]],
  ])('orders %s', (_name, list, bet, expected) => {
    expect(pipe.transform(list, bet).map(({ betItems }) => days(betItems))).toEqual(expected);
  });
});
