/*
 * Checks the order and the size of the id lists that go into addresses.
 */
import { chunkIds, joinSorted } from './id-lists';

describe('lists of ids in a request', () => {
  it('are sorted as text, and the caller keeps his order', () => {
    const ids = [9, 10, 100];
    expect(joinSorted(ids)).toBe('10,100,9');
    expect(ids).toEqual([9, 10, 100]);
  });

  // An id has 11 characters, and 4000 / 11 is 363.6, so a piece takes 364 ids and 72 are left for
  // the third.
  it('are cut into pieces that hold so many characters of ids', () => {
    const ids = Array.from({ length: 800 }, (_, index) => `bc:${String(index).padStart(8, '0')}`);
    const pieces = chunkIds([...ids].reverse(), 4000).map((piece) => piece.split(','));
    expect(pieces.map(({ length }) => length)).toEqual([364, 364, 72]);
    expect(pieces.flat()).toEqual(ids);
  });

  // The longest id, with 13 characters, sets the size: 1000 / 13 gives 77 ids, or 1001 characters.
  // Measured by "bc:1", a piece would take 250 ids and over 3000 characters.
  it('stay short when the first id is shorter than the others', () => {
    const ids = ['bc:1', ...Array.from({ length: 500 }, (_, index) => `bc:2000000${index + 100}`)];
    expect(Math.max(...chunkIds(ids, 1000).map((piece) => piece.replaceAll(',', '').length))).toBeLessThan(1020);
  });

  it('need no request when they are empty', () => {
    expect(chunkIds([], 1000)).toEqual([]);
  });
});
