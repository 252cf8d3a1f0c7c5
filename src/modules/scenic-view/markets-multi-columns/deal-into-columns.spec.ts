/*
 * Pins down how dealIntoColumns merges markets by label, balances two columns and keeps former
 * places. The helpers build markets from a label and a number of selections, then turn the columns
 * back into short strings to compare.
 */
import { Market } from '@modules/shared/models/market';
import { Rate } from '@modules/shared/models/rate';
import { Selection } from '@modules/shared/models/selection';
import { dealIntoColumns, MarketsColumns } from './deal-into-columns';

/**
 * Grows across the tests, so two markets with the same label still differ by id.
 */
let lastId = 0;

function market(label: string, selections: number): Market {
  const id = ++lastId;
  return new Market({
    id,
    label,
    selections: Array.from(
      { length: selections },
      (_, index) =>
        new Selection({
          id: id * 10 + index,
          isSuspended: false,
          name: label,
          order: index,
          rate: new Rate({ decimal: 2 }),
        }),
    ),
  });
}

const shown = (markets: readonly Market[]) =>
  dealIntoColumns(markets).map((column) =>
    column.map(({ market: { label }, selections }) => label + selections.length).join(' '),
  );

// In the first case 'a' gathers 3 + 1 = 4 on the left, 'b' goes right as 0 < 4, and 'c' follows it
// as 2 < 4. Equal counts go left, as 'c' does in the last case.
it.each([
  [
    'lines of a market stand in one entry',
    [market('a', 3), market('b', 2), market('a', 1), market('c', 4)],
    'a4|b2 c4',
  ],
  ['a lone one stands left', [market('a', 2)], 'a2|'],
  ['one in each', [market('a', 2), market('b', 2)], 'a2|b2'],
  ['the left one comes first', [market('a', 2), market('b', 2), market('c', 2)], 'a2 c2|b2'],
])('markets are dealt into columns of about the same height: %s', (_, markets, expected) => {
  expect(shown(markets).join('|')).toBe(expected);
});

it('each selection is offered in its own market', () => {
  const [low, high] = [market('total', 2), market('total', 2)];
  const [[entry]] = dealIntoColumns([low, high]) as [[{ selections: readonly { market: Market }[] }], unknown];
  expect(entry.selections.map(({ market: own }) => own)).toEqual([low, low, high, high]);
});

it('a market that closes moves no other into the other column, unless one of them would be empty', () => {
  const [a, b, c, d] = [market('a', 2), market('b', 2), market('c', 2), market('d', 2)];
  const labels = (columns: MarketsColumns) =>
    columns.map((column) => column.map((entry) => entry.market.label).join('')).join('|');
  const whole = dealIntoColumns([a, b, c, d]);
  const closed = dealIntoColumns([b, c, d], whole);
  // Reopened, 'a' has no former place but goes left because both counts are still 0. With only 'b'
  // and 'd', both places are on the right, so the columns are dealt afresh.
  const steps = [whole, closed, dealIntoColumns([a, b, c, d], closed), dealIntoColumns([b, d], whole)];
  expect(steps.map(labels)).toEqual(['ac|bd', 'c|bd', 'ac|bd', 'b|d']);
});
