/*
 * Checks where renewMarket puts a market that is new, has moved its line or has changed otherwise,
 * by comparing the ids in order.
 */
import { Market } from '@modules/shared/models/market';
import { renewMarket } from './keep-same-markets';

/** One of a single group. */
function market(id: string, order: number, line: number | null = null): Market {
  const fields = { id, label: String(order), order, line, marketGroup: { id: 1, name: '' }, selections: [] };
  return new Market({ ...fields, isVisible: true });
}

const ids = (markets: readonly Market[]) => markets.map(({ id }) => id).join(' ');

it('puts markets that open, and lines that move, in their order', () => {
  const held = [market('result', 1), market('2.5', 2, 2.5), market('4.5', 2, 4.5), market('corners', 4)];
  const news = [
    [market('chance', 0), 'chance result 2.5 4.5 corners'],
    [market('cards', 5), 'result 2.5 4.5 corners cards'],
    [market('odd', 3), 'result 2.5 4.5 odd corners'],
    [market('1.5', 2, 1.5), 'result 1.5 2.5 4.5 corners'],
    [market('3.5', 2, 3.5), 'result 2.5 3.5 4.5 corners'],
    [market('5.5', 2, 5.5), 'result 2.5 4.5 5.5 corners'],
    [market('2.5', 2, 6.5), 'result 4.5 2.5 corners'],
    [new Market({ ...market('result', 1), isSuspended: true }), 'result 2.5 4.5 corners'],
  ] as const;
  // Each case starts from the same held list, as renewMarket returns a new one. When the line of
  // 2.5 moves to 6.5, it is taken out and put before corners, the first with a higher order, hence
  // behind 4.5.
  expect(news.map(([told]) => ids(renewMarket(held, told)))).toEqual(news.map(([, order]) => order));
});
