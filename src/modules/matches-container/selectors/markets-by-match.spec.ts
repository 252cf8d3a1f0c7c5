/*
 * Pushes market lists one after another through a single groupMarketsByMatch stream and collects
 * the maps that come out, each push being compared with the groups held from the one before.
 */
import { MarketApi2 } from '@modules/shared/models/market-api2';
import { market } from '@testing/offer-records';
import { Subject } from 'rxjs';
import { groupMarketsByMatch, MarketsByMatch } from './markets-by-match';

it('groups markets by match, and again with every change but that of odds', () => {
  const markets$ = new Subject<readonly MarketApi2[]>();
  const maps: MarketsByMatch[] = [];
  markets$.pipe(groupMarketsByMatch()).subscribe((map) => maps.push(map));

  const [first, second, other] = [market('1', 'a'), market('2', 'a'), market('3', 'b')];
  markets$.next([first, other, second]);
  const held = maps[0]!.get('a')!;
  expect(held).toEqual([first, second]);

  const changed = market('2', 'a', [9, 9]);
  markets$.next([first, other, changed]);
  expect(maps).toHaveLength(1);
  expect(held[1]).toBe(changed);

  // Without match b the number of groups falls from 2 to 1, so a new map comes, yet the array of a
  // is carried over.
  markets$.next([first, changed]);
  expect([...maps[1]!.keys()]).toEqual(['a']);
  expect(maps[1]!.get('a')).toBe(held);

  markets$.next([first, market('2', 'a', [9, 9], { position: 1 })]);
  expect(maps[2]!.get('a')).not.toBe(held);

  // Each of the three changes must bring one more map, six in the end.
  const changes = [{ line: 2.5 }, { state: { status: 'suspended' } }, { selections: [] }];
  for (const change of changes) {
    markets$.next([first, market('2', 'a', [9, 9], change)]);
  }
  expect(maps).toHaveLength(3 + changes.length);
});
