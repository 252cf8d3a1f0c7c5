/*
 * Checks that the column count is the longest market list, capped by the limit and by three.
 */
import { getMaxPrimaryMarketsLength } from './get-max-primary-markets-length';

// A limit of 0 counts as no limit.
it.each([
  [[5, 2], undefined, 3],
  [[5, 2], 2, 2],
  [[5, 2], 4, 3],
  [[undefined, 1], 0, 1],
  [[], undefined, 0],
])('draws for matches with %j primary markets and the limit %j %i columns', (counts, limit, expected) => {
  const matches = counts.map((count) => (count === undefined ? {} : { primaryMarkets: new Array<object>(count) }));
  expect(getMaxPrimaryMarketsLength(matches, limit)).toBe(expected);
});
